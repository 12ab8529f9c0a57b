/*
 * Slides a row of choices in and out and keeps track of which one is selected. Show ties each cell
 * to its index and clears the old selection; Hide moves the bar down and then switches it off.
 * Taps pass through only while isOpen_ is true, and the confirm button is there only while
 * selected_ is not negative.
 */
#include "game/dressup/special/ChoiceBar.h"

#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

constexpr float kBelow = 302, kSeconds = 0.3f;

}  // namespace

void ChoiceCell::Show(const TaskChoice& choice, std::function<void()> tapped) {
  engine::ShowPicture(*Icon, choice.picture);
  if (Lable) Lable->SetText(choice.title);
  engine::RequirePart<engine::Button>(Object()).SetClick(std::move(tapped));
}

void ChoiceBar::OnCreated() {
  restPosition_ = Object().Place().Anchored();
}

void ChoiceBar::Show(const std::vector<TaskChoice>& choices, std::function<void(int)> tapped) {
  constexpr float kLookSeconds = 0.2f;
  isOpen_ = !choices.empty();
  Object().SetActive(isOpen_);
  UIExtension::ResumeChildren(static_cast<int>(choices.size()), CollectionCell->Object(), *Container,
                              [&](int i, engine::SceneObject& row) {
                                row.Get<ChoiceCell>()->Show(choices[i], [this, i, tapped] {
                                  // Tested at the moment of the tap, so cells that are still
                                  // visible after Lock or during Hide do nothing.
                                  if (isOpen_) tapped(i);
                                });
                              });
  Select(-1);
  // A slide-out that is still running would pull the bar down again and switch it off when done.
  engine::Tweens::Kill(Object());
  Object().Place().SetAnchored(restPosition_ - engine::Vec2{0, kBelow});
  engine::Tween(Object()).AnchoredY(restPosition_.y, kSeconds).Delay(kLookSeconds).Ease(engine::Ease::OutCubic);
}

void ChoiceBar::Hide() {
  isOpen_ = false;
  engine::Tweens::Kill(Object());
  engine::Tween(Object()).AnchoredY(restPosition_.y - kBelow, kSeconds).Ease(engine::Ease::InQuad).OnDone([this] {
    Object().SetActive(false);
  });
}

void ChoiceBar::SetTitle(const std::string& title) {
  HomeTitleRibbon->SetActive(!title.empty());
  HomeTitle->SetText(title);
}

void ChoiceBar::Select(int choice) {
  selected_ = choice;
  ConfrimBtn->SetActive(choice >= 0);
  // Children and choices share their index; -1 matches no child and so unmarks them all.
  for (int i = 0; i < Container->ChildCount(); ++i) Container->Child(i).Get<ChoiceCell>()->Select(i == choice);
}

}  // namespace game
