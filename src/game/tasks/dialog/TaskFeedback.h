#pragma once

#include <functional>
#include <string>

#include "engine/ui/graphics/Label.h"
#include "game/ui/UGuiForm.h"

namespace game {

struct TaskFeedbackData {
  std::string text;
  std::function<void()> closeBlock = {};  ///< the player has read it
  std::string SpriteName = {};            ///< without one the person who is being dressed speaks
};

/// What somebody says after a task, in a bubble that rises from below. Any touch takes it away, except the second of
/// two quick taps, which was meant for what was there before.
class TaskFeedback : public UGuiForm {
  PARTS((engine::SceneObject, Container), (engine::SceneObject, Icon), (engine::Label, Text),
        (engine::SceneObject, TapSign))

 public:
  /// Several come one after the other.
  static void Open(TaskFeedbackData data);
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnFrame(float seconds) override;

 private:
  /// The picture of whoever is dressed; a room is praised by its owner.
  static std::string Speaker();

  engine::Vec2 rest_;
  double cameAt_ = 0;
};

}  // namespace game
