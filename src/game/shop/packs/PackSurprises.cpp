#include "game/shop/packs/PackSurprises.h"

#include <set>
#include <string>

#include "engine/base/run/PerRun.h"
#include "game/player/lessons/Teaching.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/CommonPacks.h"
#include "game/shop/packs/PackOffers.h"
#include "game/shop/packs/PackSales.h"

namespace game {
namespace {

using Row = DRMergePurchaseItem;
using From = TLog::StoreShowSourceFrom;
constexpr int kNew = 1;  // the PopupType of packs that greet the player

// Names of the packs that have come up in this session.
engine::PerRun<std::set<std::string>> shownPacks;

bool CanOpenNow(const Row& pack) {
  constexpr int64_t kMinPause = 5 * TimeUtils::MinuteSeconds;
  constexpr size_t kMaxInARun = 3;
  local_seconds& last = Shop().Model().LastShowByBackMain;
  return shownPacks->size() < kMaxInARun && !shownPacks->contains(pack.ProductName) &&
         !Teaching::Instance().IsInGuide() && TimeUtils::TimeLeft(last, kMinPause) == 0;
}

// Opens the first pack on sale that passes the test.
template <class Test>
bool OpenBest(Test&& test, From from = From::MainUIGiftBtn) {
  constexpr int kAutomatic = 5;
  for (const Row* pack : PackOffers::All()) {
    const Row* sold = CanOpenNow(*pack) && test(*pack) ? PackOffers::OnSale(*pack) : nullptr;
    if (!sold) continue;
    shownPacks->insert(sold->ProductName);
    PackOffers::Open(*sold, kAutomatic, from);
    return true;
  }
  return false;
}

// Whether the pack is new to the player. Of the common pack, only the smallest size counts as new.
bool IsNewPack(const Row& pack) {
  if (!CommonPacks::IsCommonPack(pack)) return pack.PopupType == kNew && PackSales::CheckIfFirstOpen(pack);
  const Row* size = CommonPacks::Offered();
  return size && size->PopupType == kNew;
}

}  // namespace

bool PackSurprises::OfferNewPack() {
  for (const Row* pack : PackOffers::All()) {
    if (pack->PopupType != kNew) PackSales::CheckIfFirstOpen(*pack);
    Shop().UnifiedData(pack->ProductKey);
  }
  return OpenBest(IsNewPack, From::LoginAutoOpen);
}

bool PackSurprises::OfferAfterCounter() {
  return OpenBest([](const Row& pack) { return !pack.PackIconPic.empty(); });
}

bool PackSurprises::OfferForShortage(Lack lack) {
  return OpenBest([lack](const Row& pack) { return pack.PopupType == lack; });
}

}  // namespace game
