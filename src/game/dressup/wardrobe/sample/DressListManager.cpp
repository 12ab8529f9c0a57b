#include "game/dressup/wardrobe/sample/DressListManager.h"

#include <algorithm>
#include <iterator>
#include <limits>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Numbers.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

engine::PerRun<bool> closetShow;

DressType AnyTypeOf(DressMainType mainType) {
  const auto between = [](DressType first, DressType last) {
    return static_cast<DressType>(
        engine::Random::Instance().Range(static_cast<int>(first), static_cast<int>(last) + 1));
  };
  if (mainType == DressMainType::Room) return DressType::Room;
  return mainType == DressMainType::MakeUp ? between(DressType::HeadCut, DressType::Eye)
                                           : between(DressType::Dress, DressType::Hand);
}

DressItemInfo Invent(DressMainType mainType, DressType type) {
  constexpr int kPrice = 300, kMaxStars = 5;
  engine::Random& random = engine::Random::Instance();
  const std::string id = engine::ToText(random.Range(0, std::numeric_limits<int>::max()));
  return {.ItemID = id,
          .ItemSprite = "wear/dress/dress1-01",
          .Owned = random.Range(0, 2) == 1,
          .Price = kPrice,
          .StarLevel = random.Range(0, kMaxStars + 1),
          .DressMainType = mainType,
          .DressType = type,
          .OnclickEvent = [id](SampleDressItem&) { engine::Log::Info(id); }};
}

std::vector<DressItemInfo> InventMany() {
  constexpr int kMin = 20, kMax = 40, kDresses = 30, kMainTypes = 3;
  std::vector<DressItemInfo> items;
  for (int left = engine::Random::Instance().Range(kMin, kMax); left > 0; --left) {
    const auto mainType = static_cast<DressMainType>(engine::Random::Instance().Range(0, kMainTypes));
    items.push_back(Invent(mainType, AnyTypeOf(mainType)));
  }
  for (int i = 0; i < kDresses; ++i) items.push_back(Invent(DressMainType::Clothing, DressType::Dress));
  return items;
}

}  // namespace

void DressListManager::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  for (const auto& list : MainLists) {
    list->ListenToMain([this, list] { OpenMainList(*list); });
    list->IsDefaultMainList ? list->Show() : list->Hide();
    if (list->IsDefaultMainList) current_ = *list;
  }
  UIExtension::AddClickListener(*ClosetToggle, engine::On<&DressListManager::ShowCurTypeOwned>(this));
  AddDresses(InventMany());
}

void DressListManager::OnOpen(const engine::Value& userData) {
  UGuiForm::OnOpen(userData);
  ClosetToggle->Show(*closetShow);
}

void DressListManager::OpenMainList(DressMainList& list) {
  if (&list == current_.Get() || list.OnAnimation()) return;
  current_->Hide();
  list.Show();
  current_ = list;
}

void DressListManager::ShowCurTypeOwned(bool only) {
  *closetShow = only;
  current_->CurDressList().SetShowUnowned(!only);
}

void DressListManager::AddDresses(std::vector<DressItemInfo> items) {
  waiting_.insert(waiting_.end(), std::make_move_iterator(items.begin()), std::make_move_iterator(items.end()));
}

void DressListManager::OnFrame(float) {
  constexpr int kPerFrame = 12;
  for (int i = 0; i < kPerFrame && !waiting_.empty(); ++i) {
    MakeCells(waiting_.front());
    waiting_.pop_front();
  }
}

void DressListManager::MakeCells(const DressItemInfo& item) {
  for (const auto& mainList : MainLists) {
    DressList* list = mainList->GetDressList(item.DressType);
    const bool isOfMainType = mainList->DressMainType == static_cast<int>(item.DressMainType);
    if (list && isOfMainType) list->AddDressItem(*DressItemTemplate, item);
  }
}

}  // namespace game
