#include "game/analytics/events/StoreEvents.h"

#include "engine/base/run/PerRun.h"
#include "engine/store/Preferences.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/analytics/TLog.h"
#include "game/analytics/events/Labels.h"
#include "game/analytics/records/Facts.h"
#include "game/core/GameEntry.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"

namespace game::TLog {
namespace {

constexpr Label kShopSources[] = {
    {1, "主动商城界面展示"},          // the player opened the store
    {2, "点击体力"},                  // the player tapped their energy
    {3, "点击钻石"},                  // the player tapped their diamonds
    {4, "玩家主动点击礼包入口-{0}"},  // the player tapped a pack's button
    {5, "礼包自动弹出-{0}"},          // a pack popped up by itself
    {6, "体力不足界面下方礼包-{0}"},  // the pack below the energy offers
    {7, "钻石不足跳转商城"},          // the player ran out of diamonds
    {8, "其他"},                      // other
};
constexpr Label kPayTypes[] = {{StorePayType::Money, "美元"},
                               {StorePayType::Diamond, "钻石"},
                               {StorePayType::Ad, "激励视频"},
                               {StorePayType::Free, "免费送"},
                               {StorePayType::Other, "其他"}};

// What last opened the store. Purchases are attributed to it.
struct Visit {
  std::string session;
  int impression = 11;  // other
  std::string label, key;
};
engine::PerRun<Visit> visit;

std::string WithTime(std::string_view session) {
  return std::string(session) + AsText(TimeUtils::GetTimeStampSeconds());
}

}  // namespace

void AddStoreSession(Properties& properties) {
  properties["session_id"] = visit->session;
}

void StoreShowNew(std::string_view sessionId, Code openFrom, const Properties& extra) {
  visit->session = sessionId;
  Properties properties;
  AddBasicParams(properties);
  properties["session_id"] = sessionId;
  properties["source_from"] = AsText(openFrom.value);
  AddAll(properties, extra);
  Record("store_show", std::move(properties));
}

void StoreImpression(Code source) {
  constexpr Event kRecord{"store_impression", kCommon, Number{"source_type"}, kStoreSession};
  kRecord(source.value);
  visit->impression = source.value;
}

void StorePayment(const Payment& payment) {
  constexpr Event kRecord{"store_payment",     kCommon,
                          TextIfAny{"type"},   Number{"payment_status"},
                          Text{"num"},         Text{"local_currency"},
                          Text{"local_price"}, Text{"purchase_fail"},
                          Text{"order_id"},    Number{"source_type"},
                          kStoreSession};
  kRecord(payment.product, payment.status, DRMergePurchaseItemHelper::GetPrice(payment.product), payment.localCurrency,
          payment.localPrice, payment.failure, payment.orderId, visit->impression);
}

void StorePaymentOrigin(std::string_view product, int status, Code source) {
  constexpr Event kRecord{"store_payment_origin", TextIfAny{"type"}, Number{"payment_status"}, Number{"source_type"},
                          Text{"num"}};
  kRecord(product, status, source.value, DRMergePurchaseItemHelper::GetPrice(product));
}

void StoreReward(std::string_view product, std::string_view orderId, int rewardType) {
  constexpr Event kRecord{"store_reward",        TextIfAny{"type"},    Text{"order_id"},
                          Number{"reward_type"}, Number{"error_path"}, Text{"scene"}};
  const int errorPath = engine::Preferences::Instance().GetInt("store_error_path");
  const std::string scene = GameEntry::Procedure().CurrentName();
  kRecord(product, orderId, rewardType, errorPath, scene);
  DebugLogHelper::RawLogCommond(engine::Format("store_reward, error_path={0}, order_id={1}, scene={2}, reward_type={3}",
                                               errorPath, orderId, scene, rewardType));
}

void ThinkingShopShow(Code source, std::string_view goods, std::string_view sessionId, Code openFrom,
                      const Properties& extra) {
  visit->label = LabelOf(kShopSources, source, goods, AsText(source.value));
  visit->key = AsText(source.value) + '-' + std::string(goods);
  const std::string session = WithTime(sessionId), from = AsText(openFrom.value);
  Properties sdk{{"source_type", visit->label}, {"seeesion_id", session}, {"source_from", from}};
  AddAll(sdk, extra);
  TDAnalyticsHelper::Track("shop_show", std::move(sdk));

  Properties properties;
  AddBasicParams(properties);
  AddAll(properties, {{"source_type", visit->key}, {"seeesion_id", session}, {"source_from", from}});
  AddAll(properties, extra);
  Record("shop_show_new", std::move(properties));
}

void ThinkingShopClick(std::string_view goods, std::string_view sessionId, Code payType) {
  constexpr SdkEvent kSdk{"shop_click", Text{"goods_id"}, Text{"pay_type"}, Text{"source_type"}, Text{"seeesion_id"}};
  constexpr Event kRecord{"shop_click_new",   kCommon, Text{"goods_id"}, Text{"pay_type"}, Text{"source_type"},
                          Text{"seeesion_id"}};
  const std::string session = WithTime(sessionId), paid = LabelOf(kPayTypes, payType, "", AsText(payType.value));
  kSdk(goods, paid, visit->label, session);
  kRecord(goods, paid, visit->key, session);
}

void ThinkingShopBuy(int count, Code payType, std::string_view goods, int source, int sessionId) {
  constexpr SdkEvent kSdk{"shop_buy",       Number{"pay_num"},     Text{"pay_type"},
                          Text{"goods_id"}, Number{"source_type"}, Number{"seeesion_id"}};
  kSdk(count, LabelOf(kPayTypes, payType, "", AsText(payType.value)), goods, source,
       TimeUtils::GetTimeStampSeconds().time_since_epoch().count() + sessionId);
}

void ThinkingPayOrder(std::string_view goods, std::string_view price, std::string_view status, const Payment& payment) {
  const bool first = Facts::Instance().Number("total_pay_num") < 2;
  const auto addPayment = [&](Properties& properties, const std::string& source, const char* yes, const char* no) {
    AddAll(properties, {{"goods_id", std::string(goods)},
                        {"num", std::string(price)},
                        {"payment_status", std::string(status)},
                        {"purchase_fail", payment.failure},
                        {"source_type", source},
                        {"local_currency", payment.localCurrency},
                        {"local_price", payment.localPrice},
                        {"order_id", payment.orderId},
                        {"if_first", first ? yes : no},
                        {"seeesion_id", visit->session}});
  };
  Properties sdk, properties;
  addPayment(sdk, visit->label, "True", "False");
  TDAnalyticsHelper::Track("pay_order", std::move(sdk));
  AddBasicParams(properties);
  addPayment(properties, visit->key, "true", "false");
  Record("pay_order_new", std::move(properties));
}

void SalePopup(std::string_view action, std::string_view type, int source, std::string_view paymentStatus) {
  constexpr Event kRecord{"sale_popup",     Text{"action"}, Text{"type"},
                          Number{"source"}, Text{"num"},    Text{"payment_status"}};
  kRecord(action, type, source, DRMergePurchaseItemHelper::GetPrice(type), paymentStatus);
}

}  // namespace game::TLog
