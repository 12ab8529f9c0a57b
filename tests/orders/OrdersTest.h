#pragma once

#include <gmock/gmock.h>

#include <string>
#include <vector>

#include "board/NewItem.h"
#include "data/LoadTables.h"
#include "engine/app/App.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Random.h"
#include "engine/scene/World.h"
#include "framework/Framework.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/launch/WholeApp.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/merge/collection/MergeCollProxy.h"
#include "game/orders/Guests.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/Serving.h"
#include "game/passes/daily/BoutiqueDayProxy.h"
#include "player/Belongings.h"
#include "support/Complaints.h"
#include "support/Folders.h"
#include "support/TempFolder.h"
#include "support/TestOptions.h"

namespace game {

/// A new player with the real game's tables and an empty board, but without screens.
class OrdersTest : public testing::Test {
 protected:
  OrdersTest() { Begin(); }

  /// Starts the game. From the second time on, it finds what was saved.
  void Begin() {
    app_.reset();
    engine::Options options = TestOptions(GameContent());
    options.data = data_.Path();
    app_.emplace(options);
    NoteComplaints(complaints_);
    engine::Clock::Instance().AdvanceOnlyInSteps();
    engine::Random::Instance().Seed(1);
    framework::Framework::Instance().Join(*app_);
    engine::World::Instance().AddScene("Start").AddChild("WholeApp").Add<WholeApp>();
    LoadTables(*app_);
    ProxyManager& parts = ProxyManager::Instance();
    parts.Register<MergeProxy>();
    parts.Register<MergeCollProxy>();
    parts.Register<MergeOrderProxy>();
    parts.Register<CatFeedProxy>();
    parts.Register<BoutiqueDayProxy>();
    parts.InitProxy();
  }
  static void ClearBoard() {
    for (Board::Cell& cell : MainBoard::Instance().Cells()) cell = {.x = cell.x, .y = cell.y};
  }

  static Board::Cell& Put(const std::string& configId) { return *MainBoard::Instance().Place(New(configId)); }
  static int OnBoard(const std::string& configId) { return ItemRules::FindMergeItemNumInItems(configId); }

  /// Returns the ids of all visible orders.
  static std::vector<int> Shown() {
    std::vector<int> ids;
    for (const ShownOrder& order : OrdersAtCounter()) ids.push_back(order.orderId);
    return ids;
  }
  static ShownOrder Order(int id) {
    for (const ShownOrder& order : OrdersAtCounter()) {
      if (order.orderId == id) return order;
    }
    ADD_FAILURE() << "no guest has the order " << id;
    return {};
  }
  /// Serves the order with items created for it.
  static void ServeWithGifts(const ShownOrder& order) {
    for (const std::string& need : order.needs) Put(need);
    ASSERT_TRUE(Serve(order)) << order.orderId;
  }

  std::vector<std::string> complaints_;
  TempFolder data_;
  std::optional<engine::App> app_;
};

}  // namespace game
