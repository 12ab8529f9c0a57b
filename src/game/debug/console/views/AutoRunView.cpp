#include "game/debug/console/views/AutoRunView.h"

#include <array>
#include <iterator>

#include "engine/base/text/Text.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/data/DataTableUtils.h"
#include "game/debug/bot/AutoRunGame.h"
#include "game/debug/console/DebugDialog.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

using Setting = AutoRunGame::Setting;
using Target = TesterValue<int>;

// How the bot treats items of one type. It only obeys the choice for scissors.
struct AutoToggle {
  TesterValue<int> chosen;
  const char* Name;
  int ItemType;                                                ///< `Empty` stands for buying energy
  std::array<const char*, 2> ToggleNames{"直接使用", "销毁"};  ///< "use at once", "destroy"
};
constexpr std::array<const char*, 2> kUseWisely{"直接使用", "智慧使用"};
constexpr AutoToggle kToggles[] = {
    {{"AutoRun_Scissors"}, "剪刀", MergeItemType::Scissors},
    {{"AutoRun_InfinitePower"}, "无限体力", MergeItemType::InfinitePower},
    {{"AutoRun_TreasureBox"}, "三选一", MergeItemType::TreasureBox},
    {{"AutoRun_Accelerator"}, "CD加速器", MergeItemType::Accelerator},
    {{"AutoRun_EnergyChest"}, "体力宝箱", MergeItemType::EnergyChest, kUseWisely},
    {{"AutoRun_GemPack"}, "钻石宝箱", MergeItemType::GemPack, kUseWisely},
    {{"AutoRun_MagicBall"}, "魔法棒", MergeItemType::MagicBall},
    {{"AutoRun_Empty"}, "购买体力", MergeItemType::Empty},
};

void BindTarget(engine::InputField& field, const Target& target) {
  field.SetEndEdit([&target](std::string_view text) { target.Set(engine::ParseOr(text, 0)); });
}

void ShowTarget(engine::InputField& field, const Target& target) {
  if (target.Get() > 0) field.SetText(engine::ToText(target.Get()));
}

void ShowItem(engine::SceneObject& row, const AutoToggle& toggle) {
  const DRMergeItem* item = ItemConfig::GetMergeItem(toggle.ItemType, 1);
  const std::string series = item ? " (" + engine::Split(item->ConfigId, '_').front() + ")" : "";
  constexpr int kEnergy = 1;
  engine::RequirePart<engine::Image>(row, "Icon")
      .SetSprite(item ? GetItemUISprite(item) : DataTableUtils::GetResourceSprite(kEnergy, 1));
  engine::RequirePart<engine::Label>(row, "Title").SetText(toggle.Name + series);
}

void ShowOptions(engine::SceneObject& row, const AutoToggle& toggle) {
  engine::SceneObject& original = engine::RequirePart<engine::Toggle>(row, "Option").Object();
  UIExtension::ResumeChildren(static_cast<int>(toggle.ToggleNames.size()), original, *original.Parent(),
                              [&](int i, engine::SceneObject& option) {
                                engine::RequirePart<engine::Label>(option, "Label").SetText(toggle.ToggleNames[i]);
                                auto& choice = engine::RequirePart<engine::Toggle>(option);
                                choice.Show(toggle.chosen.Get() == i);
                                UIExtension::AddClickListener(choice, [chosen = toggle.chosen, i](bool on) {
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
                                ShowItem(row, kToggles[i]);
                                ShowOptions(row, kToggles[i]);
                              });
}

void AutoRunView::OnClickOneKeyRun() {
  Object().GetAbove<DebugDialog>()->OneKeyAutoRun();
}

}  // namespace game
