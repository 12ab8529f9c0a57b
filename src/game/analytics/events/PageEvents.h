#pragma once

#include <string_view>

#include "game/analytics/records/Event.h"

/// Which page the player sees.
namespace game::TLog {

enum class Page {
  Main = 1,
  Merge,
  Collection,
  Task,
  Bag,
  Store,
  LevelPass,
  GamePass,
  CatFeed,
  Pack,
  Setting,
  LackEnergy,
  LuckyWheel,
  DailyBonus,
  GamePassExp
};
/// `detail` is the key of a pack.
void ThinkingPageShow(Code page, std::string_view detail = "");

inline void ThinkingShowPageMain() {
  ThinkingPageShow(Page::Main);
}
inline void ThinkingShowPageMerge() {
  ThinkingPageShow(Page::Merge);
}
inline void ThinkingShowPageCollection() {
  ThinkingPageShow(Page::Collection);
}
inline void ThinkingShowPageTask() {
  ThinkingPageShow(Page::Task);
}
inline void ThinkingShowPageBag() {
  ThinkingPageShow(Page::Bag);
}
inline void ThinkingShowPageStore() {
  ThinkingPageShow(Page::Store);
}
inline void ThinkingShowPageLevelPass() {
  ThinkingPageShow(Page::LevelPass);
}
inline void ThinkingShowPageGamePass() {
  ThinkingPageShow(Page::GamePass);
}
inline void ThinkingShowPageCatFeed() {
  ThinkingPageShow(Page::CatFeed);
}
inline void ThinkingShowPagePack(std::string_view product) {
  ThinkingPageShow(Page::Pack, product);
}
inline void ThinkingShowPageSetting() {
  ThinkingPageShow(Page::Setting);
}
inline void ThinkingShowPageLackEnergy() {
  ThinkingPageShow(Page::LackEnergy);
}
inline void ThinkingShowPageLuckyWheel() {
  ThinkingPageShow(Page::LuckyWheel);
}
inline void ThinkingShowPageDailyBonus() {
  ThinkingPageShow(Page::DailyBonus);
}
inline void ThinkingShowPageGamePassExp() {
  ThinkingPageShow(Page::GamePassExp);
}

}  // namespace game::TLog
