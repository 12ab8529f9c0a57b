#pragma once

#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// A short message that fades in and disappears by itself; see UIManager::Toast.
class GlobalToast : public UGuiForm {
  PARTS((engine::SceneObject, plate_), (engine::Label, text_))

 public:
  static engine::Value Sample() { return "Five stars! The goose has been told."; }

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  /// Replaces the text that is there.
  void Show(std::string_view text);

 private:
  void FitPlate();
  void PlacePlate();
  engine::Routine ShowBriefly();

  engine::Vec2 defaultPlace_;
  engine::RoutineHandle showing_;
};

}  // namespace game
