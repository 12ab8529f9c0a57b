#include "game/merge/screens/bar/MergeMessagePanel.h"

#include <utility>

#include "engine/base/text/Format.h"
#include "engine/ui/Group.h"
#include "game/ads/AdsTuKey.h"
#include "game/analytics/events/AdEvents.h"
#include "game/core/LocalText.h"
#include "game/merge/board/bar/Selling.h"
#include "game/merge/board/handlers/MergeItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/Prices.h"
#include "game/merge/bubbles/BubbleNode.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

constexpr auto kIsSold = "50100", kIsGrey = "50125";

// Text keys for an item that only diamonds can free, for one that an ad can free as well, and for freeing it.
struct CooldownTexts {
  const char *byGems, *byAd, *operation;
};
constexpr CooldownTexts kBoxTexts{"50202", "50123", "30134"}, kBubbleTexts{"50203", "50124", "61107"};

// Returns nullptr for items that give others but are no boxes. Their own description says what they do.
const CooldownTexts* TextsFor(const MergeItemStatusModel& item) {
  if (item.itemBubble) return &kBubbleTexts;
  return item.itemType < MergeItemType::BoxTypeMax ? &kBoxTexts : nullptr;
}

// Returns "03M 20S" or "01H 02M" in every language.
std::string TimeText(int64_t seconds) {
  const int64_t minutes = seconds / 60, hours = minutes / 60 % 24;
  return hours > 0 ? engine::Format("{0:D2}H {1:D2}M", hours, minutes % 60)
                   : engine::Format("{0:D2}M {1:D2}S", minutes % 60, seconds % 60);
}

bool IsNewHat(const MergeItemStatusModel& item) {
  return item.itemType == MergeItemType::MagicHat && item.boxClickTimes == 0;
}

}  // namespace

void MergeMessagePanel::OnCreated() {
  nameAlone_ = BottomName->Object().Place().Anchored();
  operationBesideButtons_ = OperationName->Object().Place().Anchored();
  stampBesideAd_ = StampButton->Place().Anchored().x;
}

void MergeMessagePanel::Show(const ItemRecord& item) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(*item);
  if (!row) return;
  const bool isNew = std::exchange(item_, item) != item;
  if (isNew && item->itemBubble && OffersAd(*item)) TLog::AdShow(AdsTuKey::kBreakBubble);
  ShowItem(*item, *row);
  InfoButton->SetActive(true);
  if (item->itemBubble || Cooldowns::IsItemCoolingDownRuntime(*item)) {
    coolingDown_ = item;
    ShowCooldown();
  } else if (!item->itemMoveable) {
    ShowText(LocalText(kIsGrey));
  } else if (CanSell(*item)) {
    if (row->Price > 0) SellButton->Show(engine::ToText(row->Price));
    Offer(row->Price > 0 ? SellButton->Object() : *DeleteButton);
  } else if (IsNewHat(*item)) {
    Offer(*OpenButton);
  }
}

void MergeMessagePanel::ShowSold(const ItemRecord& item) {
  ShowItem(*item, *ItemConfig::GetMergeItem(*item));
  ShowText(LocalText(kIsSold));
  Offer(*RevertButton);
}

void MergeMessagePanel::OnFrame(float) {
  const int64_t left = coolingDown_ ? Cooldowns::GetCoolDownTime(*coolingDown_) : shownLeft_;
  if (left == shownLeft_) return;
  left > 0 ? ShowCooldown() : Show(ItemRecord(coolingDown_));
}

void MergeMessagePanel::ShowItem(const MergeItemStatusModel& item, const DRMergeItem& row) {
  coolingDown_ = nullptr;
  MakeRoom(false);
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
  ShowText(handler.GetDesc(row));
}

bool MergeMessagePanel::OffersAd(const MergeItemStatusModel& item) const {
  return !free_ && Prices::NeedShowAdBtn(item);
}

void MergeMessagePanel::ShowCooldown() {
  const MergeItemStatusModel& item = *coolingDown_;
  const bool canWatchAd = OffersAd(item);
  shownLeft_ = Cooldowns::GetCoolDownTime(item);
  CDBg->SetActive(shownLeft_ > 0);
  CDText->SetText(TimeText(shownLeft_));
  const CooldownTexts* texts = TextsFor(item);
  OperationName->Object().SetActive(texts != nullptr);
  if (texts) {
    ShowText(LocalText(canWatchAd ? texts->byAd : texts->byGems));
    OperationName->SetText(LocalText(texts->operation));
  }
  if (free_) return Offer(*FreeButton);
  DiamondButton->Show(engine::ToText(Prices::GetRealDiamondPrice(item)));
  Offer(DiamondButton->Object());
  AdButton->SetActive(canWatchAd);
  StampButton->SetActive(item.itemBubble);
  UpdateStampTrans(canWatchAd);
  MakeRoom(item.itemBubble && canWatchAd);
  const std::string adCount = BubbleNode::AdsWatchedText(item);
  AdCount->SetActive(!adCount.empty());
  AdCountText->SetText(adCount);
}

// Without an ad button, the stamp takes its place.
void MergeMessagePanel::UpdateStampTrans(bool showAdButton) {
  engine::Place& stamp = StampButton->Place();
  stamp.SetAnchored({showAdButton ? stampBesideAd_ : AdButton->Place().Anchored().x, stamp.Anchored().y});
}

// Three buttons leave no room for the name of the operation, which then stands below the picture.
void MergeMessagePanel::MakeRoom(bool hasThreeButtons) {
  constexpr engine::Vec2 kRaised{0, 12}, kBelowPicture{-59, -9};
  ItemPicture->Place().SetAnchored(hasThreeButtons ? kRaised : engine::Vec2{});
  OperationName->Object().Place().SetAnchored(operationBesideButtons_ +
                                              (hasThreeButtons ? kBelowPicture : engine::Vec2{}));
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
