#include "game/merge/screens/bar/MergeStorageButton.h"

#include "engine/base/text/Format.h"
#include "engine/ui/Screen.h"
#include "engine/ui/controls/Button.h"
#include "game/core/LocalText.h"
#include "game/core/services/EventManager.h"
#include "game/core/services/SoundExtension.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/MainBoard.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {

void MergeStorageButton::OnCreated() {
  UIExtension::AddClickListener(*Object().Get<engine::Button>(),
                                engine::On<&MergeStorageButton::ClickStorageButton>(this));
}

void MergeStorageButton::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::BoardChanged,
                                            engine::On<&MergeStorageButton::OnBoardChanged>(this));
  Count();
}

void MergeStorageButton::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::BoardChanged,
                                               engine::On<&MergeStorageButton::OnBoardChanged>(this));
}

void MergeStorageButton::Count() {
  const MergeStorageManager& storage = MergeStorageManager::Instance();
  StorageCount->SetText(engine::Format("{0}/{1}", storage.GetAllCommonStorage().size(), storage.CommonStorageSize()));
}

void MergeStorageButton::Say(std::string_view text) const {
  CommonRewardTip::Show(Object(), text);
}

void MergeStorageButton::SayClosed() const {
  constexpr auto kOpensAtLevel = "62007";
  Say(LocalText(kOpensAtLevel, int{DRCommonConfigHelper::StorageGuideLimitLevel()}));
}

void MergeStorageButton::ClickStorageButton() {
  if (!MergeStorageManager::Instance().IsOpen()) return SayClosed();
  UIExtension::OpenUIForm(UIFormType::MergeStorageDialog);
}

bool MergeStorageButton::TryPutIntoStorage(Board::Cell& cell, engine::Vec2 pixel) {
  constexpr int kDrawer = 2032;
  constexpr auto kFull = "62006";
  using Put = MergeStorageManager::Put;
  if (!Object().Place().Box().Contains(engine::screen::ToLocal(Object(), pixel))) return false;
  SoundExtension::PlaySound(kDrawer);
  if (!MergeStorageManager::Instance().IsOpen()) {
    SayClosed();
    return false;
  }
  const Put put = MainBoard::Instance().PutIntoStorage(cell);
  if (put == Put::Full) Say(LocalText(kFull));
  return put == Put::Common || put == Put::Special;
}

}  // namespace game
