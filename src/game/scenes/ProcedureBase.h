#pragma once

#include <string>

#include "framework/flow/StateMachine.h"

namespace game {

/// The scenes, by the names under which the configuration "GlobalConfig" has their ids.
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

/// What the next scene may want to know. Ask ProcedureBase::Arrival().
struct SceneChange {
  std::string from;            ///< the scene that was left, which nobody needs to say; none at the start
  bool showsTaskGift = false;  ///< the reward of a finished chapter opens on arrival
  bool showsTasks = false;     ///< the dialog of tasks does
  bool showsChapters = false;  ///< the catalog of chapters may
  int readAgain = 0;           ///< a chapter that is, or was, only read once more
  SourceType source = SourceType::Null;

  bool IsBackFromCounter() const { return from == SceneKey::MergeGame; }
  /// From a chapter that was new.
  bool IsBackFromStory() const { return from == SceneKey::Story && readAgain == 0; }
};

/// Base of all procedures: the game is in one of them at any time, most often in that of its scene.
///
///     ProcedureBase::SwitchScene(SceneKey::MergeGame);
class ProcedureBase : public framework::State {
 public:
  /// The way into another scene; SceneTransition hides it. Nothing happens while another change is under way.
  static void SwitchScene(const std::string& sceneKey, const SceneChange& change = {});
  /// How the player came to where he is:
  ///
  ///     if (ProcedureBase::Arrival().from == SceneKey::BranchStory) ...
  static const SceneChange& Arrival();
  /// The page of this scene opens anew after another had taken its place: he comes from this scene itself.
  static void ArriveAgain();
  /// The one before this, changes of scene left out; none at the start.
  static ProcedureBase* LastProcedure();

  void OnInit(framework::StateMachine& machine) override { machine_ = &machine; }
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 protected:
  framework::StateMachine& Machine() const { return *machine_; }

 private:
  framework::StateMachine* machine_ = nullptr;
};

}  // namespace game
