#include "game/ui/UIExtension.h"

#include "engine/base/values/Contains.h"
#include "engine/scene/SceneObject.h"
#include "framework/forms/FormClasses.h"
#include "game/core/testing/UITesting.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/data/rows/StartRows.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

// Forms that would get in the way of an automatic test.
constexpr int kNotInTests[] = {UIFormType::TaskFeedback, UIFormType::DailyRewardDialog, UIFormType::ScoreGuideUI,
                               UIFormType::StoryCharacterDirSystemUI};

}  // namespace

std::optional<int> UIExtension::OpenUIForm(int formId, engine::Value userData, bool isEnQueue, bool jumpTheQueue) {
  const bool refused = engine::Contains(kNotInTests, formId);
  if (refused && *UITesting) return std::nullopt;
  FormQueue& queue = FormQueue::Instance();
  if (isEnQueue && queue.Enqueue(formId, userData, jumpTheQueue)) return std::nullopt;
  return queue.Open(formId, std::move(userData));
}

void UIExtension::OpenWithSample(int formId) {
  const auto* row = FindRow<DRUIForm>(formId);
  OpenUIForm(formId, row ? framework::FormClasses::Instance().SampleOf(row->AssetName) : engine::Value(), true);
}

void UIExtension::CloseUIForm(int formId) {
  FormQueue::Instance().Cancel(formId);
  if (UGuiForm* form = GetUIForm(formId)) form->Close();
}

void UIExtension::CloseUIForm(UGuiForm& form) {
  form.Close();
}

UGuiForm* UIExtension::GetUIForm(int formId) {
  return FormQueue::Instance().Find(formId);
}

int UIExtension::FormIdOf(std::string_view name) {
  const auto* row = FindRow<DRUIForm>([&](const DRUIForm& form) { return form.AssetName == name; });
  return row ? row->Id : 0;
}

void UIExtension::PlayClickSound() {
  SoundExtension::PlaySound(UiSounds::Click);
}

void UIExtension::AddClickListener(engine::Button& button, engine::Delegate<void()> action, bool playPressEffect) {
  button.SetShowsPress(playPressEffect);
  button.SetClick([=] {
    if (playPressEffect) PlayClickSound();
    action();
  });
}

void UIExtension::AddClickListener(engine::Toggle& toggle, engine::Delegate<void(bool)> action) {
  toggle.SetChange([=](bool on) {
    action(on);
    PlayClickSound();
  });
}

void UIExtension::ResumeChildren(int count, const engine::SceneObject& original, engine::SceneObject& parent,
                                 const std::function<void(int, engine::SceneObject&)>& show) {
  for (int i = 0; i < parent.ChildCount(); ++i) parent.Child(i).SetActive(false);
  for (int i = 0; i < count; ++i) {
    engine::SceneObject& child = i < parent.ChildCount() ? parent.Child(i) : original.CopyTo(parent);
    child.SetActive(true);
    show(i, child);
  }
}

}  // namespace game
