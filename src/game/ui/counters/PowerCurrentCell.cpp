#include "game/ui/counters/PowerCurrentCell.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/PlayerHooks.h"
#include "game/player/energy/PowerProxy.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

constexpr float kFadeSeconds = 0.5f;

std::string TimeText(int64_t seconds) {
  return seconds < TimeUtils::HourSeconds ? TimeUtils::SecondToHourMinSec(seconds)
                                          : TimeUtils::FormatActivityTime(seconds);
}

}  // namespace

void PowerCurrentCell::OnCreated() {
  AmountCell::OnCreated();
  EnergyCDText->SetFormat(TimeText);
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&PowerCurrentCell::OnClickAddEnergy>(this));
}

void PowerCurrentCell::OnEnabled() {
  lastAmount_.reset();
  EventManager::Instance().AddEventListener(EventId::EnergyRecoveryTick, engine::On<&PowerCurrentCell::OnTick>(this));
  AmountCell::OnEnabled();
}

void PowerCurrentCell::OnDisabled() {
  AmountCell::OnDisabled();
  EventManager::Instance().RemoveEventListener(EventId::EnergyRecoveryTick,
                                               engine::On<&PowerCurrentCell::OnTick>(this));
}

void PowerCurrentCell::Refresh() {
  const bool changed = lastAmount_ && *lastAmount_ != Amount(), free = Power().IsInInfinitePowerStatus();
  lastAmount_ = Amount();
  showingCount_.Stop();
  ShowFree(free);
  if (!free || !changed) AmountCell::Refresh();
  if (!free) return ShowTimeToNext(Power().SecondsToNext());
  if (changed) showingCount_ = Start(ShowCountBriefly());
  FreeText->Object().Place().SetScale(0);
  engine::Tween(FreeText->Object()).Scale(1, kFadeSeconds).Ease(engine::Ease::OutBack);
  EnergyCDBg->SetActive(true);
  EnergyCDText->Follow([] { return Power().GetInfinitePowerLeftTime(); }, [this] { Refresh(); });
}

void PowerCurrentCell::ShowFree(bool free) {
  engine::Tweens::Kill(Text());
  engine::Tweens::Kill(*FreeText);
  Text().SetAlpha(free ? 0 : 1);
  FreeText->SetAlpha(free ? 1 : 0);
}

engine::Routine PowerCurrentCell::ShowCountBriefly() {
  constexpr float kOldCountSeconds = 0.25f, kNewCountSeconds = 0.75f;
  engine::Tween(Text()).Alpha(1, kFadeSeconds);
  engine::Tween(*FreeText).Alpha(0, kFadeSeconds);
  co_await engine::Seconds(kOldCountSeconds);
  AmountCell::Refresh();
  co_await engine::Seconds(kNewCountSeconds);
  engine::Tween(Text()).Alpha(0, kFadeSeconds);
  engine::Tween(*FreeText).Alpha(1, kFadeSeconds);
}

void PowerCurrentCell::OnTick(engine::Args& args) {
  if (!Power().IsInInfinitePowerStatus()) ShowTimeToNext(args.Get<int64_t>(0));
}

void PowerCurrentCell::ShowTimeToNext(std::optional<int64_t> seconds) {
  EnergyCDBg->SetActive(seconds.has_value());
  EnergyCDText->Stop();
  if (seconds) engine::RequirePart<engine::Label>(EnergyCDText->Object()).SetText(TimeText(*seconds));
}

void PowerCurrentCell::OnClickAddEnergy() {
  RemoveHightlight(true);
  PlayerHooks::Instance().OpenStore(StoreButton::Energy);
}

}  // namespace game
