#pragma once

#include <vector>

#include "engine/ui/layout/Binding.h"

namespace game {

/// A layer of the story player. A tap is offered to its children first, in their order, until one takes it.
class StoryUI : public engine::Component {
 public:
  void AddChildUI(StoryUI& child) { children_.emplace_back(child); }
  void RemoveChildUI(const StoryUI& child);
  /// Returns whether this layer or one of its children took the tap.
  bool HandleClickEvent();

 protected:
  virtual bool OnClick() { return false; }

 private:
  std::vector<engine::Ref<StoryUI>> children_;
};

}  // namespace game
