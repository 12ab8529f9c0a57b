#pragma once

#include <functional>
#include <string>

#include "engine/ui/controls/Button.h"
#include "framework/resources/Asset.h"
#include "game/story/player/StoryPartUI.h"

namespace game {

/// Where stories begin: it lies on the root of each scene in which they play.
class StoryManager : public engine::Component {
  PARTS((StoryPartUI, storyPartUI), (engine::Button, TestButton))

 public:
  /// That of the story scene; none elsewhere.
  static StoryManager* Find();
  /// By its path below the art's folder. `done` comes in a later step, with none when there is no such story.
  static void Load(const std::string& path, std::function<void(const framework::AssetRef&)> done);

  /// What is on the screen, by its id; 0 for nothing.
  int CurrentScene = 0, CurrentTalk = 0;

  /// `end` is called once, when the story is over; at once when there is none.
  void Play(const framework::AssetRef& story, std::function<void()> end);
  /// Ends the talk on the screen; the one after it comes.
  static void StopStory();

  /// The chapter whose playing began last; -1 for none.
  static int realLastChapterId();

 private:
  static void TellBegin();
};

}  // namespace game
