#include "framework/outside/onscreen/ServiceScreen.h"

#include <utility>

#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"
#include "framework/Framework.h"
#include "framework/forms/UIComponent.h"
#include "framework/outside/Outside.h"

namespace framework {
namespace {

// Above all groups of forms.
constexpr int kOrder = 500'000;

}  // namespace

engine::SceneObject& PutOnTop(std::unique_ptr<engine::SceneObject> object) {
  object->GetOrAdd<engine::Canvas>().SetOrder(kOrder);
  engine::SceneObject& screen = Framework::Instance().Get<UIComponent>().MainCanvas().Object().Adopt(std::move(object));
  engine::Pointer::Instance().Welcome(screen);
  Outside::Instance().ScreenShown(screen);
  return screen;
}

void RemoveFromTop(engine::SceneObject& object) {
  engine::Pointer::Instance().OnDisappeared(object);
  object.Destroy();
}

}  // namespace framework
