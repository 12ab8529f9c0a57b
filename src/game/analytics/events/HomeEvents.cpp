#include "game/analytics/events/HomeEvents.h"

#include <iterator>
#include <string>
#include <utility>

#include "engine/base/files/Secrets.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/store/Preferences.h"
#include "framework/language/Language.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/outside/Outside.h"
#include "game/analytics/TLog.h"
#include "game/analytics/records/Event.h"
#include "game/analytics/records/EventParts.h"
#include "game/core/GameEntry.h"
#include "game/core/testing/TestConfig.h"
#include "game/core/utils/Properties.h"

namespace game::TLog {
namespace {

engine::PerRun<bool> homePageShown;

// Reports how long a wardrobe page was open.
void ReportPageTime(const char* event, const char* page, engine::UnixTime startTime) {
  const int64_t passed = (engine::Clock::Instance().UnixMs() - startTime).count();
  if (passed < 1) return;
  Event{event, kCommon, Number{"duration"}}(passed);
  engine::Log::Info(std::string("====+") + page + " + " + AsText(passed));
}

}  // namespace

void LoadingPageShow(int time) {
  constexpr Event kRecord{"loading_page_show", Number{"time"}};
  kRecord(time);
  engine::Preferences::Instance().SetInt("store_error_path", 1);
}

void MarkTest() {
  constexpr Event kRecord{"mark_test", kCommon, Choice{"is_test", "1", "0"}};
  kRecord(TestConfig::IsEnableDebug());
}

void MainPageEnter() {
  constexpr Event kRecord{"main_page_enter", kCommon, Text{"token"}};
  kRecord(engine::Masked(framework::Outside::Instance().Analytics().AuthToken()));
}

void HomePageShow(engine::UnixTime startTime) {
  constexpr int64_t kHour = 3'600'000;
  constexpr Event kRecord{"home_page_show", Choice{"time", "1", "0"}, Number{"duration"}};
  const int64_t passed = (engine::Clock::Instance().UnixMs() - startTime).count();
  if (passed < 1 || passed >= kHour) return;
  kRecord(std::exchange(*homePageShown, true), passed);
}

void DailybounsPopupShow(int collectButtonStatus, int day, int cycleIndex) {
  constexpr Event kRecord{"dailybouns_popup_show", kCommon, Number{"collect_button_status"}, Number{"day"},
                          Number{"cycle_index"}};
  kRecord(collectButtonStatus, day, cycleIndex);
  SendKafka("dailybouns_popup_show", "1");
}

void CollectionPopupShow() {
  constexpr Event kRecord{"collection_popup_show", kCommon};
  kRecord();
}

void CollectionPopupShow(std::string_view sourceType) {
  constexpr Event kRecord{"collection_popup_show", Text{"source_type"}};
  kRecord(sourceType);
}

int WardrobeCharaIdToTLogId(int characterId) {
  constexpr int kFirst = 23, kIds[] = {1, 2, 3, 4, 6, 7, 8, 5};
  const int place = characterId - kFirst;
  return place >= 0 && place < std::ssize(kIds) ? kIds[place] : 1;
}

void ClothingPageShow(engine::UnixTime startTime) {
  ReportPageTime("clothing_page_show", "clothing", startTime);
}

void MakeupPageShow(engine::UnixTime startTime) {
  ReportPageTime("makeup_page_show", "makeup", startTime);
}

void WardrobeClick(int characterId, bool unlocked) {
  constexpr Event kRecord{"wardrobe_click", Choice{"character_state", "1", "2"}, Number{"character_id"}};
  kRecord(unlocked, WardrobeCharaIdToTLogId(characterId));
}

void ClosetPageShow(int characterId) {
  constexpr Event kRecord{"closet_page_show", Number{"character_id"}};
  kRecord(WardrobeCharaIdToTLogId(characterId));
}

void ClosetPageClick(int characterId, int action) {
  constexpr Event kRecord{"closet_page_click", Number{"character_id"}, Number{"action"}};
  kRecord(WardrobeCharaIdToTLogId(characterId), action);
}

void ClosetGain(int characterId, int totalCharmValue, int characterCharmValue) {
  constexpr Event kRecord{"closet_gain", Number{"characterId"}, Number{"total_charm_value"},
                          Number{"character_charm_value"}};
  kRecord(WardrobeCharaIdToTLogId(characterId), totalCharmValue, characterCharmValue);
}

void LanguageRecord(std::string_view sourceType) {
  constexpr Event kRecord{"language_record", Text{"device_lan"}, Text{"source_type"}};
  const auto& localization = GameEntry::Localization();
  kRecord(framework::NameOf(localization.SystemLanguage()), sourceType);
}

}  // namespace game::TLog
