#include "framework/resources/scenes/SceneClasses.h"

#include "engine/ui/Canvas.h"

namespace framework {
namespace {

constexpr engine::Vec2 kPage{375, 812};
// Below all forms.
constexpr int kOrder = -1;

}  // namespace

std::unique_ptr<engine::SceneObject> SceneClasses::Make(const std::string& scene) const {
  std::unique_ptr<engine::SceneObject> root = engine::Layouts::Instance().Make(scene);
  root->SetName(scene);
  root->Add<engine::Canvas>(kOrder).FitScreen(kPage);
  if (const auto bind = binders_.find(scene); bind != binders_.end()) bind->second(*root);
  return root;
}

}  // namespace framework
