#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/passes/season/tasks/PassTaskList.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// Tells the player that a season has begun or is over, or that every reward is claimed. It can also list the new or
/// the finished tasks. After the end of a season it leads on to the unclaimed rewards.
class PassStartDialog : public BaseDialog {
  PARTS((engine::SceneObject, InfoPanel), (engine::Label, SubTitleText), (engine::Label, TipsText),
        (engine::Label, InfoButtonText), (Countdown, CountDownText), (engine::SceneObject, TaskPanel),
        (engine::Label, TaskTitleText), (Countdown, TaskCountDownText), (PassTaskList, TaskItems),
        (engine::SceneObject, DoneButton))
  CLICKS(ClickInfo, ClickGo)

 public:
  enum View { Begun, Over, AllTaken, NewTasks = 100, DoneTasks };

  explicit PassStartDialog(const PassEdition& edition) : edition_(edition) {}
  /// Does nothing while a guide is running.
  static void Open(const PassEdition& edition, View view);

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void ClickInfo();
  void ClickGo();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  SeasonPass& Pass() const { return PassOf(edition_); }
  void Show(View view);
  void OnTasks(engine::Args& args);

  const PassEdition& edition_;
  View view_ = Begun;
};

class GamePassStartDialog : public PassStartDialog {
 public:
  GamePassStartDialog() : PassStartDialog(kHarbourPass) {}
  static engine::Value Sample();
};
class GamePassExpStartDialog : public PassStartDialog {
 public:
  GamePassExpStartDialog() : PassStartDialog(kLanternPass) {}
  static engine::Value Sample();
};

}  // namespace game
