#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct TaskChoice {
  std::string picture, title;
};

class ChoiceCell : public engine::Component {
  PARTS((engine::Image, BorderImage), (engine::SceneObject, Icon), (engine::Optional<engine::Label>, Lable))

 public:
  void Show(const TaskChoice& choice, std::function<void()> tapped);
  void Select(bool isSelected) { BorderImage->SetPicture(isSelected ? "look-on" : "look"); }
};

/// The bar below a special task, with its choices and the button that confirms. It slides in from below.
class ChoiceBar : public engine::Component {
  PARTS((engine::SceneObject, HomeTitleRibbon), (engine::Label, HomeTitle), (ChoiceCell, CollectionCell),
        (engine::SceneObject, Container), (engine::SceneObject, ConfrimBtn))

 public:
  void OnCreated() override;

  /// `tapped` is called with the index of a choice. If there are no choices, the bar stays hidden.
  void Show(const std::vector<TaskChoice>& choices, std::function<void(int)> tapped);
  void Hide();
  /// Leaves the bar where it is, but takes no more taps.
  void Lock() { isOpen_ = false; }
  /// Returns whether the player can choose now.
  bool IsOpen() const { return isOpen_; }
  void SetTitle(const std::string& title);

  /// Selects a choice, or none for -1. Without a selection, the button is hidden.
  void Select(int choice);
  int Selected() const { return selected_; }

 private:
  engine::Vec2 restPosition_;
  int selected_ = -1;
  bool isOpen_ = false;
};

}  // namespace game
