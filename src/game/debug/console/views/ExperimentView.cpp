#include "game/debug/console/views/ExperimentView.h"

#include <algorithm>
#include <vector>

#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

using Groups = std::vector<DRABExperience>;

constexpr int kOnline = 1, kOffline = 0, kFixed = 2;

// Whether both platforms have a fixed group, so that players are no longer assigned.
bool IsDecided(const Groups& groups) {
  constexpr int kUndecided = -1;
  return groups[0].OffLineAndroid != kUndecided && groups.size() > 1 && groups[1].OffLineiOS != kUndecided;
}

bool IsOfKind(const Groups& groups, int showGroup) {
  return groups[0].ShowGroup == showGroup || (groups.size() > 1 && groups[1].ShowGroup == showGroup);
}

std::string NameOf(const DRABExperience& group) {
  if (!group.Desc.empty()) return group.Desc;
  // "Control group", "group {0}"
  return group.ExpGroup == 0 ? "对照组" : engine::Format("实验组{0}", group.ExpGroup);
}

bool IsForced(const DRABExperience& group) {
  const engine::Preferences& stored = engine::Preferences::Instance();
  const std::string key = ABTestHelper::ForcedKey(group.Div);
  return stored.HasKey(key) && stored.GetInt(key) == group.ExpGroup;
}

void Force(const DRABExperience& group, bool on) {
  engine::Preferences& stored = engine::Preferences::Instance();
  const std::string key = ABTestHelper::ForcedKey(group.Div);
  if (on) {
    stored.SetInt(key, group.ExpGroup);
  } else if (IsForced(group)) {
    stored.Remove(key);
  }
}

void ShowGroups(engine::SceneObject& section, const Groups& groups) {
  engine::SceneObject& original = engine::RequirePart<engine::Toggle>(section, "GroupRow").Object();
  UIExtension::ResumeChildren(static_cast<int>(groups.size()), original, *original.Parent(),
                              [&](int i, engine::SceneObject& row) {
                                const DRABExperience& group = groups[i];
                                auto& toggle = engine::RequirePart<engine::Toggle>(row);
                                engine::RequirePart<engine::Label>(row, "Label").SetText(NameOf(group));
                                toggle.SetInteractable(group.ShowGroup != kFixed);
                                toggle.Show(IsForced(group));
                                UIExtension::AddClickListener(toggle, [&section, groups, i](bool on) {
                                  Force(groups[i], on);
                                  if (on) ShowGroups(section, groups);  // turns off the other groups of this experiment
                                });
                              });
}

}  // namespace

void ExperimentView::OnFirstFrame() {
  const std::pair<engine::Toggle*, int> filters[] = {
      {ToggleOnLine.Get(), kOnline}, {ToggleOffLine.Get(), kOffline}, {TogglePhy.Get(), kFixed}};
  for (const auto& [toggle, kind] : filters) {
    UIExtension::AddClickListener(*toggle, [this, kind = kind](bool on) {
      if (on) Fill(kind);
    });
  }
  ToggleOnLine->Show(true);
  Fill(kOnline);
}

void ExperimentView::Fill(int showGroup) {
  std::vector<const Groups*> shown;
  for (const auto& [name, experiment] : ABTestHelper::Instance().ExpSection()) {
    const Groups& groups = experiment.groups;
    if (!groups.empty() && !IsDecided(groups) && IsOfKind(groups, showGroup)) shown.push_back(&groups);
  }
  std::reverse(shown.begin(), shown.end());
  UIExtension::ResumeChildren(static_cast<int>(shown.size()), *Section, *SectionList,
                              [&](int i, engine::SceneObject& section) {
                                const DRABExperience& first = shown[i]->front();
                                const std::string div = first.RealExp > 0 ? " div:" + first.Div : "";
                                engine::RequirePart<engine::Label>(section, "Title").SetText(first.Remark + div);
                                constexpr float kHead = 54, kRow = 34;
                                section.Place().SetHeight(kHead + kRow * static_cast<float>(shown[i]->size()));
                                ShowGroups(section, *shown[i]);
                              });
}

}  // namespace game
