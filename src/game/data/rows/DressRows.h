#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Colour.h"
#include "engine/base/values/Geometry.h"
#include "framework/data/Columns.h"

namespace game {

/// A look that a task offers.
struct DRSkinList {
  FIELDS((int, Id), (int, ChapterID), (std::string, SkinPath), (std::string, SpriteName), (std::string, SpriteName1),
         (std::string, SpriteName2), (int, SceneType), (int, Type), (bool, IsMultiSkin), (std::vector<int>, MultiSkins),
         (std::string, SkinAnimationName), (std::string, AnimationSkinPath), (std::string, RelySkinPath),
         (bool, ConfirmSkinAfterAnimation), (int, AssistId1), (int, AssistId2), (int, AssistId3),
         (std::string, RemoveSkinPath))
  COLUMN_GROUP(std::string, SpriteName)
  COLUMN_GROUP(int, AssistId)
};

/// An item of the wardrobe.
struct DRWardrobe {
  FIELDS((int, Id), (int, CharacterID), (int, StoryCharacterID), (int, Type), (int, Part), (int, Charm),
         (int, StarLevel), (int, PriceType), (int, Price), (std::string, SpriteName), (std::string, SkinPathStory),
         (std::string, SkinPathWardrobe), (int, Show), (int, DefaultSkin), (int, ShadowSkin),
         (std::vector<int>, ExclusivePart))
  AMOUNTS(Charm, Price)
};

/// A level of a charm track.
struct DRCharmReward {
  FIELDS((int, Id), (int, Charm), (int, Type), (int, Level), (int, Coin), (int, Diamond), (std::string, SpriteName),
         (std::vector<int>, Skin))
  AMOUNTS(Charm, Coin, Diamond)
};

/// An option when booking a table.
struct DRDinnerSkin {
  FIELDS((int, Id), (int, ChapterID), (std::string, SkinPath), (std::string, Title), (std::string, SpriteName),
         (int, RestaurantType), (int, DinnerProcessType))
};

/// An option when carving a lantern.
struct DRPumkinSkin : DRDinnerSkin {};

/// An option in a special task.
struct DRSpecialTaskSkin {
  FIELDS((int, Id), (int, CharacterD), (std::string, SkinPath), (std::string, RelySkin1), (std::string, RelySkin2),
         (std::string, RelySkin3), (std::string, RelySkin4), (std::string, NeedHideSkin1), (std::string, NeedHideSkin2),
         (std::string, NeedHideSkin3), (std::string, NeedHideSkin4), (std::string, SpriteName), (std::string, Title),
         (int, TitleLocalID), (std::string, SkinAnimationName), (std::string, AnimationSkinPath),
         (std::string, UndertakeSkin), (std::string, DialogTitle), (int, DialogTitleLocalId))
  COLUMN_GROUP(std::string, RelySkin)
  COLUMN_GROUP(std::string, NeedHideSkin)
};

/// A spot to tap in a special task.
struct DRSpecialClickTaskSkin {
  FIELDS((int, Id), (int, TaskSubType), (std::string, SkinPath), (std::string, SpriteName),
         (engine::Vec3, SpritePosition), (engine::Vec2, SpriteSize), (engine::Vec3, SpriteRotation),
         (std::string, DialogTitle), (int, DialogTitleLocalId))
};

/// The animated figure of a special task.
struct DRSpecialTaskSpine {
  FIELDS((int, Id), (std::string, SpineAssetName), (std::string, DefaultSkin), (engine::Vec3, Position),
         (engine::Vec3, Scale), (std::string, DefaultAnimation), (bool, AnimationLoop), (std::string, HomeBg),
         (engine::Colour, HomeBgColor))
};

}  // namespace game
