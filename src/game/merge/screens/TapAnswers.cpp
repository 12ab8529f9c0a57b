#include "game/merge/screens/TapAnswers.h"

#include "game/core/services/SoundExtension.h"
#include "game/merge/board/MergeGameUtility.h"
#include "game/merge/screens/MergeUI.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

using What = TapResult::What;

constexpr int kClick = 2017, kCollect = 2027, kDrawer = 2032, kChest = 2038, kNotYet = 2039;

struct Answer {
  What what;
  int sound;
  const char* text;  ///< its key; none where nothing is to be said
};
constexpr Answer kAnswers[] = {
    {What::Nothing, kClick, nullptr},     {What::Made, kClick, nullptr},      {What::RestBegins, kChest, nullptr},
    {What::StillRests, kNotYet, "50202"}, {What::NoEnergy, kNotYet, nullptr}, {What::NoCell, kNotYet, "61101"},
    {What::Collected, kCollect, nullptr}, {What::Stored, kDrawer, nullptr},   {What::StorageFull, kNotYet, "62006"},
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

void OfferEnergy(const MergeUI& screen, const MergeItemModel& cell) {
  constexpr auto kOutOfEnergy = "6000501";
  if (!UIExtension::OpenUIForm(MergeGameUtility::AddEnergyForm())) screen.ShowMessage(cell, kOutOfEnergy);
}

void ShowPayment(const engine::SceneObject& from, const TapResult& result) {
  for (const Purse& purse : kPurses) {
    if (purse.itemType != result.item->itemType) continue;
    TrailEffectUI::FlyHome(GoalOf(purse.counter), &from, Flight(purse.counter, result.amount));
  }
}

}  // namespace

void AnswerTap(const MergeUI& screen, const MergeItemModel& cell, const TapResult& result) {
  for (const Answer& answer : kAnswers) {
    if (answer.what != result.what) continue;
    SoundExtension::PlaySound(answer.sound);
    if (answer.text) screen.ShowMessage(cell, answer.text);
  }
  if (result.what == What::NoEnergy) OfferEnergy(screen, cell);
  if (result.what == What::Collected) ShowPayment(screen.SlotOf(cell), result);
}

}  // namespace game
