#include "framework/resources/ResourceComponent.h"

#include <utility>

#include "engine/base/run/Log.h"
#include "framework/flow/BaseComponent.h"

namespace framework {

IResourceManager& ResourceComponent::Manager() const {
  const BaseComponent& base = The<BaseComponent>();
  const bool local = base.LoadMode() != ResourceLoadMode::AssetBundle && base.LocalResourceHelper();
  return local ? *base.LocalResourceHelper() : packed_;
}

void ResourceComponent::UnloadUnusedAssets(std::function<void()> done) {
  unloadings_.push_back(std::move(done));
}

void ResourceComponent::Update() {
  packed_.Update();
  if (&Manager() != &packed_) Manager().Update();
  for (const auto& done : std::exchange(unloadings_, {})) engine::TryOrLog("UnloadUnusedAssets", done);
}

}  // namespace framework
