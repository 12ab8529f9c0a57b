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
#include "game/core/utils/TimeUtils.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/EffectMoveManager.h"

namespace game {
namespace {

// A reward by its name on the server, and the row in which it is shown.
struct KnownReward {
  const char* type;
  ServerItem item;
  const char* count;  // nullptr for timed rewards, which show how long they last
  int row;
};
constexpr KnownReward kRewards[] = {
    {"diamond", ServerItem::Diamonds, "+{0}", 0},
    {"coin", ServerItem::Coins, "+{0}", 0},
    {"step", ServerItem::MoreSteps, "5 Moves", 0},
    {"energy", ServerItem::FreeLives, nullptr, 0},
    {"limit_Step5", ServerItem::TimedSteps, nullptr, 0},
    {"Bomb", ServerItem::Bomb, "x{0}", 1},
    {"Switch", ServerItem::Switch, "x{0}", 1},
    {"MagicWand", ServerItem::MagicWand, "x{0}", 1},
    {"Lollipop", ServerItem::Lollipop, "x{0}", 1},
    {"ColorBomb", ServerItem::ColorBomb, "x{0}", 1},
    {"BoardRoundBomb", ServerItem::TimedBomb, nullptr, 2},
    {"BoardColorBomb", ServerItem::TimedColorBomb, nullptr, 2},
    {"BoardHorizontalBomb", ServerItem::TimedLollipop, nullptr, 2},
};

// Returns nullptr if this page doesn't know the reward.
const KnownReward* RewardOf(const IAPRewardsItem& reward) {
  const auto* kind = std::find_if(std::begin(kRewards), std::end(kRewards),
                                  [&](const KnownReward& one) { return one.type == reward.type; });
  if (kind == std::end(kRewards)) return nullptr;
  const bool given =
      kind->item == ServerItem::MoreSteps || (kind->count ? reward.HasCountReward() : reward.HasTimeReward());
  return given ? kind : nullptr;
}

// Boosters arrive one after the other. Extra moves don't fly.
void FlyBooster(ServerItem item, const engine::SceneObject* from) {
  constexpr std::pair<ServerItem, float> kSeconds[] = {
      {ServerItem::TimedColorBomb, 0.6f}, {ServerItem::TimedBomb, 0.63f}, {ServerItem::TimedLollipop, 0.66f},
      {ServerItem::MagicWand, 0.69f},     {ServerItem::ColorBomb, 0.72f}, {ServerItem::Switch, 0.75f},
      {ServerItem::Bomb, 0.78f},          {ServerItem::Lollipop, 0.81f}};
  for (const auto& [booster, seconds] : kSeconds) {
    if (booster == item) EffectMoveManager::ShowBoosterAnim(from, seconds, PictureOf(item));
  }
}

constexpr float kLargest = 120, kLargestLetters = 24;
constexpr float kSmallestLetters = 8, kGrowth = 0.12f;  // letters grow with their cell

}  // namespace

void PurchaseSuccessCellExp::Show(ServerItem item, const std::string& count, float side, float letters) {
  item_ = item;
  Object().Place().SetSize({side, side});
  Iv->SetSprite(PictureOf(item));
  Txt->SetText(count);
  Txt->SetSize(letters);
}

void PurchaseSuccessDialogExp::Open(Data data) {
  FormQueue::Instance().OpenInTurn(UIFormType::PurchaseSuccessDialogExp, std::make_shared<Data>(std::move(data)));
}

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
  if (!data_) data_ = std::make_shared<Data>();
  bg->GetOrAdd<engine::Group>().SetAlpha(1);
  panel->SetActive(true);
  const bool isLetter = data_->PurchaseType == EmailReward;
  itemCell120->Object().SetActive(isLetter);
  effectLight->SetActive(isLetter);
  verticalContent->SetActive(!isLetter);
  ShowTitle(data_->PurchaseType);
  if (isLetter) return RefreshEmailReward(data_->model);
  RefreshRewardRows(data_->PurchaseType == DailyBonus ? data_->model.daily_rewards : data_->model.rewards);
}

void PurchaseSuccessDialogExp::ShowTitle(PurchaseType type) {
  engine::SceneObject* titles[] = {PurchsaeImage.Get(), ContragulationImage.Get(), DialyBonusImage.Get(),
                                   EmailImage.Get()};
  for (int i = 0; i < std::ssize(titles); ++i) titles[i]->SetActive(i == type);
  VipTips->SetActive(type == Congratulation || type == DailyBonus);
}

void PurchaseSuccessDialogExp::RefreshEmailReward(const IAPDataItemModel& model) {
  const auto lives = std::find_if(model.rewards.begin(), model.rewards.end(),
                                  [](const IAPRewardsItem& reward) { return reward.HasTimeReward(); });
  itemCell120->Object().SetActive(lives != model.rewards.end());
  if (lives != model.rewards.end()) {
    itemCell120->Show(ServerItem::FreeLives, TimeUtils::DurationText(lives->duration), kLargest, kLargestLetters);
  }
}

void PurchaseSuccessDialogExp::RefreshRewardRows(const std::vector<IAPRewardsItem>& rewards) {
  Row rows[3];
  for (const IAPRewardsItem& reward : rewards) {
    const KnownReward* kind = RewardOf(reward);
    if (!kind) continue;
    const std::string count =
        kind->count ? engine::Format(kind->count, reward.num) : TimeUtils::DurationText(reward.duration);
    rows[kind->row].push_back({kind->item, count});
  }
  const float side = CellSize(rows), letters = kSmallestLetters + kGrowth * side;
  engine::SceneObject* places[] = {firstRow.Get(), secondRow.Get(), thirdRow.Get()};
  for (int i = 0; i < std::ssize(places); ++i) FillRow(*places[i], rows[i], side, letters);
  engine::Layout::Instance().RebuildNow(*verticalContent);
}

// Returns the size of every cell: as large as the fullest row allows, while three rows still fit.
float PurchaseSuccessDialogExp::CellSize(const Row (&rows)[3]) {
  constexpr float kRoom = 355, kGap = 8, kOfThreeRows = 92, kOfOneRow = 100, kAlone = 140;
  size_t most = 1;
  for (const Row& row : rows) most = std::max(most, row.size());
  const bool isOneRow = rows[1].empty() && rows[2].empty();
  if (isOneRow && most == 1) return kAlone;
  const auto count = static_cast<float>(most);
  return std::min((kRoom - kGap * (count - 1)) / count, isOneRow ? kOfOneRow : kOfThreeRows);
}

void PurchaseSuccessDialogExp::FillRow(engine::SceneObject& row, const Row& goods, float side, float letters) {
  row.SetActive(!goods.empty());
  row.Place().SetHeight(side);
  UIExtension::ResumeChildren(static_cast<int>(goods.size()), itemCell->Object(), row,
                              [&](int i, engine::SceneObject& cell) {
                                cell.Get<PurchaseSuccessCellExp>()->Show(goods[i].item, goods[i].count, side, letters);
                              });
}

// ---- collecting

void PurchaseSuccessDialogExp::OnGetClick() {
  if (TryClaim()) Start(Collect());
}

engine::Routine PurchaseSuccessDialogExp::Collect() {
  constexpr float kFadeSeconds = 0.3f, kFlightSeconds = 1.2f;
  engine::Tween(engine::RequirePart<engine::Group>(*bg)).Alpha(0, kFadeSeconds);
  if (data_->hasEffect) FlyReward();
  panel->SetActive(false);
  co_await engine::Seconds(kFlightSeconds);
  Close();
  if (data_->CloseAction) data_->CloseAction();
}

void PurchaseSuccessDialogExp::FlyReward() {
  for (const PurchaseSuccessCellExp* cell : panel->GetBelow<PurchaseSuccessCellExp>()) {
    const engine::SceneObject* from = &cell->Object();
    switch (cell->Item()) {
      case ServerItem::Diamonds:
        TrailEffectUI::ShowDiamond(from, diamondCellIcon.Get(), false);
        break;
      case ServerItem::Coins:
        TrailEffectUI::ShowCoin(from, coinCellIcon.Get(), false);
        break;
      case ServerItem::FreeLives:
        TrailEffectUI::ShowLife(from, liveCellIcon.Get(), 0.7f);
        break;
      default:
        FlyBooster(cell->Item(), from);
    }
  }
}

}  // namespace game
