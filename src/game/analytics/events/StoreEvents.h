#pragma once

#include <string>
#include <string_view>

#include "game/analytics/records/Event.h"

/// The store, its offers and its payments.
namespace game::TLog {

/// What opened the store or an offer.
enum class StoreShowSourceFrom {
  CatFeedMainUI = -32,
  DailyOffer = -31,
  ActivitySkiMainDialog = -30,
  PackerUI = -29,
  GemItemHandler = -28,
  ActivitySpring = -27,
  RefillLiveDialog = -26,
  DailyOfferRefresh = -25,
  ConsecutiveFailPropDialog = -24,
  IAPProductHelper = -23,
  EnergyForDiamonds = -20,
  ChapterFinish = -19,
  BuyNewStoryDialog = -18,
  MergeOrderUI = -17,
  PrizeWheel = -15,
  UIMainForm = -13,
  HardLevelRewardDialog = -12,
  Debug = -10,
  DailyReward = -7,
  DressItem = -6,
  AutoRun = -5,
  CharmRewardDialog = -4,
  Task = -3,
  DailyVip = -2,
  MergeSceneStoreBtn = 2,
  EnergyCounter = 3,
  GamePassUnlockBtn = 6,
  MergeUIIcon = 7,
  MainUIGiftBtn = 8,
  NoEnergy = 10,
  NoDiamond = 11,
  NoCoin = 12,
  LoginAutoOpen = 13,
  None = 99,
  BottomBar = -33,
  CollectionUI = -34,
  NotEnoughCoinDialog = -36,
};

/// Starts a store session. Values in `extra` replace others of the same name.
void StoreShowNew(std::string_view sessionId, Code openFrom, const Properties& extra = {});
/// Records that the store was opened. Later payments are attributed to `source`.
void StoreImpression(Code source);
inline constexpr Event StoreClick{"store_click", kCommon, kStoreSession, Text{"click_item"}};
inline constexpr Event StorePurchase{"store_purchase",    kCommon,      Text{"type"},
                                     Number{"pay_type"},  Text{"num"},  Number{"source_type"},
                                     Text{"pay_problem"}, kStoreSession};

struct Payment {
  std::string product;  ///< product id in the phone's app store
  int status = 0;
  std::string localCurrency, localPrice;
  std::string failure;
  std::string orderId;
};
/// Call this before granting the goods, because the common parameters include the player's balance.
void StorePayment(const Payment& payment);
void StorePaymentOrigin(std::string_view product, int status, Code source);
void StoreReward(std::string_view product, std::string_view orderId, int rewardType);
inline constexpr Event StoreRewardStatus{"store_reward_status", Text{"reward_status"}, Text{"fail_purchase_id"}};
inline constexpr Event DailyOffers{"daily_offers", kCommon, Text{"item"}, Number{"diamond_value"}};

/// How a purchase was paid for.
enum class StorePayType { Money, Diamond, Ad, Free, Other };
/// `source` is a code from kShopSources in StoreEvents.cpp.
void ThinkingShopShow(Code source, std::string_view goods, std::string_view sessionId, Code openFrom,
                      const Properties& extra = {});
void ThinkingShopClick(std::string_view goods, std::string_view sessionId, Code payType);
void ThinkingShopBuy(int count, Code payType, std::string_view goods, int source, int sessionId);
inline constexpr SdkEvent ThinkingShopRefresh{"shop_refresh", Text{"refresh_cost_type"}, Text{"refresh_type"}};
/// `price` is the table's price in dollars.
void ThinkingPayOrder(std::string_view goods, std::string_view price, std::string_view status, const Payment& payment);

// Offers

// The index and the cycle of the gift are swapped. Keep it so, because existing reports rely on it.
inline constexpr Fact kGiftCycle{"NowCycle", "endless_gift_index"}, kGiftIndex{"NowIndex", "endless_gift_cycle"};
inline constexpr Event EndlessGiftShow{"endless_gift_show", kCommon,    Number{"source"}, Number{"ID"},
                                       Text{"Eventid"},     kGiftCycle, kGiftIndex};
inline constexpr Event EndlessGiftClick{"endless_gift_click", kCommon,    Number{"source"}, Number{"ID"},
                                        Number{"Eventid"},    kGiftCycle, kGiftIndex};

// Never sent: analysts know these events, but nothing in the game triggers them

void SalePopup(std::string_view action, std::string_view type, int source, std::string_view paymentStatus);
inline constexpr Event StoreEntrance{"Store_entrance", Text{"action"}};
inline constexpr Event VipRewardCountAbove3TimeOneDay{"VipRewardCountAbove3TimeOneDay"};
inline constexpr Event NewcomerPopup{"newcomer_popup", Text{"action"},   TextIfAny{"type"},
                                     Number{"source"}, TextIfAny{"num"}, TextIfAny{"payment_status"}};
inline constexpr Event StoreImpNodata{"store_imp_nodata", Text{"action"}, Text{"click_record"}};
inline constexpr Event StorePopupShow{"store_popup_show", Text{"source_type"}};
inline constexpr Event PurchaseConfirm{"purchase_confirm",  Text{"purchase_id"}, Text{"scene"},
                                       Text{"charge_data"}, Text{"order_id"},    Number{"price"}};
inline constexpr Event PurchaseThenRestart{"purchase_then_restart"};
inline constexpr Event SuperSaleEntrance{"super_sale_entrance"};
inline constexpr Event SuperSalePopup{"super_sale_popup", Text{"action"}, Text{"click_record"}, Text{"product_id"},
                                      Text{"sale_level"}};
inline constexpr Event ChapterRewardEntrance{
    "chapter_Reward_entrance",   Text{"action"},  Number{"chapter_purchase_level"},
    Number{"user_purchase_num"}, Text{"up_down"}, Number{"before_purchase_level"}};
inline constexpr Event ChapterRewardPopup{
    "chapter_reward_popup",      Text{"action"},  Text{"click_record"},           Number{"chapter_purchase_level"},
    Number{"user_purchase_num"}, Text{"up_down"}, Number{"before_purchase_level"}};
inline constexpr Event CoinpopupIaaShow{"coinpopup_iaa_show"};
inline constexpr Event CoinpopupIaaClick{"coinpopup_iaa_click"};
inline constexpr Event CoinpopupIapShow{"coinpopup_iap_show"};
inline constexpr Event CoinpopupIapClick{"coinpopup_iap_click"};
inline constexpr Event GoldenSpecialEntranceClick{"GoldenSpecial_entrance_click", Text{"action"}};
inline constexpr Event GoldenSpecialFreeRewards{"GoldenSpecial_free_rewards", Text{"action"}, Text{"get_record"}};
inline constexpr Event GoldentIcketWinPopup{"Goldent_icket_win_popup", Text{"action"}};
inline constexpr Event FrenzyCrushEntranceClick{"FrenzyCrush_entrance_click", TextIfAny{"action"}};
inline constexpr Event FrenzyCrushPopupShow{"FrenzyCrush_popup_show", Number{"source_type"}};
inline constexpr Event HolidaypackageEntranceClick{"holidaypackage_entrance_click", TextIfAny{"action"}};
inline constexpr Event HolidaypackagePopupShow{"holidaypackage_popup_show", Number{"source_type"}};
inline constexpr Event OpeneggNomalPopupShow{"openegg_nomal_popup_show", TextIfAny{"action"}};
inline constexpr Event OpeneggGoldenPopupShow{"openegg_golden_popup_show", TextIfAny{"action"}};
inline constexpr Event WeekendBonusEntranceClick{"weekend_bonus_entrance_click", Text{"action"}};
inline constexpr Event WeekendBonusPopupShow{"weekend_bonus_popup_show", Number{"source_type"}};
inline constexpr Event BackPopupShow{"back_popup_show"};
inline constexpr Event BackPopupClick{"back_popup_click", Text{"cycle"}, Text{"day"}};
inline constexpr Event BackPopupGet{"back_popup_get", Text{"cycle"}, Text{"day"}};
inline constexpr Event VIPCard{"VIP_card", Text{"action"}, Text{"source_type"}};
inline constexpr Event VIPDailyBonus{"VIP_daily_bonus", Text{"action"}, Text{"get_record"}, Text{"dated_iff"}};
inline constexpr Event VipEntranceClick{"vip_entrance_click", Text{"action"}};

}  // namespace game::TLog
