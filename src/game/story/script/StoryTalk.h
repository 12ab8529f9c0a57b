#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/story/script/StoryElements.h"
#include "game/story/script/StoryPendant.h"

namespace game {

/// A place in a chapter: the ids of a scene and of a talk in it. 0 stands for none.
struct StorySceneAndTalk {
  FIELDS((int, scene), (int, talk))

  friend bool operator==(const StorySceneAndTalk&, const StorySceneAndTalk&) = default;
};

/// Who or what is shown during a talk.
struct StoryForeground {
  enum Type { Character, Prefab, CloseUp, Video };
  enum SizeType { NormalSize, PhoneCallSize };
  enum CloseUpEnterType { FadeIn, MoveIn, ScaleIn };

  FIELDS((Type, type), (int, character), (SizeType, characterSizeType), (std::string, status), (bool, needUndertake),
         (int, undertakeChapterId), (std::vector<int>, backupUndertakeChapterIdList), (std::string, closeUp),
         (float, closeUpWidth), (StoryPoint, closeUpOffset), (CloseUpEnterType, closeUpEnterType),
         (StoryPoint, closeUpStartOffset), (float, closeUpStartScale, 1), (bool, hasCustomEnterTime),
         (float, customCloseUpEnterTime, 0.3f), (float, closeUpEnterDelay), (bool, closeUpExitAnim, true),
         (int, closeUpLiveTime, 1), (int, closeUpOrder), (std::string, prefab), (StoryPrefabData, prefabData),
         (std::string, videoClipPath), (float, delay))
};

struct StoryDialog {
  /// With None, the dialogue box stays as it was.
  enum Type { Speaking, Thinking, Narrator, None, PhoneCall = 5 };
  enum TapToContinueTipsType { TapToContinueTipsTypeIcon, TapToContinueTipsTypeText };

  FIELDS((bool, changeDialogBackground), (std::string, dialogBackgroundSprite), (std::string, dialogNameBgSprite),
         (std::string, text), (int, textLocalizationId), (Type, type), (float, delay), (float, positionVerticalOffset),
         (TapToContinueTipsType, tapToContinueTipsType))

  std::string LocalizationText() const { return StoryText(textLocalizationId, text); }
};

/// An answer that the player can choose. All paid answers cost `kPrice` gems, whatever price the script gives them.
struct StorySelection {
  static constexpr int kPrice = 10;
  /// The places of a text in its box, row by row.
  enum TextAnchor {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
  };

  FIELDS((int, id), (std::string, text), (int, textLocalizationId), (int, diamondCost), (int, coinCost),
         (TextAnchor, textAnchor, MiddleCenter), (std::string, selectionResultContent),
         (int, selectionResultContentLocalizationId), (float, width, 312), (int, nextTalk))

  std::string LocalizationText() const { return StoryText(textLocalizationId, text); }
  bool Paid() const { return diamondCost > 0 || coinCost > 0; }
};

/// A button under a line. The story goes on when it is pressed, or after a tap as usual.
struct StoryButton {
  FIELDS((bool, show), (std::string, buttonText), (int, btnTextLocalizationId), (float, buttonWidth, 312),
         (float, buttonTextSize, 20), (float, buttonOffsetY, -245), (float, showDelay))

  std::string ButtonLocalizationText() const { return StoryText(btnTextLocalizationId, buttonText); }
};

/// Two bars that leave only a strip of the picture visible.
struct StoryRegionalLook {
  enum EnterExitType { AlwaysExist, ExpandShrink };
  static constexpr float ENTER_TIME = 0.6f, EXIT_TIME = 0.6f;

  FIELDS((bool, showRegionalLook), (float, verticalOffset), (float, height), (EnterExitType, enterType),
         (EnterExitType, exitType))
};

/// One line of a story, with everything that is seen and heard during it. Talks are numbered through the whole part,
/// from 1; 0 stands for none.
struct StoryTalk {
  enum Position { Left, Right };
  enum class BackgroundPosition { Follow, Left, Right, Middle };

  FIELDS((int, id), (std::shared_ptr<StoryForeground>, foreground), (std::shared_ptr<StoryDialog>, dialog),
         (std::string, shownPicture), (std::vector<StoryPendant>, pendantList), (bool, hasSelection),
         (std::vector<StorySelection>, selections), (float, selectionsOffsetY), (Position, position),
         (std::shared_ptr<StoryRegionalLook>, regionalLook), (BackgroundPosition, backgroundPosition),
         (float, backgroundOffsetRatio, 1), (float, backgroundScale, 1), (StoryPoint, backgroundPivot, 0.5f, 0.5f),
         (bool, hasCustomBackgroundMoveDuration), (float, backgroundMoveDuration, 0.2f), (float, backgroundMoveDelay),
         (std::shared_ptr<StoryButton>, button), (bool, isAutoEnd), (float, autoEndTime), (std::string, voice),
         (float, voiceDelayTime), (int, nextTalk), (bool, isPreviewForNewStory), (bool, hideAfterClosePendant))

  // Set when a part begins
  bool HasSkipButton = false;
  StorySceneAndTalk SkipTargetSceneAndTalk;
  int TheScene = 0;
  /// Set if the story has jumped to this talk. Its speaker then comes in again.
  bool Replay = false;

  bool Is(StoryForeground::Type type) const { return foreground && foreground->type == type; }
  /// The id of the speaker, or 0.
  int Speaker() const { return foreground ? foreground->character : 0; }
  StorySceneAndTalk Place() const { return {TheScene, id}; }
};

}  // namespace game
