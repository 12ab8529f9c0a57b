#include "framework/resources/Asset.h"

#include "engine/base/files/Files.h"
#include "engine/draw/Sprite.h"
#include "framework/resources/AssetPaths.h"

namespace framework {

std::shared_ptr<const engine::Sprite> AssetForm<engine::Sprite>::From(const Asset& asset) {
  // Pictures live as long as the run, so the pointer owns nothing.
  return {std::shared_ptr<void>(), engine::Pictures::Instance().Find(asset.Name())};
}

const std::string& Asset::Bytes() const {
  if (!bytes_) bytes_ = std::make_shared<std::string>(engine::Files::Instance().Content().Read(file_).value_or(""));
  return *bytes_;
}

AssetRef Assets::Find(const std::string& name) {
  if (const auto found = found_.find(name); found != found_.end()) return found->second;
  const AssetRef asset = Load(name);
  if (asset) found_[name] = asset;
  return asset;
}

AssetRef Assets::Load(const std::string& name) {
  const auto file =
      FindAssetFile(name, [](const std::string& path) { return engine::Files::Instance().Content().Has(path); });
  const std::string shortName = ShortAssetName(name);
  if (!file && !engine::Pictures::Instance().Find(shortName)) return nullptr;
  return std::make_shared<Asset>(shortName, file.value_or(""));
}

}  // namespace framework
