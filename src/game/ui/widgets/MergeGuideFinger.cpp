#include "game/ui/widgets/MergeGuideFinger.h"

#include "engine/anim/Motions.h"
#include "game/core/LocalText.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/TouchPoint.h"

namespace game {

using Type = MergeFingerGuideType;

namespace {

// Whether a guide is running. It shows a hand of its own.
bool IsGuideRunning() {
  return UIExtension::HasUIForm(UIFormType::MergeGameGuideUI);
}

}  // namespace

void MergeGuideFinger::OnCreated() {
  engine::Motions::Play(*Hand, "arrow");
  HideFinger();
}

bool MergeGuideFinger::MayShow(Type type) const {
  constexpr int kExperiencedLevel = 10;
  const bool isForAll = type == Type::ClickOrder || type == Type::ProcessorStart;
  if (!isForAll && User().MergeLevel() >= kExperiencedLevel) return false;
  if (IsGuideRunning()) return false;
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
}

void MergeGuideFinger::FinishGuide(Type type) {
  if (type_ != type || type == Type::None) return;
  HideFinger();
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
  Finger->Place().SetWorld(target.ToWorld() * TouchPoint(target.Box()));
}

}  // namespace game
