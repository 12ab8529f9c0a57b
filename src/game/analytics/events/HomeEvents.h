#pragma once

#include <cstdint>

#include "engine/base/run/DateTime.h"
#include "game/analytics/records/Event.h"

/// The start, the home page with its pop-ups, the wardrobe, and the account.
namespace game::TLog {

inline constexpr Event LoadingPageEnter{"loading_page_enter", Number{"time"}};
/// Also sets the `error_path` that StoreReward reports from now on.
void LoadingPageShow(int time);
inline constexpr Event LoadingDataGenerate{"loading_data_generate", kCommon, Number{"time"}};
inline constexpr SdkEvent ThinkingFinishLoading{"finish_loading", Flag{"if_first"}};
inline constexpr SdkEvent ThinkingEnterExp{"enter_exp", Text{"exp_id"}};
void MarkTest();
void MainPageEnter();
inline constexpr Event TimeDuration{"time_duration", kCommon, Number{"type"}, Number{"time"}};
inline constexpr Event CrossDay{"cross_day_load_data", kCommon};
inline constexpr Event TabClick{"tab_click", Number{"source_type"}, Text{"action"}};
inline constexpr Event RateShow{"rate_show", Number{"record"}, TextIfAny{"action"}, TextIfAny{"star"}};

// Daily pop-ups

void DailybounsPopupShow(int collectButtonStatus, int day, int cycleIndex);
inline constexpr Event DailybounsPopupClick{
    "dailybouns_popup_click", kCommon, Number{"click_record"}, Number{"day"}, Text{"reward"}, Number{"cycle_index"}};
inline constexpr Event DailybounsPopupClose{"dailybouns_popup_close", kCommon, Number{"duraiton"}};
inline constexpr Event DailyReward{"daily_reward", Text{"action"}, TextIfAny{"click_record"}};
inline constexpr Event LuckywheelPopupShow{"luckywheel_popup_show", kCommon, Number{"spin_button_status"},
                                           Number{"valid_num"}};
inline constexpr Event LuckywheelPopupClick{"luckywheel_popup_click", kCommon, Number{"click_record"},
                                            Number{"valid_num"}, Number{"reward"}};
inline constexpr Event LuckywheelPopupClose{"luckywheel_popup_close", kCommon, Number{"duration"}};
inline constexpr Event WheelPopup{"wheel_popup", Number{"source_type"}, Text{"action"}};
inline constexpr Event FloatShow{"float_show", kCommon};
inline constexpr Event FloatClick{"float_click", kCommon, Text{"reward"}};

void CollectionPopupShow();
void CollectionPopupShow(std::string_view sourceType);
inline constexpr Event CollectionPopupClick{"collection_popup_click", kCommon, Number{"button_type"}, Text{"click_id"}};
inline constexpr Event CollectionPopupClose{"collection_popup_close", kCommon, Number{"duration"}};
inline constexpr SdkEvent ThinkingCollectionUnlock{"collection_unlock", Text{"collection_id"}};

// Wardrobe. Records number the characters differently from the game

int WardrobeCharaIdToTLogId(int characterId);
/// Both take the Unix time in milliseconds at which the page was opened.
void ClothingPageShow(engine::UnixTime startTime);
void MakeupPageShow(engine::UnixTime startTime);
inline constexpr Event ClothingPageDressClick{"clothing_page_dress_click", kCommon, Text{"record"}};
inline constexpr Event MakeupPageMakeupClick{"makeup_page_makeup_click", kCommon, Text{"record"}};
inline constexpr Event WardrobeShow{"wardrobe_show", Fixed{"source_type", "4"}, Fact{"chapter", "chapter"}};
void WardrobeClick(int characterId, bool unlocked);
inline constexpr Event CharacterCharmShow{"Character_charm_show", Number{"source_type"}};
inline constexpr Event TotalCharmShow{"Total_charm_show", Number{"source_type"}};
inline constexpr Event CharacterCharmClick{"Character_charm_click", Number{"current_charm_level"}, kMatchLevel,
                                           kChapter};
inline constexpr Event TotalCharmClick{"Total_charm_click", Number{"current_charm_level"}, kMatchLevel, kChapter};
void ClosetPageShow(int characterId);
void ClosetPageClick(int characterId, int action);
inline constexpr Event ClosetPageBuy{"closet_page_buy",   Number{"click_record"},  Text{"currency"},
                                     Number{"click_num"}, Number{"click_item_id"}, Number{"click_item_part"}};
void ClosetGain(int characterId, int totalCharmValue, int characterCharmValue);
inline constexpr Event WardrobeButtonShow{"wardrobe_button_show", kMatchLevel, kChapter};
inline constexpr Event WardrobeButtonClick{"wardrobe_button_click", Fixed{"action", "click"}, kMatchLevel, kChapter};
inline constexpr Event WardrobeGuideClick{"wardrobe_guide_click", Text{"action"}};

// Account, language, notices

inline constexpr Event LoginImpression{"login_impression", Text{"type"}, Number{"source_type"}};
inline constexpr Event LoginClick{"login_click", Text{"type"}, Number{"source_type"}};
inline constexpr Event LogoutClick{"logout_click", Text{"type"}, Number{"source_type"}};
inline constexpr Event LoginResult{"login_result", Text{"type"}, Number{"source_type"}, Number{"login_result"}};
inline constexpr Event LoginUserDataSync{"login_user_data_sync", Text{"action"}, TextIfAny{"userData"},
                                         TextIfAny{"source"}};
inline constexpr Event LoginLoad{"login_load", Text{"login_load_result"}};
void LanguageRecord(std::string_view sourceType);
inline constexpr Event LanguageSetting{"language_setting", Text{"action"}, TextIfAny{"before_lan"}};
inline constexpr Event PathNotiPopup{"path_noti_popup", Text{"action"}, Text{"status"}};

// Never sent: analysts know these events, but nothing in the game triggers them

/// `startTime` is in Unix milliseconds. Visits of an hour or more are not reported.
void HomePageShow(engine::UnixTime startTime);
inline constexpr Event EventPopup{"event_popup", Text{"action"}};
inline constexpr Event NotepadEntranceClick{"notepad_entrance_click", Text{"action"}};
inline constexpr Event WheelEntranceClick{"wheel_entrance_click"};
inline constexpr Event LoginEntranceClick{"login_entrance_click", Text{"action"}};
inline constexpr Event NotiStatus{"noti_status", Text{"source"}, Text{"type"}, Text{"action"}};
inline constexpr Event TrackSource{"track_source", TextIfAny{"media_source"}};

}  // namespace game::TLog
