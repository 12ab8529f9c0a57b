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
  /// Where what was tapped flies from.
  const engine::Place& Picture() const { return Icon->Place(); }
};

/// Below a task with a screen of its own: what can be chosen, and the button that begins. It rises from below.
class ChoiceBar : public engine::Component {
  PARTS((engine::SceneObject, HomeTitleRibbon), (engine::Label, HomeTitle), (ChoiceCell, CollectionCell),
        (engine::SceneObject, Container), (engine::SceneObject, ConfrimBtn))

 public:
  void OnCreated() override;

  /// `tapped` gets the number of the choice. Without choices the bar stays away.
  void Show(const std::vector<TaskChoice>& choices, std::function<void(int)> tapped);
  void Hide();
  /// Something can be chosen.
  bool IsOpen() const { return isOpen_; }
  void SetTitle(const std::string& title);

  /// One of them; -1 for none, and then the button is away.
  void Select(int choice);
  int Selected() const { return selected_; }
  const ChoiceCell& Cell(int choice) const;

 private:
  engine::Vec2 rest_;
  int selected_ = -1;
  bool isOpen_ = false;
};

}  // namespace game
