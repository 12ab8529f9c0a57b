#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/anim/scenery/Scenery.h"
#include "engine/base/links/Ref.h"
#include "game/chapter/DressUpSectionModel.h"
#include "game/dressup/effects/ParticlesManager.h"
#include "game/ui/UGuiForm.h"

namespace game {

struct SpecialTaskData {
  DressUpSectionModel task;
  std::function<void()> ConfirmBlock = {};  ///< called when the task is over and its screen has closed
};

/// Base class of tasks that have a screen of their own, where the player does them by hand.
class SpecialTaskDialog : public UGuiForm {
  PARTS((engine::Scenery, Scene))

 public:
  static bool IsFor(const DRTaskList& task);
  /// Opens the screen for that kind of task.
  static void Open(SpecialTaskData data);
  /// Returns whether the task was completed. If the player left before that, the task opens again.
  static bool WasDone(const DRTaskList& task);
  /// Returns the open screen, or nullptr if there is none.
  static SpecialTaskDialog* Shown();

  /// Taps whatever comes next, for the bot.
  virtual void TapNext() = 0;

  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  /// Seconds in which a screen, or a change in it, fades in or out.
  static constexpr float kFadeSeconds = 0.25f;

  static engine::Value SampleOf(TaskType type);

  const DressUpSectionModel& Task() const { return data_.task; }
  const DRTaskList& Row() const { return *data_.task.task; }
  /// The place that the screen shows. Changes to it fade in.
  engine::Scenery& Place() const { return *Scene; }

  /// Called when the screen has opened and Task() is set.
  virtual void Begin() = 0;
  /// Saves that the task is done. It stays done even if the screen closes early.
  virtual void SaveResult();
  /// Ends the task: the character comments on it, then the screen closes.
  virtual void End();
  void Leave();
  /// Called when the screen has closed. `comeBack` shows the home page's panels again.
  virtual void AfterClosing(std::function<void()> comeBack) { comeBack(); }

  /// Adds a picture that moves over the place. It is destroyed when the screen closes, if not earlier.
  engine::SceneObject& AddPicture(std::string_view picture);
  /// Converts a point measured from the page's upper left corner to world coordinates.
  engine::Vec2 ToWorld(engine::Vec2 point) const;
  /// Plays particles at such a point.
  void Sparkle(std::string_view look, engine::Vec2 at) const { ParticlesManager::Burst(look, ToWorld(at)); }

 private:
  SpecialTaskData data_;
  std::vector<engine::Ref<engine::SceneObject>> pictures_;
  bool isDone_ = false;
};

}  // namespace game
