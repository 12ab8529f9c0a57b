#include "game/debug/console/views/AutoRunView.h"

#include <iterator>

#include "engine/base/text/Text.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/OwnPart.h"
#include "game/debug/bot/AutoRunGame.h"
#include "game/debug/console/DebugDialog.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

using Setting = AutoRunGame::Setting;
using Target = TesterValue<int>;

/// What the bot shall do with a kind of thing: the place of the answer is kept under the kind's name.
struct AutoToggle {
  const char *preference, *name;
  int itemType;
  const char* toggleNames[2];
};
constexpr AutoToggle kToggles[] = {
    {"AutoRun_Scissors", "剪刀", MergeItemType::Scissors, {"直接使用", "销毁"}},
    {"AutoRun_InfinitePower", "无限体力", MergeItemType::InfinitePower, {"直接使用", "销毁"}},
    {"AutoRun_TreasureBox", "三选一", MergeItemType::TreasureBox, {"直接使用", "销毁"}},
    {"AutoRun_Accelerator", "CD加速器", MergeItemType::Accelerator, {"直接使用", "销毁"}},
    {"AutoRun_EnergyChest", "体力宝箱", MergeItemType::EnergyChest, {"直接使用", "智慧使用"}},
    {"AutoRun_GemPack", "钻石宝箱", MergeItemType::GemPack, {"直接使用", "智慧使用"}},
    {"AutoRun_MagicBall", "魔法棒", MergeItemType::MagicBall, {"直接使用", "销毁"}},
    {"AutoRun_Empty", "购买体力", MergeItemType::Empty, {"直接使用", "销毁"}},
};

void BindTarget(engine::InputField& field, const Target& target) {
  field.SetEnd([&target](std::string_view text) { target.Set(engine::ParseOr(text, 0)); });
}

void ShowTarget(engine::InputField& field, const Target& target) {
  if (target.Get() > 0) field.SetText(engine::ToText(target.Get()));
}

void ShowThing(engine::SceneObject& row, const AutoToggle& toggle) {
  const DRMergeItem* item = ItemConfig::Get(toggle.itemType, 1);
  const std::string series = item ? " (" + engine::Split(item->ConfigId, '_').front() + ")" : "";
  auto& icon = engine::OwnPart<engine::Image>(row, "Icon");
  if (item) {
    icon.SetPicture("item/" + item->ConfigId);
  } else {
    icon.SetPicture("energy");
  }
  engine::OwnPart<engine::Label>(row, "Title").SetText(toggle.name + series);
}

void ShowOptions(engine::SceneObject& row, const AutoToggle& toggle) {
  const TesterValue<int> chosen{toggle.preference};
  engine::SceneObject& original = engine::OwnPart<engine::Toggle>(row, "Option").Object();
  UIExtension::ResumeChildren(static_cast<int>(std::size(toggle.toggleNames)), original, *original.Parent(),
                              [&](int i, engine::SceneObject& option) {
                                engine::OwnPart<engine::Label>(option, "Label").SetText(toggle.toggleNames[i]);
                                auto& choice = engine::OwnPart<engine::Toggle>(option);
                                choice.Show(chosen.Get() == i);
                                UIExtension::AddClickListener(choice, [chosen, i](bool on) {
                                  if (on) chosen.Set(i);
                                });
                              });
}

}  // namespace

void AutoRunView::OnCreated() {
  BindTarget(*TargetLevelInput, Setting::TargetLevel);
  BindTarget(*TargetOrderInput, Setting::TargetOrderId);
  UIExtension::AddClickListener(*SkipStoryToggle, [](bool on) { Setting::SkipStory.Set(on); });
}

void AutoRunView::OnEnabled() {
  if (!ProxyManager::Instance().HasLoaded()) return;
  ShowRows();
  ShowTarget(*TargetLevelInput, Setting::TargetLevel);
  ShowTarget(*TargetOrderInput, Setting::TargetOrderId);
  SkipStoryToggle->Show(Setting::SkipStory.Get());
}

void AutoRunView::ShowRows() {
  UIExtension::ResumeChildren(static_cast<int>(std::size(kToggles)), *SettingRow, *RowList,
                              [](int i, engine::SceneObject& row) {
                                ShowThing(row, kToggles[i]);
                                ShowOptions(row, kToggles[i]);
                              });
}

void AutoRunView::OnClickOneKeyRun() {
  Object().GetAbove<DebugDialog>()->OneKeyAutoRun();
}

}  // namespace game
