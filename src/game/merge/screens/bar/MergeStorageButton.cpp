#include "game/merge/screens/bar/MergeStorageButton.h"

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/base/text/Format.h"
#include "engine/ui/Screen.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/merge/screens/MergeUI.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {
namespace {

void Hop(engine::SceneObject& number) {
  constexpr float kLarge = 1.35f, kUp = 0.08f, kDown = 0.16f;
  engine::Tweens::Kill(number);
  engine::Sequence(number)
      .Append(engine::Tween(number).Scale(kLarge, kUp))
      .Append(engine::Tween(number).Scale(1, kDown).Ease(engine::Ease::OutBack));
}

}  // namespace

void MergeStorageButton::OnCreated() {
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&MergeStorageButton::ClickStorageButton>(this));
}

void MergeStorageButton::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::BoardChanged,
                                            engine::On<&MergeStorageButton::OnBoardChanged>(this));
  UpdateCount();
}

void MergeStorageButton::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::BoardChanged,
                                               engine::On<&MergeStorageButton::OnBoardChanged>(this));
}

void MergeStorageButton::UpdateCount() {
  const MergeStorageManager& storage = MergeStorageManager::Instance();
  const std::string text = engine::Format("{0}/{1}", storage.GetAllCommonStorage().size(), storage.CommonStorageSize());
  if (text == StorageCount->Text()) return;
  StorageCount->SetText(text);
  Hop(StorageCount->Object());
}

bool MergeStorageButton::IsUnder(engine::Vec2 pixel) const {
  return Object().Place().Box().Contains(engine::screen::ToLocal(Object(), pixel));
}

void MergeStorageButton::OnHeldAt(std::optional<engine::Vec2> pixel) {
  constexpr float kOpen = 1.12f, kSeconds = 0.12f;
  const bool isOver = pixel && IsUnder(*pixel);
  if (isOver == StorageRing->Active()) return;
  StorageRing->SetActive(isOver);
  engine::Tweens::Kill(Object());
  engine::Tween(Object()).Scale(isOver ? kOpen : 1, kSeconds).Ease(engine::Ease::OutBack);
}

void MergeStorageButton::PlaySwallow() {
  constexpr engine::Vec2 kFlat{1.1f, 0.85f};
  constexpr float kLarge = 1.1f, kStep = 0.08f;
  engine::Tweens::Kill(Object());
  engine::Sequence(Object())
      .Append(engine::Tween(Object()).Scale(kFlat, kStep))
      .Append(engine::Tween(Object()).Scale(kLarge, kStep))
      .Append(engine::Tween(Object()).Scale(1, kStep));
}

void MergeStorageButton::ShowTip(std::string_view text) const {
  CommonRewardTip::Show(Object(), text);
}

void MergeStorageButton::ShowClosedTip() const {
  constexpr auto kOpensAtLevel = "62007";
  board_->ShowBoardMessage(LocalText(kOpensAtLevel, int{DRCommonConfigHelper::StorageGuideLimitLevel()}));
}

void MergeStorageButton::ClickStorageButton() {
  if (!MergeStorageManager::Instance().IsOpen()) return ShowClosedTip();
  UIExtension::OpenUIForm(UIFormType::MergeStorageDialog);
}

bool MergeStorageButton::TryPutIntoStorage(Board::Cell& cell, engine::Vec2 pixel) {
  constexpr auto kFull = "62006";
  using Put = MergeStorageManager::Put;
  if (!IsUnder(pixel)) return false;
  SoundExtension::PlaySound(BoardSounds::Store);
  if (!MergeStorageManager::Instance().IsOpen()) {
    ShowClosedTip();
    return false;
  }
  const Put put = MainBoard::Instance().PutIntoStorage(cell);
  if (put == Put::Full) board_->ShowBanner(LocalText(kFull));
  if (put == Put::Special) ShowTip(LocalText(MergeStorageManager::kToolWaitsAtHome));
  const bool isStored = put == Put::Common || put == Put::Special;
  if (isStored) PlaySwallow();
  return isStored;
}

}  // namespace game
