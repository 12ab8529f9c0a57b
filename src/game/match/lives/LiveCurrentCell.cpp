#include "game/match/lives/LiveCurrentCell.h"

#include <memory>

#include "engine/ui/layout/RequirePart.h"
#include "game/match/lives/LevelStake.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/match/lives/RefillLiveDialog.h"
#include "game/ui/UIExtension.h"

namespace game {

void LiveCurrentCell::OnCreated() {
  AmountCell::OnCreated();
  CDText->SetFormat(LiveCDManager::TimeText);
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&LiveCurrentCell::OnClickAddLive>(this));
}

void LiveCurrentCell::OnEnabled() {
  AmountCell::OnEnabled();
  EventManager::Instance().AddEventListener(EventId::LivesCountdownChanged,
                                            engine::On<&LiveCurrentCell::OnCountdown>(this));
  ShowTime();
}

void LiveCurrentCell::OnDisabled() {
  AmountCell::OnDisabled();
  EventManager::Instance().RemoveEventListener(EventId::LivesCountdownChanged,
                                               engine::On<&LiveCurrentCell::OnCountdown>(this));
}

void LiveCurrentCell::ShowTime() {
  const LiveCDManager::CDType type = LiveCDManager::Instance().CountDownType();
  const bool counts = type != LiveCDManager::CDTYPE_NONE;
  const bool free = type == LiveCDManager::CDTYPE_NO_CONSUME;
  Text().Object().SetActive(!free);
  Endless->SetActive(free);
  FullText->SetActive(!counts);
  CDText->Object().SetActive(counts);
  if (counts) {
    CDText->Follow([] { return LiveCDManager::Instance().SecondsLeft(); });
  } else {
    CDText->Stop();
  }
}

void LiveCurrentCell::OnClickAddLive() {
  const RefillLiveDialog::Data data{.source_type = RefillLiveDialog::kFromCounter,
                                    .PlayAction = LevelStake::EnterLevels};
  UIExtension::OpenUIForm<RefillLiveDialog>(std::make_shared<RefillLiveDialog::Data>(data), true);
}

}  // namespace game
