#include "framework/forms/UIForm.h"

#include "engine/scene/SceneObject.h"

namespace framework {

void UIForm::OnClose(bool, const engine::Value&) {
  Object().SetActive(false);
}

}  // namespace framework
