/*
 * Plays random moves on the main board and checks after each that the player owns what he should.
 * Play lets some time pass, takes stock with Now, runs a random step that books the changes it was
 * told of into that stock, and compares the result with a fresh count. At intervals it also reads
 * the save back. Random numbers are seeded and the clock moves in steps, so the choices do not
 * hang on real time.
 */
#include "board/RandomPlay.h"

#include <algorithm>

#include "board/NewItem.h"
#include "data/LoadTables.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Format.h"
#include "engine/store/Settings.h"
#include "framework/Framework.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/records/Facts.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/bar/Processing.h"
#include "game/merge/board/bar/SpeedUp.h"
#include "game/merge/board/handlers/PropItemHandler.h"
#include "game/merge/board/handlers/SelectItemHandler.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/Merging.h"
#include "game/merge/board/rules/Prices.h"
#include "game/merge/board/rules/Processors.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "support/TestOptions.h"

namespace game {
namespace {

using Cell = Board::Cell;

// The result is used as an index, so end itself must stay out of reach and end must be at least 1.
int Below(size_t end) {
  return engine::Random::Instance().Range(0, static_cast<int>(end));
}

bool IsForTools(const DRMergeItem& row) {
  return IsPropItem(row.ItemType) || row.ItemType == MergeItemType::Packer ||
         row.ItemType == MergeItemType::SelectBox || Processors::FindRecipeByInput(row.ConfigId);
}

}  // namespace

RandomPlay::RandomPlay(const std::filesystem::path& content, uint64_t seed) : app_(TestOptions(content)) {
  constexpr int kLevel = 20;
  engine::Clock::Instance().AdvanceOnlyInSteps();
  engine::Random::Instance().Seed(seed);
  framework::Framework::Instance().Join(app_);
  LoadTables(app_);
  ProxyManager::Instance().Register<MergeProxy>();
  ProxyManager::Instance().InitProxy();
  Facts::Instance().Provide("has_loaded", [] { return false; });
  engine::Log::Instance().SetFilter(engine::Log::Filter::ErrorsOnly);
  // Unlocking goes by the merge level, so it is set before UnlockSlotsAfterLevelUp is called.
  User().Model().MergeLevel = kLevel;
  forTools_ = All<DRMergeItem>(IsForTools);
  MainBoard::Instance().UnlockSlotsAfterLevelUp();
  engine::Settings::Instance().SetInt("IsOpenBubbleFunction", 1);
  ProxyManager::Get<StatusProxy>()->Model().OrderShowSave.Increase(
      engine::ToText(DRCommonConfigHelper::LuckyBubbleOpenOrder()));
  BoardHooks::Instance().NeededItems = [] { return std::vector<std::string>{"A2_07", "B2_06", "A3_05", "A2_04"}; };
}

RandomPlay::~RandomPlay() = default;

// ---- counting

void RandomPlay::Wealth::Add(const ItemRecord& item) {
  // A count alone would miss one item vanishing while another appears. The sum of the record
  // addresses notices that, as it depends on which records are there.
  ++items;
  addresses += reinterpret_cast<uintptr_t>(item.get());
}

// Needs the very record that was counted; an equal copy has another address and would leave the
// sum wrong.
void RandomPlay::Wealth::Lose(const ItemRecord& item) {
  --items;
  addresses -= reinterpret_cast<uintptr_t>(item.get());
}

// Counts the items on board cells, in the common drawer and in the special storage. An item loaded
// into a processor is left out, because the processor keeps its id and not the record.
RandomPlay::Wealth RandomPlay::Now() {
  const UserModel& user = User().Model();
  Wealth now{Power().PowerCount(), user.CoinCount, user.DiamondCount};
  const MergeModel& owned = ProxyManager::Get<MergeProxy>()->Model();
  for (const MergeItemModel& cell : owned.items) {
    if (!cell.IsEmpty()) now.Add(cell.itemStatus);
  }
  for (const ItemRecord& item : owned.storedItems) now.Add(item);
  for (const ItemRecord& item : owned.storedSpecialItems) now.Add(item);
  return now;
}

std::string RandomPlay::Differences(const Wealth& expected, const Wealth& found) {
  if (expected == found) return "";
  const auto describe = [](const Wealth& one) {
    return engine::Format("{0} items (sum {1}), {2} energy, {3} coins, {4} diamonds", one.items,
                          static_cast<int64_t>(one.addresses), one.energy, one.coins, one.diamonds);
  };
  return "expected " + describe(expected) + "; found " + describe(found);
}

// Flushes first, so that the settings hold the latest state, then compares both models as JSON
// text. A save that cannot be read counts as a difference too.
std::string RandomPlay::ReadBack() {
  DataSavingHelper::FlushAll();
  const auto saved = engine::Settings::Instance().GetObject<MergeModel>(MergeProxy::kName);
  const bool isSame = saved && engine::ToJson(*saved) == engine::ToJson(ProxyManager::Get<MergeProxy>()->Model());
  return isSame ? "" : "the save is another board";
}

// Returns an empty string if all moves agree, or else stops at the first disagreement and names
// the move's number and kind. betweenSaves must not be 0: with 100, moves 100, 200 and so on are
// followed by a read back.
std::string RandomPlay::Play(int moves, int betweenSaves) {
  // A step listed several times is drawn that much more often: Tap has 4 of the 21 entries, Sell
  // has one.
  constexpr Step kSteps[] = {&RandomPlay::Tap,        &RandomPlay::Tap,        &RandomPlay::Tap,
                             &RandomPlay::Tap,        &RandomPlay::DragToTwin, &RandomPlay::DragToTwin,
                             &RandomPlay::DragToTwin, &RandomPlay::Drag,       &RandomPlay::Sell,
                             &RandomPlay::TakeBack,   &RandomPlay::Store,      &RandomPlay::Fetch,
                             &RandomPlay::GetPresent, &RandomPlay::Serve,      &RandomPlay::Serve,
                             &RandomPlay::GetBubble,  &RandomPlay::EndBubble,  &RandomPlay::EndBubble,

                             &RandomPlay::Process,    &RandomPlay::DragTool,   &RandomPlay::DragTool};
  for (int i = 1; i <= moves; ++i) {
    PassTime();
    // Taken after PassTime, whose changes to energy and tools would otherwise be blamed on the
    // move.
    Wealth expected = Now();
    const size_t step = Below(std::size(kSteps));
    const Move move = (this->*kSteps[step])(expected);
    ++counts_[static_cast<size_t>(move)];
    std::string wrong = Differences(expected, Now());
    if (wrong.empty() && i % betweenSaves == 0) wrong = ReadBack();
    if (!wrong.empty()) return engine::Format("after move {0}, of kind {1}: {2}", i, move, wrong);
  }
  return "";
}

// ---- the moves

void RandomPlay::PassTime() {
  constexpr std::chrono::seconds kBetween(5);
  constexpr int kFewEnergy = 50, kUsualEnergy = 200, kMuchEnergy = 1000, kManyTools = 20;
  engine::Clock& clock = engine::Clock::Instance();
  clock.SetUnixMs(clock.UnixMs() + kBetween);
  PowerProxy& power = Power();
  const int energy = power.PowerCount();
  // Both limits are tested on the energy read before: 49 becomes 249 and 1001 drops to 200, so
  // play neither starves nor piles up energy.
  if (energy < kFewEnergy) power.AddPower(PowerSceneType::Recover, kUsualEnergy, false);
  if (energy > kMuchEnergy) power.CostPower(CostPowerScene::Purchase, energy - kUsualEnergy, false);
  const std::vector<ItemRecord>& tools = ProxyManager::Get<MergeProxy>()->Model().storedSpecialItems;
  if (tools.size() > kManyTools) {
    MergeStorageManager::Instance().RemoveFromSpecialStorage(ItemConfig::GetMergeItemStringId(*tools.front()), 1);
  }
}

Cell& RandomPlay::AnyCell() {
  std::vector<Cell>& cells = MainBoard::Instance().Cells();
  return cells[Below(cells.size())];
}

// Searches from a random cell and wraps round the end: with 63 cells and first = 60 it looks at
// 60, 61, 62, 0 and so on. If nothing suits, the first cell comes back although it may be blocked,
// empty or of the wrong kind, so callers have to check or let the board refuse.
Cell& RandomPlay::AnyItem(Test test) {
  std::vector<Cell>& cells = MainBoard::Instance().Cells();
  const size_t first = Below(cells.size());
  for (size_t i = 0; i < cells.size(); ++i) {
    Cell& cell = cells[(first + i) % cells.size()];
    if (!cell.blocked && !cell.IsEmpty() && test(*cell.itemStatus)) return cell;
  }
  return cells[first];
}

RandomPlay::Move RandomPlay::Tap(Wealth& expected) {
  Cell& cell = AnyItem([](const MergeItemStatusModel& item) {
    return ItemRules::IsBox(item) || IsCurrencyItem(item.itemType) || IsPropItem(item.itemType) ||
           MergeStorageManager::Instance().IsSpecialItem(item);
  });
  const ItemRecord tapped = cell.itemStatus;
  const TapResult result = MainBoard::Instance().Tap(cell);
  expected.energy -= result.energy;
  if (result.what == TapResult::What::Made) {
    expected.Add(result.item);
    if (result.bursts) expected.Lose(tapped);
    return Move::Made;
  }
  if (result.what == TapResult::What::Stored) return Move::Stored;
  if (result.what != TapResult::What::Collected) return Agree(result, expected);
  expected.Lose(tapped);
  // A reference picks the sum to raise: coins for cash, diamonds for gems and energy for whatever
  // else was collected.
  int& paid = tapped->itemType == MergeItemType::Cash  ? expected.coins
              : tapped->itemType == MergeItemType::Gem ? expected.diamonds
                                                       : expected.energy;
  paid += result.amount;
  return Move::Collected;
}

// Copies both records before the board changes the cells, then books the outcome. A move or swap
// changes places but not belongings, and an outcome not named in the checks is booked as a merge:
// two items go and one comes, with perhaps an extra one.
RandomPlay::Move RandomPlay::Drop(Cell& from, Cell& to, Wealth& expected) {
  const ItemRecord dragged = from.itemStatus, target = to.itemStatus;
  const DropResult result = MainBoard::Instance().Drop(from, to);
  using What = DropResult::What;
  if (result.what == What::Back || result.what == What::TooSmall || result.what == What::NoCooldown) {
    return Move::Refused;
  }
  if (result.what == What::Moved || result.what == What::Swapped) return Move::Moved;
  if (result.what == What::Loaded || result.what == What::Accelerated) {
    expected.Lose(dragged);
    return result.what == What::Accelerated ? Move::Accelerated : Move::Loaded;
  }
  if (result.what == What::Cut) {
    expected.Lose(dragged);
    expected.Lose(target);
    for (const Cell* piece : result.pieces) expected.Add(piece->itemStatus);
    return Move::Cut;
  }
  expected.Lose(dragged);
  expected.Lose(target);
  expected.Add(result.merged);
  if (result.extra) expected.Add(result.extra->itemStatus);
  return Move::Merged;
}

RandomPlay::Move RandomPlay::Drag(Wealth& expected) {
  Cell &from = AnyItem(), &to = AnyCell();
  return Drop(from, to, expected);
}

RandomPlay::Move RandomPlay::DragToTwin(Wealth& expected) {
  Cell& from = AnyItem();
  for (Cell& to : MainBoard::Instance().Cells()) {
    if (&to != &from && Merging::CanMerge(*from.itemStatus, *to.itemStatus)) return Drop(from, to, expected);
  }
  return Move::Refused;
}

// Answers the question that a tap may raise, by using the item up or by choosing from its offer.
// Other results end as Refused and change nothing here.
RandomPlay::Move RandomPlay::Agree(const TapResult& question, Wealth& expected) {
  MainBoard& board = MainBoard::Instance();
  if (question.what == TapResult::What::NeedsConfirmation) {
    if (!HandleUsePropInfinitePower(board, question.item)) return Move::Refused;
    expected.Lose(question.item);
    return Move::Used;
  }
  if (question.what != TapResult::What::Offers) return Move::Refused;
  if (Below(2) == 0) RefreshOffer(board, *question.item);
  const std::vector<std::string>& offer = question.item->selectItems;
  const DRMergeItem* choice = ItemConfig::GetMergeItem(offer[Below(offer.size())]);
  expected.Lose(question.item);
  expected.Add(ChooseItem(board, question.item, *choice).item);
  return Move::Chosen;
}

// On average half the calls start the processor, a quarter try to skip its waiting time for
// diamonds and a quarter cancel it. Starting and skipping report Refused even when they work,
// since no item changes hands.
RandomPlay::Move RandomPlay::Process(Wealth& expected) {
  MainBoard& board = MainBoard::Instance();
  Cell& cell = AnyItem([](const MergeItemStatusModel& item) { return item.itemType == MergeItemType::Packer; });
  MergeItemStatusModel& processor = *cell.itemStatus;
  if (Below(2) == 0) {
    StartProcessing(board, processor);
    return Move::Refused;
  }
  if (Below(2) == 0) {
    const int price = SkipPrice(processor);
    // The price is read before skipping, and comparing it with the diamonds comes first, so that a
    // skip the player can't pay is not even tried.
    if (price <= expected.diamonds && SkipProcessing(board, processor)) expected.diamonds -= price;
    return Move::Refused;
  }
  const TapResult result = CancelProcessing(board, cell);
  if (result.what != TapResult::What::Made) return Move::Refused;
  expected.Add(result.item);
  return Move::GivenBack;
}

RandomPlay::Move RandomPlay::DragTool(Wealth& expected) {
  Cell& from = AnyItem([](const MergeItemStatusModel& item) { return IsForTools(*ItemConfig::GetMergeItem(item)); });
  const MergeItemStatusModel& tool = *from.itemStatus;
  std::vector<Cell>& cells = MainBoard::Instance().Cells();
  const size_t first = Below(cells.size());
  for (size_t i = 0; i < cells.size(); ++i) {
    Cell& to = cells[(first + i) % cells.size()];
    const MergeItemStatusModel& target = *to.itemStatus;
    const bool isEmptyProcessor = Processors::GetProcessorState(target) == Processors::ProcessorState::empty;
    const bool wantsCooldown = tool.itemType == MergeItemType::Accelerator;
    // An accelerator wants a target that is cooling down, the other props one that is not, and
    // what is no prop wants an empty processor.
    const bool suits =
        IsPropItem(tool.itemType) ? Cooldowns::IsItemCoolingDownRuntime(target) == wantsCooldown : isEmptyProcessor;
    if (&to != &from && !to.blocked && !to.IsEmpty() && suits) return Drop(from, to, expected);
  }
  return Move::Refused;
}

RandomPlay::Move RandomPlay::Sell(Wealth& expected) {
  std::optional<SoldItem> sold = SellItem(MainBoard::Instance(), AnyItem());
  if (!sold) return Move::Refused;
  expected.Lose(sold->item);
  expected.coins += sold->price;
  // Only the latest sale is kept, so an earlier one can no longer be taken back.
  sold_ = std::move(sold);
  return Move::Sold;
}

RandomPlay::Move RandomPlay::TakeBack(Wealth& expected) {
  // RevertSell gets sold_ itself and may change it, so the price is saved in a copy first.
  const std::optional<SoldItem> offer = sold_;
  const Board::Cell* cell = RevertSell(MainBoard::Instance(), sold_);
  if (!cell) return Move::Refused;
  expected.Add(cell->itemStatus);
  // Coins spent since the sale are not owed: a price of 30 against 20 coins leaves 0.
  expected.coins = std::max(expected.coins - offer->price, 0);
  return Move::TakenBack;
}

RandomPlay::Move RandomPlay::Store(Wealth&) {
  using Put = MergeStorageManager::Put;
  const Put put = MainBoard::Instance().PutIntoStorage(AnyItem());
  return put == Put::Common || put == Put::Special ? Move::Stored : Move::Refused;
}

RandomPlay::Move RandomPlay::Fetch(Wealth&) {
  const std::vector<ItemRecord>& stored = MergeStorageManager::Instance().GetAllCommonStorage();
  if (stored.empty()) return Move::Refused;
  return MainBoard::Instance().TakeFromStorage(stored[Below(stored.size())]) ? Move::Fetched : Move::Refused;
}

RandomPlay::Move RandomPlay::GetPresent(Wealth& expected) {
  const auto& rows = Below(2) == 0 ? forTools_ : All<DRMergeItem>();
  const ItemRecord item = New(*rows[Below(rows.size())]);
  if (!MainBoard::Instance().Place(item)) return Move::Refused;
  expected.Add(item);
  return Move::Given;
}

RandomPlay::Move RandomPlay::GetBubble(Wealth& expected) {
  const auto& rows = All<DRMergeItem>();
  const DRMergeItem& row = *rows[Below(rows.size())];
  MergeBubbleConfig bubble;
  bubble.id = row.ConfigId;
  bubble.cd = 60;
  bubble.IPUExpGroup = ABTestHelper::Exp2;
  const std::vector<Cell*> places = MainBoard::Instance().AddSkyBubbles({bubble});
  if (places.empty()) return Move::Refused;
  expected.Add(places[0]->itemStatus);
  return Move::Floated;
}

RandomPlay::Move RandomPlay::EndBubble(Wealth& expected) {
  MainBoard& board = MainBoard::Instance();
  Cell& cell = AnyItem([](const MergeItemStatusModel& item) { return item.itemBubble; });
  const ItemRecord bubble = cell.itemStatus;
  // AnyItem returns an arbitrary cell if there is no bubble, so the flag is checked again.
  if (!bubble->itemBubble) return Move::Refused;
  const int price = Prices::GetRealDiamondPrice(*bubble);
  if (price <= expected.diamonds && Below(2) == 0) {
    expected.diamonds -= price;
    return SpeedUpForDiamonds(board, bubble) ? Move::Freed : Move::Refused;
  }
  // With enough diamonds about half the bubbles are bought; of the rest, two in three open by ad
  // and one in three runs out of time.
  if (Below(3) > 0) {
    SpeedUpForAd(board, bubble);
    return Move::Freed;
  }
  Bubbles::CreateEnergyOrCoinAfterBubbleCD(board, cell, Cooldowns::CDEnd::TimeOver);
  expected.Lose(bubble);
  if (!cell.IsEmpty()) expected.Add(cell.itemStatus);
  return Move::Burst;
}

RandomPlay::Move RandomPlay::Serve(Wealth& expected) {
  constexpr int kEnoughRoom = 12;
  MergeProxy& board = *ProxyManager::Get<MergeProxy>();
  const ItemRecord wanted = AnyItem().itemStatus;
  // With more than 12 empty cells nothing is handed in, so serving does not clear a board that has
  // plenty of room.
  if (board.GetEmptySlot() > kEnoughRoom || wanted->IsEmpty()) return Move::Refused;
  // The removal goes by id and may take another item than wanted, so the callback says which
  // record went.
  board.RemoveItem(ItemConfig::GetMergeItemStringId(*wanted), 1, [&](const ItemRecord& item) { expected.Lose(item); });
  return Move::HandedIn;
}

}  // namespace game
