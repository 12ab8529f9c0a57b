#pragma once

#include <utility>
#include <vector>

#include "engine/base/values/Colour.h"
#include "engine/ui/graphics/Label.h"

namespace game {

/// Takes the colour out of all pictures and texts below, and gives it back. What is grey still takes taps, until its
/// `Group::SetInteractable` says otherwise.
class UIGrayGroup : public engine::Component {
 public:
  void SetGray(bool gray);

 private:
  std::vector<std::pair<engine::Ref<engine::Label>, engine::Colour>> colours_;
  bool gray_ = false;
};

}  // namespace game
