#include "framework/forms/UIForm.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace framework {

int UIForm::SortingOrder() const {
  return Object().Get<engine::Canvas>()->Order();
}

void UIForm::OnClose(bool, const engine::Value&) {
  Object().SetActive(false);
}

}  // namespace framework
