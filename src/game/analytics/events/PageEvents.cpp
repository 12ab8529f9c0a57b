#include "game/analytics/events/PageEvents.h"

#include "game/analytics/events/Labels.h"

namespace game::TLog {
namespace {

// Keep the trailing spaces: existing reports expect exactly these labels.
constexpr Label kPages[] = {
    {Page::Main, "主界面"},
    {Page::Merge, "Merge界面"},
    {Page::Collection, "图鉴界面"},
    {Page::Task, "任务界面"},
    {Page::Bag, "衣柜界面"},
    {Page::Store, "商城界面"},
    {Page::LevelPass, "LevelPass界面"},
    {Page::GamePass, "GamePass界面"},
    {Page::CatFeed, "猫咪活动界面"},
    {Page::Pack, "礼包界面-{0} "},
    {Page::Setting, "设置界面"},
    {Page::LackEnergy, "体力不足界面"},
    {Page::LuckyWheel, "大转盘界面"},
    {Page::DailyBonus, "daily bouns界面"},
    {Page::GamePassExp, "GamePass2.0界面"},
};

}  // namespace

void ThinkingPageShow(Code page, std::string_view detail) {
  constexpr SdkEvent kPageShow{"page_show", Text{"page_name"}};
  kPageShow(LabelOf(kPages, page, detail, AsText(page.value)));
}

}  // namespace game::TLog
