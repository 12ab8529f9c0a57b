#include "framework/forms/UIGroup.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/TypeName.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace framework {

void UIGroup::Join(UIForm& form) {
  form.group_ = this;
  form.covered_ = form.paused_ = false;
  forms_.push_back(&form);
  form.Object().SetParent(object_, engine::SceneObject::Keep::InParent);
  form.Object().SetLastSibling();
}

void UIGroup::Leave(UIForm& form) {
  std::erase(forms_, &form);
  form.group_ = nullptr;
}

void UIGroup::Refresh() {
  NotifyCovered();
  NotifyDepths();
}

void UIGroup::NotifyCovered() {
  const auto tell = [](UIForm& form, bool& state, bool now, auto on, auto off) {
    if (std::exchange(state, now) == now) return;
    engine::TryOrLog(engine::TypeName(form), [&] { (form.*(now ? on : off))(); });
  };
  const std::vector<UIForm*> forms = forms_;
  bool covers = false, pauses = false;
  for (auto i = forms.rbegin(); i != forms.rend(); ++i) {
    UIForm& form = **i;
    const bool covered = std::exchange(covers, true), paused = std::exchange(pauses, pauses || form.pausesCovered_);
    if (form.group_ == this) tell(form, form.covered_, covered, &UIForm::OnCover, &UIForm::OnReveal);
    if (form.group_ == this) tell(form, form.paused_, paused, &UIForm::OnPause, &UIForm::OnResume);
  }
}

void UIGroup::NotifyDepths() {
  const std::vector<UIForm*> forms = forms_;
  for (size_t i = 0; i < forms.size(); ++i) {
    UIForm& form = *forms[i];
    if (form.group_ != this) continue;
    const int place = static_cast<int>(i);
    form.Object().GetOrAdd<engine::Canvas>().SetOrder(depth_ * kGroupOrder + place * kFormOrder);
    engine::TryOrLog(engine::TypeName(form), [&] { form.OnDepthChanged(depth_, place); });
  }
}

}  // namespace framework
