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
  std::function<void()> ConfirmBlock = {};  ///< the screen is gone, whatever was done there
};

/// A task with a screen of its own: a place where the player does it by hand.
class SpecialTaskDialog : public UGuiForm {
  PARTS((engine::Scenery, Scene))

 public:
  static bool IsFor(const DRTaskList& task);
  /// The one of that task's kind.
  static void Open(SpecialTaskData data);
  /// Of the chapter's last such task. Whoever left before it was done is asked again.
  static bool WasDone(const DRTaskList& task);
  /// None while no such task is being done.
  static SpecialTaskDialog* Shown();

  /// Taps what comes next, for a game that plays itself.
  virtual void GoOn() = 0;

  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  /// How softly screens and what changes in them come and go.
  static constexpr float kFadeSeconds = 0.25f;

  static engine::Value SampleOf(TaskType type);

  const DressUpSectionModel& Task() const { return data_.task; }
  const DRTaskList& Row() const { return *data_.task.task; }
  /// The place. What changes there fades.
  engine::Scenery& Place() const { return *Scene; }

  /// The screen has opened; `Task` is there.
  virtual void Begin() = 0;
  /// The task is done. From here on it stays so, whatever becomes of the screen.
  virtual void Keep();
  /// All of it has been seen: the person says something to it, then the screen goes.
  virtual void End();
  void Leave();
  /// The screen has gone, and the person stands there. `done` once all of it has been seen.
  virtual void ShowOnStage(std::function<void()> done) { done(); }

  /// Something that moves over the place until it is destroyed, at the latest when the screen closes.
  engine::SceneObject& AddThing(std::string_view picture);
  /// A point of the page's picture in the world.
  engine::Vec2 InWorld(engine::Vec2 point) const;
  /// What flies about such a point.
  void Sparkle(std::string_view look, engine::Vec2 at) const { ParticlesManager::Burst(look, InWorld(at)); }

 private:
  SpecialTaskData data_;
  std::vector<engine::Ref<engine::SceneObject>> things_;
  bool leaves_ = false;
};

}  // namespace game
