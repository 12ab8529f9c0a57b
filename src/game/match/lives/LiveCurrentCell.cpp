#include "game/match/lives/LiveCurrentCell.h"

#include <memory>
#include <utility>

#include "engine/ui/layout/RequirePart.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/match/lives/RefillLiveDialog.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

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
  if (UIExtension::HasUIForm(UIFormType::RefillLiveDialog)) return;  // it shows this counter above itself
  auto data = std::make_shared<RefillLiveDialog::Data>();
  if (const HomePage* page = HomePage::Find()) data->source_type = page->TabBarSelectIndex();
  UIExtension::OpenUIForm<RefillLiveDialog>(std::move(data), true);
}

}  // namespace game
