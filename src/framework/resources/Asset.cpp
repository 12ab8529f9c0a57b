#include "framework/resources/Asset.h"

#include <algorithm>

#include "engine/base/files/Files.h"
#include "engine/draw/Sprite.h"
#include "framework/resources/AssetPaths.h"

namespace framework {

std::shared_ptr<const engine::Sprite> AssetForm<engine::Sprite>::From(const Asset& asset) {
  // Pictures live as long as the run: the pointer owns nothing.
  return {std::shared_ptr<void>(), engine::Pictures::Instance().Find(asset.Name())};
}

const std::string& Asset::Bytes() const {
  if (!bytes_) bytes_ = std::make_shared<std::string>(Assets::Instance().Read(file_));
  return *bytes_;
}

AssetRef Assets::Find(const std::string& name) {
  if (const auto found = found_.find(name); found != found_.end()) return found->second;
  const auto file = FindAssetFile(name, [this](const std::string& path) { return Has(path); });
  const std::string shortName = ShortAssetName(name);
  if (!file && !engine::Pictures::Instance().Find(shortName)) return nullptr;
  return found_[name] = std::make_shared<Asset>(shortName, file.value_or(""));
}

bool Assets::Has(const std::string& file) const {
  return std::any_of(layers_.begin(), layers_.end(), [&](const auto& layer) { return layer.contains(file); }) ||
         engine::Files::Instance().Content().Has(file);
}

std::string Assets::Read(const std::string& file) const {
  for (auto layer = layers_.rbegin(); layer != layers_.rend(); ++layer) {
    if (const auto found = layer->find(file); found != layer->end()) return found->second;
  }
  return engine::Files::Instance().Content().Read(file).value_or("");
}

void Assets::AddLayer(std::unordered_map<std::string, std::string> files) {
  layers_.push_back(std::move(files));
}

}  // namespace framework
