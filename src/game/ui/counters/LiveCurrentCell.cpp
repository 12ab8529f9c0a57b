#include "game/ui/counters/LiveCurrentCell.h"

#include "engine/base/text/Format.h"
#include "engine/ui/layout/OwnPart.h"
#include "game/match/LiveCDManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

/// Hours count as minutes.
std::string TimeText(int64_t seconds) {
  constexpr int kMinute = 60;
  return engine::Format("{0:00}:{1:00}", seconds / kMinute, seconds % kMinute);
}

}  // namespace

void LiveCurrentCell::OnCreated() {
  AmountCell::OnCreated();
  CDText->SetFormat(TimeText);
  UIExtension::AddClickListener(engine::OwnPart<engine::Button>(Object()),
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
  const LiveCDManager::CDType type = LiveCDManager::Type();
  const bool counts = type != LiveCDManager::CDTYPE_NONE;
  Text().Object().SetActive(type != LiveCDManager::CDTYPE_NO_CONSUME);
  FullText->SetActive(!counts);
  CDText->Object().SetActive(counts);
  if (counts) {
    CDText->Follow(LiveCDManager::SecondsLeft, [this] { ShowTime(); });
  } else {
    CDText->Stop();
  }
}

void LiveCurrentCell::OnClickAddLive() {
  UIExtension::OpenUIForm(UIFormType::RefillLiveDialog, {}, true);
}

}  // namespace game
