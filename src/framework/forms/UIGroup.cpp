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

// Looks anew before each call, because a form may close itself or others when it hears the news.
void UIGroup::NotifyCovered() {
  const auto tell = [this](UIForm& form, bool UIForm::*state, auto covers, auto on, auto off) {
    const auto place = std::find(forms_.begin(), forms_.end(), &form);
    if (place == forms_.end()) return;
    const bool now = std::any_of(std::next(place), forms_.end(), covers);
    if (std::exchange(form.*state, now) == now) return;
    engine::TryOrLog(engine::TypeName(form), [&] { (form.*(now ? on : off))(); });
  };
  const auto any = [](const UIForm*) { return true; };
  const auto pausing = [](const UIForm* above) { return above->pausesCovered_; };
  const std::vector<UIForm*> forms = forms_;
  for (auto form = forms.rbegin(); form != forms.rend(); ++form) {
    tell(**form, &UIForm::covered_, any, &UIForm::OnCover, &UIForm::OnReveal);
    tell(**form, &UIForm::paused_, pausing, &UIForm::OnPause, &UIForm::OnResume);
  }
}

void UIGroup::NotifyDepths() {
  const std::vector<UIForm*> forms = forms_;
  for (size_t i = 0; i < forms.size(); ++i) {
    UIForm& form = *forms[i];
    if (form.group_ != this) continue;
    const int index = static_cast<int>(i);
    form.Object().GetOrAdd<engine::Canvas>().SetOrder(depth_ * kGroupOrder + index * kFormOrder);
    engine::TryOrLog(engine::TypeName(form), [&] { form.OnDepthChanged(depth_, index); });
  }
}

}  // namespace framework
