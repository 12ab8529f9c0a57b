/*
 * Looks up how to build a form, and sample data for it, by the stem of its asset path. Assets
 * without a registered class still give a usable form.
 */
#include "framework/forms/FormClasses.h"

#include "framework/resources/AssetPaths.h"

namespace framework {

bool FormClasses::Has(const std::string& asset) const {
  return makers_.contains(AssetStem(asset));
}

engine::Value FormClasses::SampleOf(const std::string& asset) const {
  const auto found = samples_.find(AssetStem(asset));
  return found == samples_.end() ? engine::Value() : found->second();
}

std::unique_ptr<engine::SceneObject> FormClasses::Make(const std::string& asset) const {
  const std::string name = AssetStem(asset);
  if (const auto found = makers_.find(name); found != makers_.end()) return found->second(name);
  std::unique_ptr<engine::SceneObject> bare = engine::Layouts::Instance().Make(name);
  // UIComponent takes the UIForm of whatever is built here without checking for null, so a bare
  // layout gets a plain one.
  bare->Add<UIForm>();
  return bare;
}

}  // namespace framework
