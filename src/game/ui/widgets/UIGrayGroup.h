#pragma once

#include <utility>
#include <vector>

#include "engine/base/values/Colour.h"
#include "engine/ui/graphics/Label.h"

namespace game {

/// Turns all pictures and texts below this object grey, and back again. Grey buttons still react to taps, unless
/// `Group::SetInteractable` disables them.
class UIGrayGroup : public engine::Component {
 public:
  void SetGray(bool gray);

 private:
  std::vector<std::pair<engine::Ref<engine::Label>, engine::Colour>> colours_;
  bool gray_ = false;
};

}  // namespace game
