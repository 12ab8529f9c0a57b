#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "game/data/rows/BoardRows.h"
#include "game/debug/board/BoardActions.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/passes/daily/BoutiqueDayProxy.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

// Returns false if the order is shown already.
bool Show(int orderId) {
  std::vector<int>& shown = game::Orders().lstAddOrders;
  if (engine::Contains(shown, orderId)) return false;
  shown.push_back(orderId);
  return true;
}

// Skips unknown items, because nobody could ever serve them.
std::string NeedsIn(const std::string& text) {
  std::string needs;
  for (const DRMergeItem* item : BoardActions::ParseItems(text)) needs += (needs.empty() ? "" : ",") + item->ConfigId;
  return needs;
}

// Shows an order for each text such as "A2_01,A2_02".
void ShowOwnOrders(const std::vector<std::string>& texts) {
  constexpr int kFirst = 100279;
  for (int i = 0; i < std::ssize(texts); ++i) {
    const std::string needs = NeedsIn(texts[i]);
    if (needs.empty()) continue;
    game::Orders().Dynamic().CreateDebugDynamicInfo(kFirst + i, needs);
    if (!Show(kFirst + i)) continue;
    engine::Log::Error(engine::Format("<color=#00CC00>增加测试配置：{0} -  {1}</color>", kFirst, texts[i]));
  }
  game::Orders().Changed();
}

void CreateOrders(const TesterInput& input) {
  constexpr auto kExample = "A2_01,A2_02|B2_01,B2_02";
  if (input.Text().empty()) return input.SetText(kExample);
  std::vector<std::string> texts = engine::Split(input.Text(), '|');
  std::erase(texts, "");
  ShowOwnOrders(texts);
  BoardActions::ShowResult();
}

// Reads "mb;A2_01,A2_02|B2_01;A1_05": the orders to show, then the items to add. "mbb" keeps what is on the board.
void CreateTestBoard(const TesterInput& input) {
  constexpr auto kExample = "参数不对eg:  mb;XA1_05,XA1_05|XA1_05,XA1_05;XA1_02";
  constexpr auto kShortExample = "参数不对eg:  mb;XA1_05,XA1_05;XA1_02";
  std::vector<std::string> parts = engine::Split(input.Text(), ';');
  std::erase(parts, "");
  const bool clears = !parts.empty() && parts[0] == "mb", keeps = !parts.empty() && parts[0] == "mbb";
  if (!clears && !keeps) return;
  if (parts.size() < 2) {
    BoardActions::Say(kExample);
    return engine::Log::Error(kShortExample);
  }
  if (clears) BoardActions::SellAll();
  ShowOwnOrders(engine::Split(parts[1], '|'));
  if (parts.size() > 2) BoardActions::CreateItemForDebug(BoardActions::ParseItems(parts[2]));
  BoardActions::ShowResult();
}

void ShowOrders(const TesterInput& input) {
  for (const std::string& id : engine::Split(input.Text(), ',')) {
    const int orderId = engine::Parse<int>(id);
    Show(orderId);
    game::Orders().Dynamic().RemoveDynamicInfo(orderId);
  }
  game::Orders().Changed();
  input.CloseScreen();
}

void FinishOrder(const TesterInput&) {
  MergeOrderProxy& orders = game::Orders();
  const MergeOrderProxy::Rows rows = orders.Line().GetRealOrderList();
  if (rows.empty()) return;
  orders.Line().SetOrderDone(rows.front()->OrderId);
  orders.Tiny().ClearTinyOrderRecord();
  orders.Opened().RefreshTempOrder();
  orders.Changed();
}

void FinishTinyOrder(const TesterInput&) {
  MergeOrderProxy& orders = game::Orders();
  orders.Tiny().FinishTinyOrder();
  if (orders.Model().TinyOrders.empty()) orders.Tiny().ClearTinyOrderRecord();
  orders.Changed();
}

// Adds tickets for the boutique day, if one is running.
void AddTickets(const TesterInput& input) {
  if (!BoutiqueDay().HasStarted()) return UIManager::Toast("No boutique day");
  const auto count = engine::TryParse<int>(input.Text());
  if (!count) return;
  BoutiqueDay().AddTicket(*count);
  game::Orders().Changed();
  input.CloseScreen();
}

constexpr TesterAction kOrderActions[] = {
    {"CreateCustomOrder", CreateOrders, BoardActions::kAtCounter},
    {"OnBtnAddOrders", ShowOrders, BoardActions::kAtCounter},
    {"CreateTestEnv", CreateTestBoard, BoardActions::kAtCounter},
    {"FinishOrder", FinishOrder, BoardActions::kAtCounter},
    {"FinishTinyOrder", FinishTinyOrder, BoardActions::kAtCounter},
    {"AddGoldenTicket", AddTickets},
};

}  // namespace

std::span<const TesterAction> BoardActions::Orders() {
  return kOrderActions;
}

}  // namespace game
