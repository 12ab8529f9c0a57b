/*
 * Keeps one hint at a time: a hand, with or without a message, that follows an object. ShowGuide
 * asks MayShow whether the new hint may take over, stores its type and target, and lets Point
 * choose and animate one of two hands. OnLateFrame then keeps the hand on the target, or hides it
 * when the target is gone or a guide starts. HideFinger sets the type back to None, which makes
 * room for the next hint.
 */
#include "game/ui/widgets/MergeGuideFinger.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "game/core/LocalText.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

using Type = MergeFingerGuideType;

namespace {

// Whether a guide is running. It shows a hand of its own.
bool IsGuideRunning() {
  return UIExtension::HasUIForm(UIFormType::MergeGameGuideUI);
}

}  // namespace

void MergeGuideFinger::OnCreated() {
  HideFinger();
}

bool MergeGuideFinger::MayShow(Type type) const {
  constexpr int kExperiencedLevel = 10;
  const bool isForAll = type == Type::ClickOrder || type == Type::ProcessorStart;
  // Hints for orders and processors appear at all levels, the others only below level 10.
  if (!isForAll && User().MergeLevel() >= kExperiencedLevel) return false;
  if (IsGuideRunning()) return false;
  // Without a current hint any type may come. Otherwise only GoToTaskFromOrder replaces GoToTask,
  // and ClickOrder replaces everything but itself.
  return type_ == Type::None || (type_ == Type::GoToTask && type == Type::GoToTaskFromOrder) ||
         (type_ != Type::ClickOrder && type == Type::ClickOrder);
}

void MergeGuideFinger::ShowGuide(Type type, engine::SceneObject& target, const std::string& text) {
  if (!MayShow(type)) return;
  type_ = type;
  target_ = &target;
  MessageContent->SetActive(!text.empty());
  if (!text.empty()) Message->SetText(LocalText(text));
  Object().SetActive(true);
  Point();
}

// The hand comes from the lower right, or from above to the way to the tasks.
void MergeGuideFinger::Point() {
  constexpr float kSeconds = 0.5f;
  constexpr struct {
    engine::Vec2 from, to;
  } kBeside{{47.9f, -51.4f}, {27.8f, -31.3f}}, kAbove{{-5.6f, 89.2f}, {-3.5f, 69.4f}};
  const bool isAbove = type_ == Type::GoToTask;
  const auto& way = isAbove ? kAbove : kBeside;
  Finger1->SetActive(!isAbove);
  Finger2->SetActive(isAbove);
  engine::SceneObject& hand = isAbove ? *Finger2 : *Finger1;
  // An endless loop from an earlier hint may still move this hand and would compete with the new
  // one.
  engine::Tweens::Kill(hand);
  hand.Place().SetLocal(way.from);
  engine::Tween(hand).Local(way.to, kSeconds).Ease(engine::Ease::InOutSine).Loops(-1, engine::Loop::ThereAndBack);
}

void MergeGuideFinger::FinishGuide(Type type) {
  // A hint that was already replaced must not take its successor away when it finishes.
  if (type_ != type || type == Type::None) return;
  HideFinger();
  // Reached only if the order hint was showing. HideFinger alone doesn't record it as finished.
  if (type == Type::ClickOrder) ProxyManager::Get<UIGuideProxy>()->FinishOrderInfo();
}

void MergeGuideFinger::HideFinger() {
  type_ = Type::None;
  target_ = nullptr;
  Object().SetActive(false);
}

void MergeGuideFinger::OnLateFrame() {
  if (!target_ || !target_->ActiveInTree() || IsGuideRunning()) return HideFinger();
  const engine::Place& target = target_->Place();
  // The centre of the box is used so that the target's pivot doesn't matter.
  Finger->Place().SetWorld(target.ToWorld() * target.Box().Centre());
}

}  // namespace game
