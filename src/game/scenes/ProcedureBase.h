#pragma once

#include <string>

#include "framework/flow/StateMachine.h"

namespace game {

/// The scenes. Each name is the key of the scene's id in the configuration "GlobalConfig".
namespace SceneKey {
inline constexpr auto CandyGame = "Scene.CandyGameScene";
inline constexpr auto DressUp = "Scene.DressUpScene";
inline constexpr auto Story = "Scene.StoryScene";
inline constexpr auto ChapterFinish = "Scene.ChapterFinishScene";
inline constexpr auto MergeGame = "Scene.MergeGameScene";
inline constexpr auto BranchStory = "Scene.BranchStoryScene";
inline constexpr auto NoviceStory = "Scene.NoviceStoryScene";
}  // namespace SceneKey

/// Why a scene is entered.
enum class SourceType { Null, ToolBoxTip3 };

/// Tells the next scene how the player got there. Read it with ProcedureBase::Arrival().
struct SceneChange {
  std::string from;            ///< the scene that was left, filled in by SwitchScene; empty at the start
  bool showsTaskGift = false;  ///< the reward of a finished chapter opens on arrival
  bool showsTasks = false;     ///< the task dialog opens on arrival
  bool showsChapters = false;  ///< the chapter catalog may open on arrival
  SourceType source = SourceType::Null;

  /// Returns whether the player has left the counter by its exit, and not for a task.
  bool IsBackFromCounter() const { return from == SceneKey::MergeGame && !showsTasks; }
  bool IsBackFromStory() const { return from == SceneKey::Story; }
};

/// Base class of all procedures. The game is always in one of them, usually the one of the current scene.
///
///     ProcedureBase::SwitchScene(SceneKey::MergeGame);
class ProcedureBase : public framework::State {
 public:
  /// Changes the scene. Call it behind a SceneTransition, which hides the change. Does nothing while another change is
  /// under way.
  static void SwitchScene(const std::string& sceneKey, const SceneChange& change = {});
  /// Returns how the player came to the current scene:
  ///
  ///     if (ProcedureBase::Arrival().from == SceneKey::BranchStory) ...
  static const SceneChange& Arrival();
  /// Records that the player comes from the current scene itself. Call it when another page had replaced the scene's
  /// own page, and that one opens again.
  static void ArriveAgain();
  /// Returns the procedure that was left last, not counting ProcedureChangeScene; nullptr at the start.
  static ProcedureBase* LastProcedure();

  void OnInit(framework::StateMachine& machine) override { machine_ = &machine; }
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 protected:
  framework::StateMachine& Machine() const { return *machine_; }

 private:
  framework::StateMachine* machine_ = nullptr;
};

}  // namespace game
