/*
 * Lists pass rewards in rows of three, either to claim what is earned or to sell the gold row. The
 * static openers pack the mode and a callback into a Data object that travels as the form's user
 * data. BeforeScaleAnimation unpacks the mode into sellsGold_ and picks rewards, texts and panel
 * height by it, and the click handlers branch on the same flag. The callback runs from OnClose.
 */
#include "game/passes/season/dialogs/PassRewardDialog.h"

#include <algorithm>
#include <iterator>
#include <memory>
#include <utility>

#include "engine/base/text/Numbers.h"
#include "game/core/LocalText.h"
#include "game/passes/season/SeasonFlow.h"
#include "game/passes/season/dialogs/StartSampleSeason.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/Closing.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

// The height of a line and of the empty panel, and how many lines can be seen at once.
constexpr float kPitch = 80, kWithoutLines = 214;
constexpr int kMaxVisible = 3;
// How far a picture is raised above the middle of its cell, with and without a number below it.
constexpr float kWithCount = 10, kWithoutCount = 2;

}  // namespace

engine::Value GamePassRewardDialog::Sample() {
  StartSampleSeason(kHarbourPass);
  return {};
}

engine::Value GamePassExpRewardDialog::Sample() {
  StartSampleSeason(kLanternPass);
  return {};
}

void GamePassRewardTipItem::Fresh(const RewardList& rewards, int line) {
  for (int i = 0; i < kItems; ++i) {
    const size_t index = line * kItems + i;
    const bool shown = index < rewards.size(), counts = shown && rewards[index].Num > 1;
    ItemNodes[i]->SetActive(shown);
    ItemsIcons[i]->Object().SetActive(shown);
    ItemCounts[i]->Object().SetActive(counts);
    // The place is worked out from the cell's node and not from the icon itself, so filling the
    // same cell again doesn't add up the shifts.
    const engine::Vec2 middle = ItemNodes[i]->Place().Anchored();
    ItemsIcons[i]->Object().Place().SetAnchored({middle.x, middle.y + (counts ? kWithCount : kWithoutCount)});
    if (shown) ItemsIcons[i]->SetSprite(RewardHelper::GetRewardSpriteIcon(rewards[index].ConfigId));
    if (counts) ItemCounts[i]->SetText("x" + engine::ToText(rewards[index].Num));
  }
}

void PassRewardDialog::ShowLeft(const SeasonPass& pass, std::function<void()> then) {
  UIExtension::OpenUIForm(pass.Edition().rewards, std::make_shared<Data>(Data{false, std::move(then)}), true, true);
}

void PassRewardDialog::OfferGoldRow(const SeasonPass& pass, std::function<void()> then) {
  const bool isOverScreen = UIExtension::HasUIForm(pass.Edition().screen);  // then it doesn't wait until that closes
  UIExtension::OpenUIForm(pass.Edition().rewards, std::make_shared<Data>(Data{true, std::move(then)}), !isOverScreen,
                          true);
}

void PassRewardDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  constexpr int kLines = 5;
  List->Build(RewardTipItem->Object(), *ScrollCenter, {.pitch = kPitch, .cells = kLines});
}

void PassRewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr auto kTake = "66080", kCollect = "20139", kWithGold = "66081";
  const auto data = userData.Object<Data>();
  // Without user data the dialog opens in claiming mode.
  sellsGold_ = data && data->sellsGold;
  if (sellsGold_) {
    Sell(SeasonFlow::GoldRowProductId(), edition_.gold);
  } else {
    AddEventListener(EventId::PurchaseGranted, engine::On<&PassRewardDialog::OnPurchaseGranted>(this));
  }
  TipText->SetText(LocalText(sellsGold_ ? kWithGold : kTake));
  ButtonText->SetText(sellsGold_ ? SeasonFlow::GoldRowPrice() : LocalText(kCollect));
  rewards_ = sellsGold_ ? Pass().Levels().GoldRowRewards() : Pass().Levels().Left();
  // Rounds up, so 4 rewards give (4 + 3 - 1) / 3 = 2 lines.
  const int lines =
      (static_cast<int>(rewards_.size()) + GamePassRewardTipItem::kItems - 1) / GamePassRewardTipItem::kItems;
  // Two lines make the panel 214 + 160 = 374 high. Ten rewards need 4 lines but get the height of
  // 3, and an empty list still gets the height of one.
  Panel->Place().SetHeight(kWithoutLines + kPitch * static_cast<float>(std::clamp(lines, 1, kMaxVisible)));
  List->Fill(lines,
             [this](int line, engine::SceneObject& cell) { cell.Get<GamePassRewardTipItem>()->Fresh(rewards_, line); });
  List->CentreOn(0);
}

void PassRewardDialog::ClickGo() {
  if (!sellsGold_) return Take();
  RequestPayment();
}

// Rewards that the player has earned are claimed even if the dialog is just closed.
void PassRewardDialog::ClickClose() {
  if (!sellsGold_) return Take();
  Close();
}

void PassRewardDialog::OnPurchaseGranted(engine::Args&) {
  // The event isn't checked for its product. An empty list of unclaimed rewards is what closes the
  // dialog, so it stays open after a purchase that leaves some to claim.
  if (Pass().Levels().Left().empty()) Close();
}

void PassRewardDialog::Take() {
  if (!TryClaim()) return;
  // Takes what is unclaimed at this moment, which may differ from the rewards_ listed when the
  // dialog opened.
  RewardDialog::Open(Pass().Levels().TakeLeft(), Closing(*this));
}

void PassRewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  // Fetched before the base class closes the form, because `then` is called only after that. It
  // may be empty, and calling an empty std::function would throw.
  const auto data = UserData().Object<Data>();
  BaseDialog::OnClose(isShutdown, userData);
  if (!isShutdown && data && data->then) data->then();
}

}  // namespace game
