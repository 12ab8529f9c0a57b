#include "game/orders/bar/MergeOrderUI.h"

#include <algorithm>
#include <iterator>
#include <optional>
#include <set>
#include <tuple>
#include <utility>

#include "engine/input/Input.h"
#include "engine/ui/Screen.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/data/SoundExtension.h"
#include "game/orders/Guests.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderSounds.h"
#include "game/orders/dialogs/MergeItemDialog.h"
#include "game/scenes/SceneProcedures.h"
#include "game/ui/ClickSound.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr int kRiddleType = 5;
constexpr float kMargin = 3.5f;     // before the first card
constexpr float kPayDelay = 0.25f;  // the coins must be flying before a guide can start, since guides wait for them
constexpr EventId kChangesGuests[] = {EventId::BoardChanged, EventId::MergeLevelChanged, EventId::DailyOffersRefreshed};

// Cards are sorted by this: first those of a boutique day, then guests who can be served, then orders made for this
// player.
int RankOf(const MergeOrderItem& card) {
  const ShownOrder& order = card.Order();
  if (order.row && order.row->IsBoutiqueDayOrder) return 0;
  if (card.IsOrderDone()) return 1;
  if (order.IsOwn()) return 2;
  return card.CurrentDoneNum() > 0 ? 3 : 4;
}

}  // namespace

void MergeOrderUI::OnCreated() {
  engine::Place& row = itemsScrollVCon->Place();
  row.SetPivot({0, row.Pivot().y});  // so that the row grows to the right
  row.SetAnchored({0, row.Anchored().y});
  sideCards_ = SideCard::CreateIn(*itemsScrollVCon);
  changes_.insert(std::begin(kChangesGuests), std::end(kChangesGuests));
  for (const auto& card : sideCards_) changes_.merge(card->Changes());
  for (int i = 0; i < itemsScrollVCon->ChildCount(); ++i) {
    engine::SceneObject& card = itemsScrollVCon->Child(i);
    if (!card.Get<MergeOrderItem>()) AddClickSounds(card);  // guests only make a sound when served
  }
}

void MergeOrderUI::SetBoard(MergeUI& board) {
  board_ = &board;
  orderRewardCon->SetBoard(board);
  board.Dropped.Add(engine::On<&MergeOrderUI::FlyItemToCard>(this));
}

void MergeOrderUI::OnEnabled() {
  Orders().Changed.Add(engine::On<&MergeOrderUI::OnOrdersChanged>(this));
  for (const EventId event : changes_) {
    EventManager::Instance().AddEventListener(event, engine::On<&MergeOrderUI::OnBoardChanged>(this));
  }
  if (auto* counter = GameEntry::Procedure().Get<ProcedureMergeScene>()) {
    counter->Idle.Add(engine::On<&MergeOrderUI::OnIdle>(this));
    counter->Touched.Add(engine::On<&MergeOrderUI::OnTouched>(this));
  }
  RefreshSoon();
}

void MergeOrderUI::OnDisabled() {
  if (auto* counter = GameEntry::Procedure().Get<ProcedureMergeScene>()) {
    counter->Idle.Remove(engine::On<&MergeOrderUI::OnIdle>(this));
    counter->Touched.Remove(engine::On<&MergeOrderUI::OnTouched>(this));
  }
  Orders().Changed.Remove(engine::On<&MergeOrderUI::OnOrdersChanged>(this));
  for (const EventId event : changes_) {
    EventManager::Instance().RemoveEventListener(event, engine::On<&MergeOrderUI::OnBoardChanged>(this));
  }
}

void MergeOrderUI::OnLateFrame() {
  if (changed_) Refresh();
}

// Updates the reward card at once, because a new reward is already flying to it.
void MergeOrderUI::OnOrdersChanged() {
  const bool wasShown = orderRewardCon->Object().Active();
  orderRewardCon->Fresh();
  if (shown_ && !wasShown && orderRewardCon->Object().Active()) orderRewardCon->AwaitFirst();
  RefreshSoon();
}

// ---- the row

void MergeOrderUI::Refresh() {
  changed_ = false;
  std::erase_if(cards_, [](const auto& card) { return !card; });
  const auto isBusy = [](const auto& card) { return card->IsBusy(); };
  const bool somebodyLeaves = std::any_of(cards_.begin(), cards_.end(), isBusy);
  const std::vector<ShownOrder> orders = OrdersAtCounter();
  std::set<MergeOrderItem*> staying;
  for (const ShownOrder& order : orders) {
    MergeOrderItem* card = FindCard(order);
    if (!card && somebodyLeaves) continue;  // wait until the leaving guest has made room
    if (!card) card = &AddCard(order);
    card->Fresh(order);
    staying.insert(card);
  }
  for (const auto& card : cards_) {
    if (!card->IsBusy() && !staying.contains(card.Get()))
      card->Leave([bar = engine::Ref<MergeOrderUI>(this)] {
        if (bar) bar->RefreshSoon();
      });
  }
  for (const auto& card : sideCards_) {
    // Otherwise this card could appear now and push the next guest away from under the finger
    if (!somebodyLeaves || card.Get() != orderTaskCon.Get()) card->Fresh();
  }
  mergeOrderNull->Fresh(orders.empty());
  if (std::none_of(cards_.begin(), cards_.end(), isBusy)) Rank();
  PlaceAll();
  MarkNeededItems();
  shown_ = true;
}

MergeOrderItem* MergeOrderUI::FindCard(const ShownOrder& order) const {
  const auto found = std::find_if(cards_.begin(), cards_.end(), [&](const auto& card) {
    return card->Order().orderId == order.orderId && !card->IsBusy();
  });
  return found == cards_.end() ? nullptr : found->Get();
}

MergeOrderItem& MergeOrderUI::AddCard(const ShownOrder& order) {
  const bool isRiddle = order.row && order.row->OrderType == kRiddleType;
  const engine::SceneObject& original = isRiddle ? prefabMergeOrderItemGuess->Object() : prefabMergeOrderItem->Object();
  engine::SceneObject& object = original.CopyTo(*itemsScrollVCon);
  object.SetName("Order" + engine::ToText(order.orderId));
  object.SetActive(true);
  MergeOrderItem& card = *object.Get<MergeOrderItem>();
  card.DoneClicked.Add(engine::On<&MergeOrderUI::OnDoneClicked>(this));
  cards_.push_back(&card);
  card.MoveTo(scrollView->Object().Place().Width(), true);
  if (shown_) card.PopHead();
  return card;
}

void MergeOrderUI::Rank() {
  const auto key = [](const MergeOrderItem& card) {
    return std::tuple(RankOf(card), -card.Order().SortOrder(), card.Order().orderId);
  };
  std::stable_sort(cards_.begin(), cards_.end(), [&](const auto& a, const auto& b) { return key(*a) < key(*b); });
}

void MergeOrderUI::PlaceAll() {
  float x = kMargin;
  for (const auto& card : sideCards_) {
    if (!card->Object().Active()) continue;
    card->PlaceAt(x);
    x += card->Object().Place().Width();
  }
  if (mergeOrderNull->Object().Active()) {
    engine::Place& place = mergeOrderNull->Object().Place();
    place.SetAnchored({x + place.Width() / 2, place.Anchored().y});
    x += place.Width();
  }
  std::optional<std::pair<float, float>> ready;
  for (const auto& card : cards_) {
    card->MoveTo(x, !shown_);
    if (!ready && !card->IsBusy() && card->IsNewlyDone()) ready = {x, x + card->Width()};
    x += card->Width();
  }
  itemsScrollVCon->Place().SetWidth(std::max(x, scrollView->Object().Place().Width()));
  if (ready) ScrollIntoView(ready->first, ready->second);
}

void MergeOrderUI::ScrollIntoView(float left, float right) {
  constexpr float kSeconds = 0.3f;
  const engine::Place& row = itemsScrollVCon->Place();
  const float room = scrollView->Object().Place().Width(), now = -row.Anchored().x;
  const float goal = std::clamp(std::clamp(now, right + kMargin - room, left - kMargin), 0.0f, row.Width() - room);
  if (goal == now || IsTouched()) return;
  scrollView->StopMovement();
  gliding_ = engine::Tween(*itemsScrollVCon).AnchoredX(-goal, kSeconds).Ease(engine::Ease::OutCubic);
}

void MergeOrderUI::ScrollIntoView(const engine::SceneObject& part) {
  const engine::SceneObject* card = &part;
  while (card->Parent() != itemsScrollVCon.Get()) card = card->Parent();
  const engine::Place& place = card->Place();
  ScrollIntoView(place.Anchored().x - place.Width() / 2, place.Anchored().x + place.Width() / 2);
}

bool MergeOrderUI::IsTouched() const {
  const engine::Input& finger = engine::Input::Instance();
  const engine::SceneObject& row = scrollView->Object();
  return finger.Held() && row.Place().Box().Contains(engine::screen::ToLocal(row, finger.Position()));
}

void MergeOrderUI::FlyItemToCard(const std::string& configId, const engine::SceneObject& from) const {
  const engine::SceneObject* goal = nullptr;
  for (const auto& card : sideCards_) {
    if (card->Object().Active() && !goal) goal = card->GoalOf(configId);
  }
  MergeItemAnimation::SplitAndFly(&from, RewardHelper::GetRewardSpriteIcon(configId),
                                  goal ? goal : &orderRewardCon->Object(),
                                  {.sum = 1, .size = 50, .scatter = 1.7f, .seconds = 0.8f});
}

void MergeOrderUI::MarkNeededItems() {
  Hints::Needs needed;
  for (const auto& card : cards_) {
    if (!card->IsBusy()) needed.push_back(card->Order().needs);
  }
  for (const auto& card : sideCards_) needed.push_back(card->Needs());
  if (board_) board_->SetOrdered(std::move(needed));
}

// ---- serving

void MergeOrderUI::OnDoneClicked(MergeOrderItem& card) {
  const auto serve = [bar = engine::Ref<MergeOrderUI>(this), guest = engine::Ref<MergeOrderItem>(&card)] {
    if (bar && guest && !guest->IsBusy()) bar->Submit(*guest);
  };
  if (!MergeItemDialog::AskForStored(card.Order().needs, serve)) RefreshSoon();
}

void MergeOrderUI::Submit(MergeOrderItem& card) {
  const std::optional<ServeResult> served = Serve(card.Order());
  if (!served) return RefreshSoon();
  card.SetBusy();
  SoundExtension::PlaySound(OrderSounds::Serve);
  for (size_t i = 0; i < served->pieces.size(); ++i) {
    const ServeResult::Piece& piece = served->pieces[i];
    OrderNeedItem& need = card.Need(i);
    const auto arrived = [need = engine::Ref<OrderNeedItem>(&need)] {
      if (need) need->ShowArrival();
    };
    if (piece.cell) {
      board_->SendOff(*piece.cell, need.Object(), kPayDelay, arrived);
    } else {
      MergeItemAnimation::MergeItemFreeFly(board_->Drawer.Get(), need.Picture(), &need.Object(), 0.5f, arrived);
    }
  }
  board_->DriftDown(served->bubbles, card.DoneButton());
  Start(Pay(&card, *served));
}

engine::Routine MergeOrderUI::Pay(engine::Ref<MergeOrderItem> card, ServeResult served) {
  constexpr float kStaySeconds = 0.35f;
  constexpr MergeItemAnimation::Pieces kPieces{.size = 42, .seconds = 0.8f};
  co_await engine::Seconds(kPayDelay);
  card->ShowPaid();
  const engine::SceneObject* purse = &card->Purse();
  for (const ServeResult::Money& money : served.money) {
    TrailEffectUI::FlyReward(GoalOf(money.counter), purse, money.flight, kPieces);
  }
  if (card->Order().tickets > 0) {
    engine::SceneObject& goal = orderPackerCon->TicketGoal();
    MergeItemAnimation::SplitAndFly(purse, card->TicketPicture(), &goal, kPieces, [icon = engine::Ref(goal)] {
      if (icon) ShakeIcon(*icon);
    });
  }
  for (const auto& [configId, count] : served.items) {
    for (int i = 0; i < count; ++i) FlyItemToCard(configId, *purse);
  }
  co_await engine::Seconds(kStaySeconds);
  std::function<void()> gone = [bar = engine::Ref<MergeOrderUI>(this)] {
    if (bar) bar->RefreshSoon();
  };
  card->Leave(std::move(gone));
}

}  // namespace game
