/*
 * Shows the rewards of a purchase, a congratulation, a daily bonus or a letter, and plays their
 * flight when the player collects them. Open puts the data in the queue of dialogs;
 * BeforeScaleAnimation takes it out again and fills either the single cell for letters or up to
 * three rows. Each filled cell remembers its reward, which is how FlyRewards later finds the cells
 * to start from. The reward table ties a server name to a picture, an amount and a row, and
 * rewards with other names are left out of the rows.
 */
#include "game/shop/thanks/PurchaseSuccessDialogExp.h"

#include <algorithm>
#include <iterator>
#include <memory>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/base/text/Format.h"
#include "engine/ui/Group.h"
#include "engine/ui/arrange/Layout.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/services/EventManager.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/EffectMoveManager.h"

namespace game {
namespace {

// A reward by its name on the server, and the row in which it is shown.
struct KnownReward {
  const char* type;
  PurchaseSuccessItemType item;
  const char* count;  // nullptr for timed rewards, which show how long they last
  int row;
};
// Names must match exactly, including case. {0} is replaced by the number of the reward, so 120
// diamonds read "+120" and two bombs "x2", while the text for extra moves is the same for every
// number. The last value is an index into the three rows of RefreshRewardRows and must stay
// between 0 and 2.
constexpr KnownReward kRewards[] = {
    {"diamond", PurchaseSuccessItemType::Diamonds, "+{0}", 0},
    {"coin", PurchaseSuccessItemType::Coins, "+{0}", 0},
    {"step", PurchaseSuccessItemType::MoreSteps, "5 Moves", 0},
    {"energy", PurchaseSuccessItemType::FreeLives, nullptr, 0},
    {"limit_Step5", PurchaseSuccessItemType::TimedSteps, nullptr, 0},
    {"Bomb", PurchaseSuccessItemType::Bomb, "x{0}", 1},
    {"Switch", PurchaseSuccessItemType::Switch, "x{0}", 1},
    {"MagicWand", PurchaseSuccessItemType::MagicWand, "x{0}", 1},
    {"Lollipop", PurchaseSuccessItemType::Lollipop, "x{0}", 1},
    {"ColorBomb", PurchaseSuccessItemType::ColorBomb, "x{0}", 1},
    {"BoardRoundBomb", PurchaseSuccessItemType::TimedBomb, nullptr, 2},
    {"BoardColorBomb", PurchaseSuccessItemType::TimedColorBomb, nullptr, 2},
    {"BoardHorizontalBomb", PurchaseSuccessItemType::TimedLollipop, nullptr, 2},
};

// Returns nullptr if this page doesn't know the reward.
const KnownReward* RewardOf(const IAPRewardsItem& reward) {
  const auto* kind = std::find_if(std::begin(kRewards), std::end(kRewards),
                                  [&](const KnownReward& one) { return one.type == reward.type; });
  if (kind == std::end(kRewards)) return nullptr;
  // A reward counts only if it carries the kind of amount that its cell would show: a number where
  // the table has a text, a duration where it has nullptr. Extra moves pass without either,
  // because their text is fixed.
  const bool given = kind->item == PurchaseSuccessItemType::MoreSteps ||
                     (kind->count ? reward.HasCountReward() : reward.HasTimeReward());
  return given ? kind : nullptr;
}

// Boosters arrive one after the other. Extra moves don't fly.
constexpr std::pair<PurchaseSuccessItemType, float> kBoosterSeconds[] = {
    {PurchaseSuccessItemType::TimedColorBomb, 0.6f}, {PurchaseSuccessItemType::TimedBomb, 0.63f},
    {PurchaseSuccessItemType::TimedLollipop, 0.66f}, {PurchaseSuccessItemType::MagicWand, 0.69f},
    {PurchaseSuccessItemType::ColorBomb, 0.72f},     {PurchaseSuccessItemType::Switch, 0.75f},
    {PurchaseSuccessItemType::Bomb, 0.78f},          {PurchaseSuccessItemType::Lollipop, 0.81f}};

// Each pair is the side of the square cell, then the size of its letters. CellSize chooses among
// the first three, and the last is for the single cell of a letter.
constexpr PurchaseSuccessCellExp::Size kOfRows{54, 15}, kOfOneRow{100, 20}, kAlone{140, 23}, kOfLetter{120, 24};
// "1h30min" is longer than a cell in some languages, so it may shrink further than other amounts.
constexpr float kSmallestLetters = 10;

}  // namespace

// The reward is kept for FindCell. Both sizes are set on every call, since the same cell may be
// filled again for a page with another number of rewards.
void PurchaseSuccessCellExp::RefreshUI(PurchaseSuccessItemType item, const std::string& count, Size size) {
  item_ = item;
  Object().Place().SetSize({size.side, size.side});
  Iv->SetSprite(PictureOf(item));
  Txt->SetText(count);
  Txt->SetSize(size.letters);
  Txt->SetSmallestSize(kSmallestLetters);
}

void PurchaseSuccessDialogExp::Open(Data data) {
  // The data has to outlive this call, as the dialog may open much later, so it is moved to the
  // heap and shared with the queue.
  FormQueue::Instance().OpenInTurn(UIFormType::PurchaseSuccessDialogExp, std::make_shared<Data>(std::move(data)));
}

// Fills all three rows: "+120" and 90 minutes of lives in the first, "x2" and "x1" in the second,
// a timed bomb of 30 minutes in the third. The value holds the same type as in Open, which
// BeforeScaleAnimation relies on.
engine::Value PurchaseSuccessDialogExp::Sample() {
  const auto data = std::make_shared<Data>();
  data->model.rewards = {{.type = "diamond", .num = 120, .way = "count"},
                         {.type = "energy", .way = "time", .duration = 5400},
                         {.type = "Bomb", .num = 2, .way = "count"},
                         {.type = "ColorBomb", .num = 1, .way = "count"},
                         {.type = "BoardRoundBomb", .way = "time", .duration = 1800}};
  return data;
}

void PurchaseSuccessDialogExp::BeforeScaleAnimation(const engine::Value& userData) {
  data_ = userData.Object<Data>();
  // Without data the page opens as a plain purchase with no rewards, and all rows are hidden. The
  // other methods use data_ without a check, so it must be set here.
  if (!data_) data_ = std::make_shared<Data>();
  // Undoes what PlayCollectAnimation leaves behind, a transparent background and a hidden panel,
  // in case the same dialog object is shown again.
  Bg->GetOrAdd<engine::Group>().SetAlpha(1);
  Panel_->SetActive(true);
  const bool isLetter = data_->PurchaseType == EmailReward;
  ItemCell120->Object().SetActive(isLetter);
  EffectLight->SetActive(isLetter);
  VerticalContent->SetActive(!isLetter);
  ShowTitle(data_->PurchaseType);
  if (isLetter) return RefreshEmailReward(data_->model);
  // The daily bonus has its own list in the model. Purchases and congratulations share the other
  // one.
  RefreshRewardRows(data_->PurchaseType == DailyBonus ? data_->model.daily_rewards : data_->model.rewards);
}

void PurchaseSuccessDialogExp::ShowTitle(PurchaseType type) {
  // The order must follow the values of PurchaseType, because the index is compared with the type:
  // a daily bonus is 2 and shows the third title.
  engine::SceneObject* titles[] = {PurchsaeImage.Get(), ContragulationImage.Get(), DialyBonusImage.Get(),
                                   EmailImage.Get()};
  for (int i = 0; i < std::ssize(titles); ++i) titles[i]->SetActive(i == type);
  VipTips->SetActive(type == Congratulation || type == DailyBonus);
}

void PurchaseSuccessDialogExp::RefreshEmailReward(const IAPDataItemModel& model) {
  // A letter shows one cell at most, for its first timed reward, drawn as free lives. If it has
  // none, the cell that BeforeScaleAnimation has just switched on is hidden again.
  const auto lives = std::find_if(model.rewards.begin(), model.rewards.end(),
                                  [](const IAPRewardsItem& reward) { return reward.HasTimeReward(); });
  ItemCell120->Object().SetActive(lives != model.rewards.end());
  if (lives != model.rewards.end()) {
    ItemCell120->RefreshUI(PurchaseSuccessItemType::FreeLives, lives->DurationTxt(), kOfLetter);
  }
}

void PurchaseSuccessDialogExp::RefreshRewardRows(const std::vector<IAPRewardsItem>& rewards) {
  Row rows[3];
  for (const IAPRewardsItem& reward : rewards) {
    const KnownReward* kind = RewardOf(reward);
    if (!kind) continue;
    const std::string count = kind->count ? engine::Format(kind->count, reward.num) : reward.DurationTxt();
    rows[kind->row].push_back({kind->item, count});
  }
  // The size depends on all three rows together, so it can only be chosen once every reward is
  // sorted in. All cells of the page then share it.
  const PurchaseSuccessCellExp::Size size = CellSize(rows);
  engine::SceneObject* places[] = {FirstRow.Get(), SecondRow.Get(), ThirdRow.Get()};
  for (int i = 0; i < std::ssize(places); ++i) FillRow(*places[i], rows[i], size);
  // Comes last, as the rows have only now been shown or hidden and given their heights.
  engine::Layout::Instance().RebuildNow(*VerticalContent);
}

PurchaseSuccessCellExp::Size PurchaseSuccessDialogExp::CellSize(const Row (&rows)[3]) {
  constexpr size_t kMostInOneRow = 3;
  // A second or third row, or more than three rewards in the first, needs the smallest cells.
  // Otherwise two or three rewards get a side of 100 and a single one gets 140. Four rewards in
  // the first row alone therefore get 54.
  if (!rows[1].empty() || !rows[2].empty() || rows[0].size() > kMostInOneRow) return kOfRows;
  return rows[0].size() > 1 ? kOfOneRow : kAlone;
}

void PurchaseSuccessDialogExp::FillRow(engine::SceneObject& row, const Row& goods, PurchaseSuccessCellExp::Size size) {
  row.SetActive(!goods.empty());
  row.Place().SetHeight(size.side);
  UIExtension::ResumeChildren(static_cast<int>(goods.size()), ItemCell->Object(), row,
                              [&](int i, engine::SceneObject& cell) {
                                // The index stays below goods.size(), which is the number of cells
                                // asked for above.
                                cell.Get<PurchaseSuccessCellExp>()->RefreshUI(goods[i].item, goods[i].count, size);
                              });
}

// ---- collecting

void PurchaseSuccessDialogExp::OnGetClick() {
  if (TryClaim()) Start(PlayCollectAnimation());
}

engine::Routine PurchaseSuccessDialogExp::PlayCollectAnimation() {
  constexpr float kFadeSeconds = 0.3f, kFlightSeconds = 1.2f;
  // The group is there because BeforeScaleAnimation has added it if it was missing.
  engine::Tween(engine::RequirePart<engine::Group>(*Bg)).Alpha(0, kFadeSeconds);
  // Must come before the panel is hidden, since the flights start from cells below Panel_.
  FlyRewards();
  Panel_->SetActive(false);
  // The wait outlasts the latest booster, which has 0.81 seconds, so the dialog stays open until
  // the flights are over.
  co_await engine::Seconds(kFlightSeconds);
  Close();
  if (data_->CloseAction) data_->CloseAction();
}

const engine::SceneObject* PurchaseSuccessDialogExp::FindCell(PurchaseSuccessItemType item) const {
  for (const PurchaseSuccessCellExp* cell : Panel_->GetBelow<PurchaseSuccessCellExp>()) {
    // With hasEffect off, no cell is ever found, so every reward is treated as if it were not on
    // the page. The first matching cell wins if a reward is listed twice.
    if (data_->hasEffect && cell->Item() == item) return &cell->Object();
  }
  return nullptr;
}

void PurchaseSuccessDialogExp::FlyRewards() {
  constexpr float kSecondsOfLives = 0.7f;
  // The event is captured by value, because the returned function may be called after FlyRewards
  // has ended.
  const auto announce = [](EventId changed) { return [=] { EventManager::Instance().NotifyEvent(changed); }; };
  // Without a cell, nothing flies and the event is sent at once.
  EffectMoveManager::ShowDiamondAnimation(FindCell(PurchaseSuccessItemType::Diamonds), DiamondCellIcon.Get(), false,
                                          announce(EventId::DiamondsChanged));
  EffectMoveManager::ShowCoinAnimation(FindCell(PurchaseSuccessItemType::Coins), CoinCellIcon.Get(), false,
                                       announce(EventId::CoinsChanged));
  EffectMoveManager::ShowLiveAnimation(FindCell(PurchaseSuccessItemType::FreeLives), LiveCellIcon.Get(),
                                       kSecondsOfLives);
  for (const auto& [booster, seconds] : kBoosterSeconds) {
    // Called for all boosters in the table, including those that were not given. For them the cell
    // is nullptr.
    EffectMoveManager::ShowBoosterAnim(FindCell(booster), seconds, PictureOf(booster));
  }
}

}  // namespace game
