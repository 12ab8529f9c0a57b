#include "game/orders/bar/MergeOrderUI.h"

#include <algorithm>
#include <iterator>
#include <optional>
#include <set>
#include <tuple>
#include <utility>

#include "engine/input/Input.h"
#include "engine/scene/Timers.h"
#include "engine/ui/Screen.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/Guests.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderSounds.h"
#include "game/orders/daily/OrderDailyChallengeTip.h"
#include "game/orders/dialogs/MergeItemDialog.h"
#include "game/scenes/SceneProcedures.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/ui/ClickSound.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr int kNormalOrderItemAmount = 12, kGuessOrderItemAmount = 3;  // at most so many cards
constexpr float kMargin = 3.5f;                                        // before the first card
constexpr EventId kChangesGuests[] = {EventId::BoardChanged, EventId::MergeLevelChanged};

bool IsRiddle(const ShownOrder& order) {
  constexpr int kRiddleType = 5;
  return order.row && order.row->OrderType == kRiddleType;
}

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
  orderDailyChallengeCon->Paid.Add([this] { SetClickMaskActive(true); });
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
  DailyOffers::Changed().Add(engine::On<&MergeOrderUI::OnOrdersChanged>(this));
  for (const EventId event : changes_) {
    EventManager::Instance().AddEventListener(event, engine::On<&MergeOrderUI::OnBoardChanged>(this));
  }
  if (auto* counter = GameEntry::Procedure().Get<ProcedureMergeScene>()) {
    counter->Idle.Add(engine::On<&MergeOrderUI::OnIdle>(this));
    counter->Touched.Add(engine::On<&MergeOrderUI::TouchScreen>(this));
  }
  AllowRefresh();  // if the bar was hidden while a guest was served, nobody else would do it
}

void MergeOrderUI::OnDisabled() {
  if (auto* counter = GameEntry::Procedure().Get<ProcedureMergeScene>()) {
    counter->Idle.Remove(engine::On<&MergeOrderUI::OnIdle>(this));
    counter->Touched.Remove(engine::On<&MergeOrderUI::TouchScreen>(this));
  }
  Orders().Changed.Remove(engine::On<&MergeOrderUI::OnOrdersChanged>(this));
  DailyOffers::Changed().Remove(engine::On<&MergeOrderUI::OnOrdersChanged>(this));
  for (const EventId event : changes_) {
    EventManager::Instance().RemoveEventListener(event, engine::On<&MergeOrderUI::OnBoardChanged>(this));
  }
}

void MergeOrderUI::OnLateFrame() {
  if (changed_ && !isInDelayRefresh_) OnFreshOrderView(false);
}

// Updates the reward card at once, because a new reward is already flying to it.
void MergeOrderUI::OnOrdersChanged() {
  if (!isInDelayRefresh_) orderRewardCon->Fresh();
  RefreshSoon();
}

// ---- the row

void MergeOrderUI::OnFreshOrderView(bool isOrderDone) {
  changed_ = false;
  SetClickMaskActive(false);
  const std::vector<ShownOrder> orders = OrdersAtCounter();
  RefreshCurrentOrderItems(orders, isOrderDone);
  for (const auto& card : sideCards_) card->Fresh();
  mergeOrderNull->Fresh(orders.empty());
  ReSetItemsCurrentIndex();
  PlaceAll();
  FreshHighLightItems();
  ShowNextTap();
  CheckNextGuide();
}

// Lessons about a guest who can be served begin at once, all others when the cards have come to rest.
void MergeOrderUI::CheckNextGuide() {
  constexpr double kSeconds = 0.3;
  const auto check = [] { BoardHooks::Instance().GuideMayContinue(); };
  if (ReadyButton()) check();
  engine::Timers::Instance().After(Object(), kSeconds, check);
}

// Guests who come because one was served slide in from the right. Those for whom there is no card wait.
void MergeOrderUI::RefreshCurrentOrderItems(const std::vector<ShownOrder>& orders, bool isOrderDone) {
  std::vector<engine::Ref<MergeOrderItem>> before = std::exchange(cards_, {});
  int riddles = 0, others = 0;
  for (const ShownOrder& order : orders) {
    int& position = IsRiddle(order) ? riddles : others;
    if (++position > (IsRiddle(order) ? kGuessOrderItemAmount : kNormalOrderItemAmount)) continue;
    const auto known = std::find_if(before.begin(), before.end(),
                                    [&](const auto& card) { return card->Order().orderId == order.orderId; });
    const bool isNew = known == before.end();
    MergeOrderItem& card = isNew ? AddCard(order) : **known;
    if (!isNew) before.erase(known);
    cards_.emplace_back(&card);
    card.Fresh(order);
    if (!isNew || !isOrderDone) continue;
    card.PlaceAt(firstLeft_ + card.Width() * static_cast<float>(position));
    card.PopHead();
  }
  for (const auto& card : before) card->Object().Destroy();
}

MergeOrderItem& MergeOrderUI::AddCard(const ShownOrder& order) {
  const engine::SceneObject& original =
      IsRiddle(order) ? prefabMergeOrderItemGuess->Object() : prefabMergeOrderItem->Object();
  engine::SceneObject& object = original.CopyTo(*itemsScrollVCon);
  object.SetName("Order" + engine::ToText(order.orderId));
  object.SetActive(true);
  MergeOrderItem& card = *object.Get<MergeOrderItem>();
  card.DoneClicked.Add(engine::On<&MergeOrderUI::OnDoneClicked>(this));
  return card;
}

void MergeOrderUI::ReSetItemsCurrentIndex() {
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
  firstLeft_ = x;
  std::optional<std::pair<float, float>> ready;
  for (const auto& card : cards_) {
    card->MoveTo(x);
    if (!ready && card->IsNewlyDone()) ready = {x, x + card->Width()};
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

const engine::SceneObject* MergeOrderUI::CollectorOf(const std::string& configId) const {
  for (const auto& card : sideCards_) {
    const engine::SceneObject* goal = card->Object().Active() ? card->GoalOf(configId) : nullptr;
    if (goal) return goal;
  }
  return nullptr;
}

void MergeOrderUI::FlyItemToCard(const std::string& configId, const engine::SceneObject& from) const {
  const engine::SceneObject* collector = CollectorOf(configId);
  MergeItemAnimation::SplitAndFly(&from, RewardHelper::GetRewardSpriteIcon(configId),
                                  collector ? collector : &orderRewardCon->Object(),
                                  {.sum = 1, .size = 50, .scatter = 1.7f, .seconds = 0.8f});
}

void MergeOrderUI::PlayDailyChallengeAnima(const std::string& configId, const std::string& text) {
  constexpr float kSeconds = 0.3f;
  const engine::Sprite* item = GetItemUISprite(configId);
  SetClickMaskActive(true);
  orderDailyChallengeCon->Fresh();
  MergeItemAnimation::MergeItemFreeFly(&orderDailyChallengeCon->Object(), item, &orderRewardCon->Object(), kSeconds,
                                       [bar = engine::Ref<MergeOrderUI>(this)] {
                                         if (bar) bar->RefreshSoon();
                                       });
  OrderDailyChallengeTip::Open({text, item});
}

void MergeOrderUI::FreshHighLightItems() {
  Hints::Orders orders{.guests = cards_.size()};
  for (const auto& card : cards_) orders.needs.push_back(card->Order().needs);
  for (const auto& card : sideCards_) orders.needs.push_back(card->Needs());
  for (const auto& needs : orders.needs) {
    for (const std::string& configId : needs) MainBoard::Instance().AddShownInOrders(configId);
  }
  if (!board_) return;
  const auto isBefore = [](const auto& a, const auto& b) {
    return std::pair(-a->Order().SortOrder(), a->Order().orderId) <
           std::pair(-b->Order().SortOrder(), b->Order().orderId);
  };
  const auto first = std::min_element(cards_.begin(), cards_.end(), isBefore);
  if (first != cards_.end()) orders.first = (*first)->Order().needs;
  board_->FreshOrderHighLight(std::move(orders));
}

// ---- serving

void MergeOrderUI::OnDoneClicked(MergeOrderItem& card) {
  const auto serve = [bar = engine::Ref<MergeOrderUI>(this), guest = engine::Ref<MergeOrderItem>(&card)] {
    if (bar && guest) bar->Submit(*guest);
  };
  if (!MergeItemDialog::AskForStored(card.Order().needs, serve)) RefreshSoon();
}

// One guest after the other: until this one has left, the bar takes no taps and stays as it is.
void MergeOrderUI::Submit(MergeOrderItem& card) {
  if (isInDelayRefresh_) return;
  SetClickMaskActive(true);
  isInDelayRefresh_ = true;
  try {
    if (const std::optional<ServeResult> served = Serve(card.Order())) {
      SoundExtension::PlaySound(OrderSounds::Serve);
      if (finger_) finger_->FinishGuide(MergeFingerGuideType::FinishOrder);
      const std::shared_ptr<int> flying = FlyItemsTo(card, *served);
      board_->DriftDown(served->bubbles, card.DoneButton());
      Start(SeeOff(&card, *served, flying));
      return;
    }
  } catch (...) {
    AllowRefresh();
    throw;
  }
  AllowRefresh();
}

void MergeOrderUI::AllowRefresh() {
  SetClickMaskActive(false);
  isInDelayRefresh_ = false;
  RefreshSoon();
}

std::shared_ptr<int> MergeOrderUI::FlyItemsTo(const MergeOrderItem& card, const ServeResult& served) const {
  constexpr float kFromStorage = 0.5f;
  auto flying = std::make_shared<int>(static_cast<int>(served.pieces.size()));
  for (size_t i = 0; i < served.pieces.size(); ++i) {
    OrderNeedItem& need = card.Need(i);
    const auto arrived = [flying, need = engine::Ref<OrderNeedItem>(&need)] {
      --*flying;
      if (need) need->ShowArrival();
    };
    if (const Board::Cell* cell = served.pieces[i].cell) {
      board_->RemoveAndFlyMergeItem(*cell, need.Object(), arrived);
    } else {
      MergeItemAnimation::MergeItemFreeFly(board_->Drawer.Get(), need.Picture(), &need.Object(), kFromStorage, arrived);
    }
  }
  return flying;
}

engine::Routine MergeOrderUI::SeeOff(engine::Ref<MergeOrderItem> card, ServeResult served,
                                     std::shared_ptr<int> flying) {
  const auto haveArrived = [&flying] { return *flying == 0; };
  co_await engine::Until(haveArrived);
  ShowPayment(*card, served);
  co_await engine::Seconds(card->Leave());
  isInDelayRefresh_ = false;
  std::erase(cards_, card);
  OnFreshOrderView(true);
  for (const auto& [configId, count] : served.items) {
    for (int i = 0; i < count && !CollectorOf(configId); ++i) FlyItemToCard(configId, card->Purse());
  }
  card->Object().Destroy();
}

// Items that wait in the reward card follow later, since that card may not be there yet.
void MergeOrderUI::ShowPayment(MergeOrderItem& card, const ServeResult& served) {
  constexpr MergeItemAnimation::Pieces kPieces{.size = 42, .seconds = 0.8f};
  card.ShowPaid();
  const engine::SceneObject* purse = &card.Purse();
  for (const ServeResult::Money& money : served.money) {
    TrailEffectUI::FlyReward(GoalOf(money.counter), purse, money.flight, kPieces);
  }
  if (card.Order().tickets > 0) {
    engine::SceneObject& goal = orderPackerCon->TicketGoal();
    MergeItemAnimation::SplitAndFly(purse, card.TicketPicture(), &goal, kPieces, [icon = engine::Ref(goal)] {
      if (icon) ShakeIcon(*icon);
    });
  }
  for (const auto& [configId, count] : served.items) {
    for (int i = 0; i < count && CollectorOf(configId); ++i) FlyItemToCard(configId, *purse);
  }
}

}  // namespace game
