#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/player/profile/CharacterModel.h"
#include "game/story/script/StoryTalk.h"

namespace game {

/// A skin, and what is drawn in its place.
struct StoryReplaceSkin {
  FIELDS((std::string, originSkin), (std::string, replaceSkin))
};

/// A character of the story. If it is only a voice, no status has a picture.
struct StoryCharacter {
  /// A face and a pose.
  struct Status {
    FIELDS((std::string, statusName), (std::string, statusSprite), (std::string, undertakeBaseSkin),
           (std::vector<StoryReplaceSkin>, undertakeReplaceSkins), (std::vector<std::string>, undertakeAdditionalSkins))
  };
  static constexpr float CHARACTER_SHOW_TIME = 0.3f, CHARACTER_HIDE_TIME = 0.3f;

  FIELDS((int, characterID), (std::string, characterName), (int, characterNameLocalizationId),
         (std::string, plateColour), (std::vector<Status>, statusList))

  std::string LocalizationCharacterName() const { return StoryText(characterNameLocalizationId, characterName); }
  const Status* FindStatus(const std::string& statusName) const;
};

/// What a character wears while a script is tried out, over the base skin `defaultSkin`.
struct UndertakeTestData {
  FIELDS((int, character), (CharacterModel, characterModel), (std::string, defaultSkin))
};

/// A background with its music, and the talks that take place there.
struct StoryScene {
  enum Transition { None, BlackFade, WhiteFade };
  enum BackgroundPosition { Left = 1, Right, Middle };
  /// A dressed background is the table that the player has booked for dinner, `undertakeBgPrefab`, or the place itself
  /// as they have furnished it.
  enum UndertakeBgType { Ugui, Object2D };

  FIELDS((int, id), (std::vector<StoryTalk>, talks), (std::string, background),
         (std::string, backgroundColor, "#FFFFFF"), (Transition, transition), (bool, hasCustomFirstTalkDelay),
         (float, customFirstTalkDelay), (std::string, bgm), (bool, needUndertakeBackground),
         (UndertakeBgType, undertakeBgType), (std::string, undertakeBgPrefab), (int, undertakeBgCharacter),
         (BackgroundPosition, backgroundPosition, Middle), (float, backgroundOffsetRatio, 1),
         (float, backgroundScale, 1), (StoryPoint, backgroundPivot, 0.5f, 0.5f), (bool, isPreviewForNewStory),
         (std::vector<StoryReplaceSkin>, undertakeBgReplaceSkins),
         (std::vector<std::string>, undertakeBgAdditionalSkins))

  bool Fades() const { return transition != None; }
  /// Returns -1 for a talk of another scene.
  int IndexOf(int talk) const;
};

/// A stretch that the player may skip. The skip button leads to its last talk, which has no such button.
struct StorySkipArea {
  FIELDS((StorySceneAndTalk, start), (StorySceneAndTalk, end))
};

/// The script of a chapter.
struct StoryPart {
  FIELDS((std::vector<StoryScene>, scenes), (std::vector<StorySkipArea>, skipAreaList),
         (std::vector<StoryCharacter>, characters), (std::vector<UndertakeTestData>, undertakeTestData),
         (std::shared_ptr<UndertakeTestData>, undertakeTestBgData))

  /// Returns nullptr for an id that doesn't exist.
  const StoryCharacter* FindCharacter(int id) const;
  const UndertakeTestData* FindTestData(int character) const;
  StoryTalk* FindTalk(int id);
  int IndexOfScene(int id) const;

  /// Sets the scene of each talk, and where its skip button leads.
  void PrepareSceneTalks();
};

}  // namespace game
