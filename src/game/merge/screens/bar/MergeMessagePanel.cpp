#include "game/merge/screens/bar/MergeMessagePanel.h"

#include <utility>

#include "engine/base/text/Format.h"
#include "engine/ui/Group.h"
#include "game/ads/AdsTuKey.h"
#include "game/analytics/events/AdEvents.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/handlers/MergeItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/Prices.h"
#include "game/merge/bubbles/BubbleNode.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

constexpr auto kWake = "30134", kFree = "61107", kIsSold = "50100", kIsGrey = "50125", kLevel = "990740";

// Text keys for an item that only diamonds can free, and for one that an ad can free as well.
struct CooldownTexts {
  const char *byGems, *byAd;
};
constexpr CooldownTexts kBoxTexts{"50202", "50123"}, kBubbleTexts{"50203", "50124"}, kNextAdTexts{"50203", "990765"};

const CooldownTexts& TextsFor(const MergeItemStatusModel& item) {
  if (!item.itemBubble) return kBoxTexts;
  return item.BubbleData.ADWatchCount > 0 ? kNextAdTexts : kBubbleTexts;
}

// Returns "03M 20S" or "01H 02M".
std::string TimeText(int64_t seconds) {
  const std::string parts = LocalText(seconds >= TimeUtils::HourSeconds ? "260008" : "260009");
  return TimeUtils::TimeFormat(static_cast<int>(seconds), TimeUtils::TimeFormatType::DD_HH_MM_SS, parts, true);
}

bool IsNewHat(const MergeItemStatusModel& item) {
  return item.itemType == MergeItemType::MagicHat && item.boxClickTimes == 0;
}

}  // namespace

void MergeMessagePanel::OnCreated() {
  nameAlone_ = BottomName->Object().Place().Anchored();
}

void MergeMessagePanel::Show(const ItemRecord& item) {
  const DRMergeItem* row = ItemConfig::Get(*item);
  if (!row) return;
  const bool isNew = std::exchange(item_, item) != item;
  if (isNew && item->itemBubble && Prices::NeedShowAdBtn(*item)) TLog::AdShow(AdsTuKey::kBreakBubble);
  ShowItem(*item, *row);
  InfoButton->SetActive(true);
  if (item->itemBubble || Cooldowns::IsItemCoolingDownRuntime(*item)) {
    coolingDown_ = item;
    ShowCooldown();
  } else if (!item->itemMoveable) {
    ShowText(LocalText(kIsGrey));
  } else if (row->ForSale && row->Price > 0) {
    SellButton->Show(engine::ToText(row->Price));
    Offer(SellButton->Object());
  } else if (row->ForSale) {
    Offer(*DeleteButton);
  } else if (IsNewHat(*item)) {
    Offer(*OpenButton);
  }
}

void MergeMessagePanel::ShowSold(const ItemRecord& item) {
  ShowItem(*item, *ItemConfig::Get(*item));
  ShowText(LocalText(kIsSold));
  Offer(*RevertButton);
}

void MergeMessagePanel::OnFrame(float) {
  const int64_t left = coolingDown_ ? Cooldowns::TimeLeft(*coolingDown_) : shownLeft_;
  if (left == shownLeft_) return;
  left > 0 ? ShowCooldown() : Show(ItemRecord(coolingDown_));
}

void MergeMessagePanel::ShowItem(const MergeItemStatusModel& item, const DRMergeItem& row) {
  coolingDown_ = nullptr;
  for (engine::SceneObject* part :
       {InfoButton.Get(), CDBg.Get(), &OperationName->Object(), &OperationTip->Object(), &SellButton->Object(),
        DeleteButton.Get(), RevertButton.Get(), &DiamondButton->Object(), AdButton.Get(), StampButton.Get(),
        FreeButton.Get(), OpenButton.Get()}) {
    part->SetActive(false);
  }
  BottomTip->Object().SetActive(true);
  BottomName->Object().Place().SetAnchored(nameAlone_);
  const MergeItemHandler& handler = MergeItemHandler::Of(item);
  ItemIcon->SetSprite(GetItemUISprite(&row));
  BottomName->SetText(handler.GetItemName(row));
  ItemLevel->SetText(engine::Format("{0} {1}", LocalText(kLevel), row.Level));
  ShowText(handler.GetDesc(row));
}

void MergeMessagePanel::ShowCooldown() {
  const bool canWatchAd = Prices::NeedShowAdBtn(*coolingDown_), isBubble = coolingDown_->itemBubble;
  shownLeft_ = Cooldowns::TimeLeft(*coolingDown_);
  ShowText(LocalText(canWatchAd ? TextsFor(*coolingDown_).byAd : TextsFor(*coolingDown_).byGems));
  CDBg->SetActive(shownLeft_ > 0);
  CDText->SetText(TimeText(shownLeft_));
  OperationName->SetText(LocalText(isBubble ? kFree : kWake));
  OperationName->Object().SetActive(free_ || !isBubble);  // otherwise the needle for the bubble is in this place
  if (free_) return Offer(*FreeButton);
  DiamondButton->Show(engine::ToText(Prices::GetRealDiamondPrice(*coolingDown_)));
  Offer(DiamondButton->Object());
  StampButton->SetActive(isBubble);
  AdButton->SetActive(canWatchAd);
  const std::string adCount = BubbleNode::AdsWatchedText(*coolingDown_);
  AdCount->SetActive(!adCount.empty());
  AdCountText->SetText(adCount);
}

void MergeMessagePanel::ShowText(std::string_view text) {
  BottomTip->SetText(text);
  OperationTip->SetText(text);
}

void MergeMessagePanel::Offer(engine::SceneObject& button) {
  constexpr engine::Vec2 kOffset{0, 11};
  BottomName->Object().Place().SetAnchored(nameAlone_ + kOffset);
  BottomTip->Object().SetActive(false);
  OperationTip->Object().SetActive(true);
  button.SetActive(true);
  const engine::SceneObject* before = std::exchange(offered_, &button);
  if (before == &button) return;  // same button as before, so it may still be ignoring taps
  button.GetOrAdd<engine::Group>().SetInteractable(true);
  if (before) IgnoreSecondTap(button);
}

}  // namespace game
