#include "game/merge/bubbles/BubblePause.h"

#include <algorithm>
#include <iterator>

#include "game/merge/board/MainBoard.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr int kShops[] = {UIFormType::MergePurchaseDialog, UIFormType::SpecialOfferDialog,
                          UIFormType::CommonPackerDialog};

int Gems() {
  return User().Model().DiamondCount;
}

bool IsShop(const engine::Args& args) {
  return std::find(std::begin(kShops), std::end(kShops), args.Get<int>(0)) != std::end(kShops);
}

}  // namespace

void BubblePause::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::FormOpened, engine::On<&BubblePause::OnFormOpened>(this));
  EventManager::Instance().AddEventListener(EventId::FormClosed, engine::On<&BubblePause::OnFormClosed>(this));
}

void BubblePause::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::FormOpened, engine::On<&BubblePause::OnFormOpened>(this));
  EventManager::Instance().RemoveEventListener(EventId::FormClosed, engine::On<&BubblePause::OnFormClosed>(this));
  hold_.reset();
  shops_ = 0;
}

void BubblePause::OnFormOpened(engine::Args& args) {
  if (!IsShop(args) || shops_++ > 0) return;
  std::vector<ItemRecord> items;
  for (const Board::Cell& cell : MainBoard::Instance().Cells()) items.push_back(cell.itemStatus);
  hold_.emplace(*this, items);
  gems_ = Gems();
}

void BubblePause::OnFormClosed(engine::Args& args) {
  if (!IsShop(args) || shops_ == 0 || --shops_ > 0) return;
  if (gems_ < hold_->HighestPrice() && Gems() > gems_) hold_->Refill();
  hold_.reset();
}

}  // namespace game
