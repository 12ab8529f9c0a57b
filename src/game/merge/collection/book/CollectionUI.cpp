/*
 * Runs the book dialog: a strip of tabs, one per page, above the cards of the open page.
 * UpdateTopSV builds the tabs before OpenAt picks one, and TurnTo then refills the cards and
 * attaches the tap handlers to their cells. A tab's index is also its index in PageList, and
 * openTab_ holds it for the handlers and for scrolling. The guide uses the same path to bring a
 * waiting gift into view.
 */
#include "game/merge/collection/book/CollectionUI.h"

#include <algorithm>

#include "engine/ui/arrange/Layout.h"
#include "engine/ui/arrange/LayoutParts.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/PageEvents.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/player/lessons/Teaching.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {
namespace {

// What was tapped. Analytics uses these numbers.
enum Tapped { kTab = 1, kItem, kGift };

CollectionManager& Book() {
  return CollectionManager::Instance();
}

}  // namespace

void CollectionUI::OnCreated() {
  engine::GrowWithContent(*Tabs, true, false);
  engine::GrowWithContent(*Areas, false, true);
  // Done on the template card, before TurnTo makes the cards of a page from it.
  BottomItem->GrowWithChain();
}

void CollectionUI::OnOpen(const engine::Value& userData) {
  constexpr float kLiftDelay = 0.1f;
  BaseDialog::OnOpen(userData);
  DelayAction(kLiftDelay,
              [this] { HomePage::HighlightTopBarItem(SortingOrder() + 1, TopBarItem::Diamonds, FormId()); });
  // OnClose measures from here how long the book was open.
  startTime_ = TimeUtils::GetTimeStampSeconds();
  TLog::CollectionPopupShow();
  TLog::ThinkingShowPageCollection();
  // Takes over from the guide form only if that form is open and the current guide is the one for
  // the book. BookCell::TakeGift later reports the end of this guide.
  if (Teaching::Instance().CurrGuide() == UIGuideType::Collection &&
      UIExtension::HasUIForm(UIFormType::MergeUIGuideUI)) {
    BeginGuide();
  }
}

void CollectionUI::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  for (const DRMergeCollection* page : Book().PageList()) {
    // These are the nodes that BookTab::Show ties to the dots on the tabs, so they are released
    // when the dialog goes.
    Book().RedPoints()->SetRedPointNodeCallBack(CollectionManager::RedPointOf(*page), nullptr);
  }
  if (!isShutdown) HomePage::RemoveHighlightTopBarItem(TopBarItem::Diamonds);
  TLog::CollectionPopupClose(TimeUtils::SecondsSince(startTime_));
}

void CollectionUI::BeforeScaleAnimation(const engine::Value& userData) {
  // The tabs have to exist first, since OpenAt reaches them through their child index.
  UpdateTopSV();
  OpenAt(userData.Get<int>().value_or(0));
}

// ---- pages

void CollectionUI::UpdateTopSV() {
  const CollectionManager::Rows& pages = Book().PageList();
  const auto show = [&](int i, engine::SceneObject& object) {
    object.Get<BookTab>()->Show(*pages[i]);
    // The index and page number are captured by value, because the handler runs long after this
    // method's locals are gone.
    UIExtension::AddClickListener(engine::RequirePart<engine::Button>(object), [this, i, page = pages[i]->PageOrder] {
      // A tap on the open tab is neither logged nor allowed to reset the scroll position of its
      // page.
      if (i == openTab_) return;
      TLog::CollectionPopupClick(kTab, engine::ToText(page));
      TurnTo(i);
      GlideTo(*TopSV, Tabs->Child(i));
    });
  };
  UIExtension::ResumeChildren(static_cast<int>(pages.size()), TopItem->Object(), *Tabs, show);
}

void CollectionUI::OpenAt(int tab) {
  const int count = Book().GetTopSum();
  if (count == 0) return;
  // An index past the last tab falls back to the first: with 4 tabs, 3 opens the last one and 4
  // opens tab 0.
  TurnTo(tab < count ? tab : 0);
  ScrollTo(*TopSV, Tabs->Child(count - 1),
           false);  // from the end, the strip scrolls back until the tab comes into view
  ScrollTo(*TopSV, Tabs->Child(openTab_), false);
}

// Expects a valid index into PageList, which also means that the list must not be empty; OpenAt
// checks this for its callers.
void CollectionUI::TurnTo(int tab) {
  openTab_ = tab;
  for (int i = 0; i < Book().GetTopSum(); ++i) Tabs->Child(i).Get<BookTab>()->SetOpen(i == openTab_);

  const DRMergeCollection& page = *Book().PageList()[openTab_];
  Title->SetText(LocalText(page.PageLocalID));
  const CollectionManager::Rows areas = Book().GetAllAreaInfo(page.PageOrder);
  UIExtension::ResumeChildren(static_cast<int>(areas.size()), BottomItem->Object(), *Areas,
                              [&](int i, engine::SceneObject& area) {
                                area.Get<BookArea>()->Show(*areas[i], [this](BookCell& cell) { AddListeners(cell); });
                              });
  // The new cards need their final sizes now, because the scrolling below and in GetGuideTarget
  // depends on them.
  engine::Layout::Instance().RebuildNow(*Areas);
  BottomSV->ScrollToTop();
  // Otherwise a swipe begun on the previous page could carry the new one away from the top.
  BottomSV->StopMovement();
}

// ---- items

void CollectionUI::AddListeners(BookCell& cell) {
  // The handlers refer to the cell itself and read its item when tapped, so a cell that has since
  // been given another row acts on the new one.
  UIExtension::AddClickListener(
      cell.UnknownButton(), [&cell] { cell.ShakeUnknown(); }, false);
  UIExtension::AddClickListener(cell.ItemButton(), [this, &cell] {
    Choose(cell, kItem);
    Book().OpenCollectionInfoDialog(cell.Item().ItemID, ItemInfoSource::CollectionUI);
  });
  UIExtension::AddClickListener(cell.GiftButton(), [this, &cell] {
    Choose(cell, kGift);
    cell.TakeGift();
  });
}

void CollectionUI::Choose(BookCell& cell, int tapped) {
  TLog::CollectionPopupClick(tapped, cell.Item().ItemID);
  // Clearing comes before setting, so a second tap on the same cell leaves it chosen.
  if (lastChose_) lastChose_->SetChosen(false);
  lastChose_ = &cell;
  cell.SetChosen(true);
}

// ---- the guide to the first gift

void CollectionUI::BeginGuide() {
  constexpr float kPause = 0.2f;
  UIExtension::CloseUIForm(UIFormType::MergeUIGuideUI);
  DelayAction(kPause, [] {
    EventManager::Instance().NotifyEvent(EventId::UIGuideStarted, {UIGuideType::Collection, 1});
  });
}

engine::SceneObject* CollectionUI::GetGuideTarget() {
  const DRMergeCollection* item = Book().FirstGift();
  if (!item) return nullptr;
  const CollectionManager::Rows& pages = Book().PageList();
  const auto page =
      std::find_if(pages.begin(), pages.end(), [=](const auto* one) { return one->PageOrder == item->PageOrder; });
  // Fills the areas with the page of the gift; the search below finds the cell only after this.
  OpenAt(static_cast<int>(page - pages.begin()));
  const std::vector<BookCell*> cells = Areas->GetBelow<BookCell>();
  // Compares addresses, not ids: a match requires the cell to have been shown with the very row
  // that FirstGift returns.
  const auto cell = std::find_if(cells.begin(), cells.end(), [=](const auto* one) { return &one->Item() == item; });
  if (cell == cells.end()) return nullptr;
  ScrollTo(*BottomSV, (*cell)->Object(), false);
  return &(*cell)->Object();
}

}  // namespace game
