#pragma once

#include <functional>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"
#include "game/chapter/DressUpSectionModel.h"

namespace game {

/// A finished task at the side of the home page. Tapping it lets the player choose another look.
class HomeTaskCell : public engine::Component {
  PARTS((engine::Image, ContenImage))
  CLICKS(Click)

 public:
  using Action = std::function<void(const DressUpSectionModel&)>;

  void RefreshUI(const DressUpSectionModel& model);
  void SetClickAction(Action action) { clickAction_ = std::move(action); }
  void Click();

 private:
  DressUpSectionModel cellData_;
  Action clickAction_;
};

}  // namespace game
