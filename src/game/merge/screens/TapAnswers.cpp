#include "game/merge/screens/TapAnswers.h"

#include <algorithm>
#include <iterator>

#include "engine/anim/Motions.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/handlers/PropItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemReports.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/merge/screens/MergeUI.h"
#include "game/merge/screens/tips/RareDrop.h"
#include "game/merge/tools/PieceSelectorDialog.h"
#include "game/shop/refill/ShowAddEnergyDialog.h"
#include "game/ui/dialogs/ItemUseConfirmDialog.h"
#include "game/ui/flights/FrontParticles.h"
#include "game/ui/flights/TrailEffectUI.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {
namespace {

using Cell = Board::Cell;

void ShowGift(MergeUI& screen, const Cell& box, const TapResult& result) {
  screen.Vibrate();
  ShowMade(screen, *screen.GetMergeItemInSlot(box), result);
}

void OfferEnergy(MergeUI&, const Cell& box, const TapResult&) {
  ShowAddEnergyDialog(StoreSource::AddEnergy, ItemConfig::GetMergeItemStringId(*box.itemStatus));
  TLog::StoreImpression(StoreSource::AddEnergy);
}

void NotifyBoardFull(MergeUI& screen, const Cell&, const TapResult&) {
  if (!screen.TheBoard().ServesGuests()) return BoardHooks::Instance().GuideMayContinue();
  screen.ShowBoardIsFull();
  screen.Vibrate();
  BoardHooks::Instance().BoardIsFull();
}

struct Currency {
  int itemType;
  Counter counter;
  int shakes;  // of the counter's icon, by each piece that arrives
};
constexpr Currency kCurrencies[] = {
    {MergeItemType::Cash, Counter::Coins, 1},
    {MergeItemType::Energy, Counter::Energy, 1},
    {MergeItemType::Gem, Counter::Diamonds, 2},
};

void ShowPayment(MergeUI& screen, const Cell& cell, const TapResult& result) {
  for (const Currency& currency : kCurrencies) {
    if (currency.itemType != result.item->itemType) continue;
    TrailEffectUI::FlyReward(GoalOf(currency.counter), &screen.SlotOf(cell), Flight(currency.counter, result.amount),
                             MergeItemAnimation::kOneByOne, {.shakesEach = currency.shakes});
  }
}

void PutAway(MergeUI& screen, const Cell& cell, const TapResult&) {
  if (!screen.Drawer) return;
  screen.RemoveAndFlyMergeItem(cell, *screen.Drawer, [drawer = screen.Drawer] {
    SoundExtension::PlaySound(BoardSounds::Store);
    if (!drawer) return;
    engine::Motions::Play(*drawer, "counterBump");
    CommonRewardTip::Show(*drawer, LocalText(MergeStorageManager::kToolWaitsAtHome));
  });
}

void FeedWith(MergeUI& screen, const Cell& food, const TapResult&) {
  if (!screen.Mouth) return screen.Eaten();
  screen.RemoveAndFlyMergeItem(food, *screen.Mouth, [screen = engine::Ref<MergeUI>(screen)] {
    if (screen) screen->Eaten();
  });
}

// The energy begins when the item's light arrives at the counter. Nothing is lost if the game ends before.
void OnUsePropInfinitePower(MergeUI& screen, const ItemRecord& item) {
  const Cell* cell = screen.TheBoard().FindMergeSlot(item);
  MergeItem* prop = cell ? screen.GetMergeItemInSlot(*cell) : nullptr;
  const LandingPlace* counter = LandingPlace::Find(Goal::Energy);
  if (!prop || !counter || !prop->FadeOut()) return;
  ItemReports::ReportCost(*item, TLog::ChessUseScene::OnUse);
  FrontParticles::PlayFlyLightParticle(prop->Object().Place().World(), counter->Object().Place().World(),
                                       [screen = engine::Ref<MergeUI>(screen), item] {
                                         if (screen) HandleUsePropInfinitePower(screen->TheBoard(), item);
                                       });
}

void ConfirmUsePropInfinitePower(MergeUI& screen, const Cell&, const TapResult& result) {
  const auto use = [screen = engine::Ref<MergeUI>(screen), item = result.item] {
    if (screen) OnUsePropInfinitePower(*screen, item);
  };
  ItemUseConfirmDialog::OpenConfirmDialog(result.item->itemType, use);
}

void OfferPieces(MergeUI&, const Cell&, const TapResult& result) {
  PieceSelectorDialog::Open(result.item);
}

using What = TapResult::What;

constexpr int kNoSound = 0;

struct Answer {
  What what;
  int sound;                   // silent if what appears makes its own sound
  const char* text = nullptr;  // text key, or nullptr
  void (*act)(MergeUI& screen, const Cell& cell, const TapResult& result) = nullptr;
};
constexpr Answer kTapAnswers[] = {
    {What::Nothing, BoardSounds::Pick},
    {What::Made, kNoSound, nullptr, ShowGift},
    {What::CooldownStarted, BoardSounds::Start},
    {What::CoolingDown, BoardSounds::NotYet, "30006"},
    {What::NoEnergy, BoardSounds::NotYet, nullptr, OfferEnergy},
    {What::NoCell, BoardSounds::NotYet, nullptr, NotifyBoardFull},
    {What::Collected, BoardSounds::Collect, nullptr, ShowPayment},
    {What::Stored, BoardSounds::Pick, nullptr, PutAway},
    {What::Fed, BoardSounds::Collect, nullptr, FeedWith},
    {What::NeedsConfirmation, BoardSounds::Pick, nullptr, ConfirmUsePropInfinitePower},
    {What::Offers, BoardSounds::Pick, nullptr, OfferPieces},
};

}  // namespace

void AnswerTap(MergeUI& screen, const Cell& cell, const TapResult& result) {
  const Answer& answer = *std::find_if(std::begin(kTapAnswers), std::end(kTapAnswers),
                                       [&](const Answer& one) { return one.what == result.what; });
  if (answer.sound != kNoSound) SoundExtension::PlaySound(answer.sound);
  if (answer.text) screen.ShowMessage(cell, answer.text);
  if (answer.act) answer.act(screen, cell, result);
}

void ShowMade(MergeUI& screen, const MergeItem& box, const TapResult& made) {
  constexpr float kTipDelay = 0.6f;
  const Cell& from = box.CurrentSlot();
  const float seconds = screen.ShowNewItem(from, *made.cell);
  const char* text = made.isDrawn ? RareDropText(*box.Record(), *made.item, made.isInOrder) : nullptr;
  if (text) screen.ShowNews(*made.cell, LocalText(text), seconds * kTipDelay);
  for (const std::string& configId : made.drops) screen.Dropped(configId, screen.SlotOf(from));
  if (!made.bursts) return;
  SoundExtension::PlaySound(BoardSounds::Burst);
  screen.PlayEffect(screen.SlotOf(from), "BoxExplode");
}

}  // namespace game
