#include "game/merge/screens/TapAnswers.h"

#include "game/analytics/events/StoreEvents.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/handlers/PropItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/screens/MergeUI.h"
#include "game/merge/tools/PieceSelectorDialog.h"
#include "game/shop/refill/ShowAddEnergyDialog.h"
#include "game/ui/dialogs/ItemUseConfirmDialog.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

using What = TapResult::What;

constexpr int kNoSound = 0, kTick = 2073, kCollect = 2027, kChest = 2038, kNotYet = 2039;

struct Answer {
  What what;
  int sound;         ///< silent where what comes is heard itself
  const char* text;  ///< its key; none where nothing is to be said
};
constexpr Answer kTapAnswers[] = {
    {What::Nothing, kTick, nullptr},      {What::Made, kNoSound, nullptr},    {What::RestBegins, kChest, nullptr},
    {What::StillRests, kNotYet, "30006"}, {What::NoEnergy, kNotYet, nullptr}, {What::NoCell, kNotYet, "61101"},
    {What::Collected, kCollect, nullptr}, {What::Stored, kTick, nullptr},     {What::Fed, kCollect, nullptr},
    {What::AsksFirst, kTick, nullptr},    {What::Used, kCollect, nullptr},    {What::Offers, kTick, nullptr},
};

struct Purse {
  int itemType;
  Counter counter;
};
constexpr Purse kPurses[] = {
    {MergeItemType::Cash, Counter::Coins},
    {MergeItemType::Energy, Counter::Energy},
    {MergeItemType::Gem, Counter::Diamonds},
};

void OfferEnergy(const MergeItemModel& box) {
  ShowAddEnergyDialog(StoreSource::AddEnergy, ItemConfig::ConfigIdOf(*box.itemStatus));
  TLog::StoreImpression(StoreSource::AddEnergy);
}

void ShowPayment(const engine::SceneObject& from, const TapResult& result) {
  for (const Purse& purse : kPurses) {
    if (purse.itemType != result.item->itemType) continue;
    TrailEffectUI::FlyHome(GoalOf(purse.counter), &from, Flight(purse.counter, result.amount));
  }
}

/// Energy for a while is no number that a counter could add up: some sparks fly there all the same.
void ShowFreeTaps(const engine::SceneObject& from) {
  TrailEffectUI::FlyHome(Goal::Energy, &from, Flight());
}

/// The thing works at once and is gone.
void AskFirst(const MergeUI& screen, const ItemRecord& item) {
  const auto use = [screen = engine::Ref<const MergeUI>(screen), item] {
    const TapResult used = screen ? UseInfinitePower(screen->TheBoard(), item) : TapResult();
    if (used.cell) AnswerTap(*screen, *used.cell, used);
  };
  ItemUseConfirmDialog::OpenConfirmDialog(item->itemType, use);
}

}  // namespace

void AnswerTap(const MergeUI& screen, const MergeItemModel& cell, const TapResult& result) {
  for (const Answer& answer : kTapAnswers) {
    if (answer.what != result.what) continue;
    if (answer.sound != kNoSound) SoundExtension::PlaySound(answer.sound);
    if (answer.text) screen.ShowMessage(cell, answer.text);
  }
  if (result.what == What::NoEnergy) OfferEnergy(cell);
  if (result.what == What::Collected) ShowPayment(screen.SlotOf(cell), result);
  if (result.what == What::AsksFirst) AskFirst(screen, result.item);
  if (result.what == What::Used) ShowFreeTaps(screen.SlotOf(cell));
  if (result.what == What::Offers) PieceSelectorDialog::Open(result.item);
}

}  // namespace game
