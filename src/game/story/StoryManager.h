#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/controls/Button.h"
#include "framework/resources/Asset.h"
#include "game/story/player/StoryPartUI.h"

namespace game {

/// Starts stories. Sits on the root object of every scene that plays them.
class StoryManager : public engine::Component {
  PARTS((StoryPartUI, StoryPartUI_), (engine::Button, TestButton))

 public:
  /// Returns the one in the current scene, or nullptr if the scene plays no stories.
  static StoryManager* Find();
  /// Loads a story by its path below the art folder. `done` is called in a later step, with an empty reference if there
  /// is no such story.
  static void Load(const std::string& path, std::function<void(const framework::AssetRef&)> done);

  /// Ids of the scene and the talk on the screen, or 0.
  int CurrentScene = 0, CurrentTalk = 0;

  /// Plays a story. `end`, if any, is called once when it is over, or at once if `story` is empty. In `testMode`
  /// everything is heard, whatever the settings say, and no answer costs anything.
  void Play(const framework::AssetRef& story, bool testMode, std::function<void()> end);
  /// Ends the current talk and goes on with the next one.
  static void StopStory();

  /// Whether a chapter is one of the first `index` in the player's story line.
  static bool IsBelongIndex(int index, int partId);
  /// Returns the chapter before `partId` if it is in the list, else the one before that. Logs an error if neither is.
  static int GetPreChapterId(int partId, const std::vector<int>& chapterList);
  /// Whether that talk of that scene is on the screen, both counted from 0.
  bool IsInCurrTalk(int sceneIndex, int talkIndex) const;

  /// Returns the chapter that was started last, or -1.
  static int realLastChapterId();

 private:
  static void ReportStart();
};

}  // namespace game
