#include "game/ui/dialogs/GlobalToast.h"

#include <algorithm>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/ui/FormQueue.h"
#include "game/ui/HomePage.h"

namespace game {

void GlobalToast::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  defaultPlace_ = plate_->Place().Anchored();
}

void GlobalToast::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  plate_->GetOrAdd<engine::Group>().SetAlpha(0);
  Show(userData.Get<std::string>().value_or(""));
}

void GlobalToast::Show(std::string_view text) {
  text_->SetText(text);
  FitPlate();
  PlacePlate();
  showing_.Stop();
  showing_ = Start(ShowBriefly());
}

void GlobalToast::FitPlate() {
  constexpr engine::Vec2 kRoom{28, 24}, kMin{271, 52};
  constexpr float kMaxWidth = 343;
  const float width = std::clamp(text_->PreferredSize(0).x + kRoom.x, kMin.x, kMaxWidth);
  const float height = text_->PreferredSize(width - kRoom.x).y + kRoom.y;
  plate_->Place().SetSize({width, std::max(height, kMin.y)});
}

// Lowers the toast at home, where it would cover what was just chosen on the stage.
void GlobalToast::PlacePlate() {
  constexpr float kToEntries = 154;
  const HomePage* home = HomePage::Find();
  const bool showsStage = home && home->CurrentStatus() == HomePage::Home && !FormQueue::Instance().HasExclusiveForm();
  plate_->Place().SetAnchored({defaultPlace_.x, defaultPlace_.y - (showsStage ? kToEntries : 0)});
}

engine::Routine GlobalToast::ShowBriefly() {
  constexpr float kComeSeconds = 0.2f, kStaySeconds = 1.5f, kGoSeconds = 0.3f;
  auto& group = engine::RequirePart<engine::Group>(*plate_);
  engine::Tweens::Kill(group);
  engine::Tween(group).Alpha(1, kComeSeconds);
  co_await engine::Seconds(kComeSeconds + kStaySeconds);
  engine::Tween(group).Alpha(0, kGoSeconds);
  co_await engine::Seconds(kGoSeconds);
  Close();
}

}  // namespace game
