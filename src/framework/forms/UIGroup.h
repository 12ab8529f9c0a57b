#pragma once

#include <string>
#include <vector>

#include "framework/forms/UIForm.h"

namespace framework {

/// Forms that lie on top of each other. All forms of a later group lie above those of an earlier one.
class UIGroup {
 public:
  /// The distance in drawing order from one group to the next, and from one form to the next.
  static constexpr int kGroupOrder = 10000, kFormOrder = 100;

  UIGroup(std::string name, int depth, engine::SceneObject& object)
      : name_(std::move(name)), depth_(depth), object_(object) {}

  const std::string& Name() const { return name_; }
  int Depth() const { return depth_; }
  /// The last one is on top.
  const std::vector<UIForm*>& Forms() const { return forms_; }
  int Count() const { return static_cast<int>(forms_.size()); }
  /// The top form, or nullptr.
  UIForm* CurrentForm() const { return forms_.empty() ? nullptr : forms_.back(); }

 private:
  friend class UIComponent;
  void Join(UIForm& form);
  void Leave(UIForm& form);
  /// Tells all forms whether another one lies above them, and how deep they are.
  void Refresh();
  void NotifyCovered();
  void NotifyDepths();

  std::string name_;
  int depth_;
  engine::SceneObject& object_;
  std::vector<UIForm*> forms_;
};

}  // namespace framework
