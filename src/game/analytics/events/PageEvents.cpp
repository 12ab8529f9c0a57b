#include "game/analytics/events/PageEvents.h"

#include "game/analytics/events/Labels.h"

namespace game::TLog {
namespace {

// Blanks at the end belong to them: the SDK's reports know the labels so.
constexpr Label kPages[] = {
    {1, "主界面"},    {2, "Merge界面"},     {3, "图鉴界面"},     {4, "任务界面"},         {5, "衣柜界面"},
    {6, "商城界面"},  {7, "LevelPass界面"}, {8, "GamePass界面"}, {9, "猫咪活动界面"},     {10, "礼包界面-{0} "},
    {11, "设置界面"}, {12, "体力不足界面"}, {13, "大转盘界面"},  {14, "daily bouns界面"}, {15, "GamePass2.0界面"},
};

}  // namespace

void ThinkingPageShow(Code page, std::string_view detail) {
  constexpr SdkEvent kPageShow{"page_show", Text{"page_name"}};
  kPageShow(LabelOf(kPages, page, detail, AsText(page.value)));
}

}  // namespace game::TLog
