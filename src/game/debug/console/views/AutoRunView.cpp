#include "game/debug/console/views/AutoRunView.h"

#include <iterator>

#include "engine/base/text/Text.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/debug/bot/AutoRunGame.h"
#include "game/debug/bot/BotHabits.h"
#include "game/debug/console/DebugDialog.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

using Setting = AutoRunGame::Setting;
using Target = TesterValue<int>;

void BindTarget(engine::InputField& field, const Target& target) {
  field.SetEndEdit([&target](std::string_view text) { target.Set(engine::ParseOr(text, 0)); });
}

void ShowTarget(engine::InputField& field, const Target& target) {
  if (target.Get() > 0) field.SetText(engine::ToText(target.Get()));
}

void ShowHabit(engine::SceneObject& row, const BotHabit& habit) {
  const DRMergeItem* item = ItemConfig::Get(habit.itemType, 1);
  const std::string series = item ? " (" + engine::Split(item->ConfigId, '_').front() + ")" : "";
  auto& icon = engine::RequirePart<engine::Image>(row, "Icon");
  if (item) {
    icon.SetSprite(GetItemUISprite(item));
  } else {
    icon.SetPicture("energy");
  }
  engine::RequirePart<engine::Label>(row, "Title").SetText(habit.name + series);
}

void ShowOptions(engine::SceneObject& row, const BotHabit& habit) {
  // "Use at once"; then "use wisely" or "destroy"
  const char* const ways[] = {"直接使用", habit.opensWhenNeeded ? "智慧使用" : "销毁"};
  engine::SceneObject& original = engine::RequirePart<engine::Toggle>(row, "Option").Object();
  UIExtension::ResumeChildren(static_cast<int>(std::size(ways)), original, *original.Parent(),
                              [&](int i, engine::SceneObject& option) {
                                engine::RequirePart<engine::Label>(option, "Label").SetText(ways[i]);
                                auto& choice = engine::RequirePart<engine::Toggle>(option);
                                choice.Show(habit.chosen.Get() == i);
                                UIExtension::AddClickListener(choice, [chosen = habit.chosen, i](bool on) {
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
  const std::span<const BotHabit> habits = BotHabits::All();
  UIExtension::ResumeChildren(static_cast<int>(habits.size()), *SettingRow, *RowList,
                              [=](int i, engine::SceneObject& row) {
                                ShowHabit(row, habits[i]);
                                ShowOptions(row, habits[i]);
                              });
}

void AutoRunView::OnClickOneKeyRun() {
  Object().GetAbove<DebugDialog>()->OneKeyAutoRun();
}

}  // namespace game
