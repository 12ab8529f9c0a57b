#include "game/merge/screens/bar/MergeMessagePanel.h"

#include "engine/base/text/Format.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"
#include "game/merge/board/handlers/MergeItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/BoxRest.h"
#include "game/merge/board/rules/DiamondPrice.h"

namespace game {
namespace {

constexpr auto kSell = "61104", kRemove = "61105", kUndo = "62003", kOpen = "62014", kWake = "30134";
constexpr auto kIsSold = "50100", kIsGrey = "50125", kRests = "50202", kRestsWithAd = "50123", kLevel = "990740";

std::string Text(const std::string& key) {
  return GameEntry::Localization().GetString(key);
}

/// "03M 20S", or "01H 02M".
std::string TimeText(int64_t seconds) {
  const auto twoDigits = [](int64_t number) { return (number < 10 ? "0" : "") + engine::ToText(number); };
  const int64_t hours = seconds / 3600 % 24, minutes = seconds / 60 % 60;
  return hours > 0 ? twoDigits(hours) + "H " + twoDigits(minutes) + "M"
                   : twoDigits(minutes) + "M " + twoDigits(seconds % 60) + "S";
}

bool IsNewHat(const MergeItemStatusModel& item) {
  return item.itemType == MergeItemType::MagicHat && item.boxClickTimes == 0;
}

}  // namespace

void PricedAction::SetPrice(int price) {
  text_->SetText(engine::ToText(price));
}

void MergeMessagePanel::OnCreated() {
  constexpr float kSmallestName = 10;
  BottomName->SetSmallest(kSmallestName);
  namePlace_ = BottomName->Object().Place().Anchored();
}

void MergeMessagePanel::Show(const ItemRecord& item) {
  const DRMergeItem* row = ItemConfig::Get(*item);
  if (!row) return;
  ShowThing(*item, *row);
  InfoButton->SetActive(true);
  if (item->itemBubble) return;
  if (MergeGameUtility::IsItemCoolingDownRuntime(*item)) {
    resting_ = item;
    ShowRest();
  } else if (!item->itemMoveable) {
    Tell(Text(kIsGrey));
  } else if (row->ForSale && row->Price > 0) {
    SellButton->SetPrice(row->Price);
    Offer(kSell, SellButton->Object());
  } else if (row->ForSale) {
    Offer(kRemove, *DeleteButton);
  } else if (IsNewHat(*item)) {
    Offer(kOpen, *OpenButton);
  }
}

void MergeMessagePanel::ShowSold(const ItemRecord& item) {
  ShowThing(*item, *ItemConfig::Get(*item));
  Tell(Text(kIsSold));
  Offer(kUndo, *RevertButton);
}

void MergeMessagePanel::OnFrame(float) {
  const int64_t left = resting_ ? MergeGameUtility::RestLeft(*resting_) : shownLeft_;
  if (left == shownLeft_) return;
  left > 0 ? ShowRest() : Show(ItemRecord(resting_));
}

void MergeMessagePanel::ShowThing(const MergeItemStatusModel& item, const DRMergeItem& row) {
  resting_ = nullptr;
  for (engine::SceneObject* part :
       {InfoButton.Get(), CDBg.Get(), &OperationName->Object(), &OperationTip->Object(), &SellButton->Object(),
        DeleteButton.Get(), RevertButton.Get(), &DiamondButton->Object(), AdButton.Get(), OpenButton.Get()}) {
    part->SetActive(false);
  }
  BottomTip->Object().SetActive(true);
  BottomName->Object().Place().SetAnchored(namePlace_);
  ItemIcon->SetPicture("item/" + row.ConfigId);
  BottomName->SetText(engine::Format("{0} <color=#D2456A>{1} {2}</color>", Text(row.Name), Text(kLevel), row.Level));
  Tell(MergeItemHandler::Of(item).GetDesc(row));
}

void MergeMessagePanel::ShowRest() {
  const bool byAd = MergeGameUtility::NeedShowAdBtn(*resting_);
  shownLeft_ = MergeGameUtility::RestLeft(*resting_);
  Tell(Text(byAd ? kRestsWithAd : kRests));
  DiamondButton->SetPrice(MergeGameUtility::GetRealDiamondPrice(*resting_));
  Offer(kWake, DiamondButton->Object());
  AdButton->SetActive(byAd);
  CDBg->SetActive(true);
  CDText->SetText(TimeText(shownLeft_));
}

void MergeMessagePanel::Tell(std::string_view text) {
  BottomTip->SetText(text);
  OperationTip->SetText(text);
}

void MergeMessagePanel::Offer(const char* operation, engine::SceneObject& button) {
  BottomTip->Object().SetActive(false);
  OperationTip->Object().SetActive(true);
  OperationName->Object().SetActive(true);
  OperationName->SetText(Text(operation));
  button.SetActive(true);
  FitTip();
}

void MergeMessagePanel::FitTip() {
  constexpr float kOneLine = 16, kTwoLines = 23.5f, kLift = 3;
  engine::Place& tip = OperationTip->Object().Place();
  const bool isLong = OperationTip->PreferredSize(tip.Width()).y > 1.5f * kOneLine;
  tip.SetHeight(isLong ? kTwoLines : kOneLine);
  BottomName->Object().Place().SetAnchored(namePlace_ + engine::Vec2{0, isLong ? kLift : 0});
}

}  // namespace game
