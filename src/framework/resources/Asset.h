#pragma once

#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>

#include "engine/base/run/PerRun.h"
#include "engine/base/text/Json.h"

namespace engine {
class Sprite;
}

namespace framework {

class Asset;

/// Converts an asset to a T, through `static std::shared_ptr<const T> From(const Asset&)`, which returns nullptr if it
/// can't. Structs with FIELDS are read from JSON.
template <class T>
struct AssetForm {
  static std::shared_ptr<const T> From(const Asset& asset);
};
template <>
struct AssetForm<engine::Sprite> {
  static std::shared_ptr<const engine::Sprite> From(const Asset& asset);
};

/// Whatever a path of the content leads to. It is converted to a text, a picture or a struct when it is first requested
/// as one.
class Asset {
 public:
  Asset(std::string name, std::string file) : name_(std::move(name)), file_(std::move(file)) {}

  /// The name without root and extension, such as "UI/Icon".
  const std::string& Name() const { return name_; }
  /// "" for a picture, which has no file of its own here.
  const std::string& File() const { return file_; }
  const std::string& Bytes() const;

  template <class T>
  std::shared_ptr<const T> As() const {
    const auto [form, isNew] = forms_.try_emplace(typeid(T));
    if (isNew) form->second = AssetForm<T>::From(*this);
    return std::static_pointer_cast<const T>(form->second);
  }

 private:
  std::string name_, file_;
  mutable std::shared_ptr<const std::string> bytes_;
  mutable std::map<std::type_index, std::shared_ptr<const void>> forms_;
};
using AssetRef = std::shared_ptr<Asset>;

template <class T>
std::shared_ptr<const T> AssetForm<T>::From(const Asset& asset) {
  static_assert(engine::HasFields<T>, "specialise AssetForm to say how an asset becomes this type");
  auto record = std::make_shared<T>();
  return engine::FromJson(asset.Bytes(), *record, asset.File()) ? record : nullptr;
}

/// The content by asset names.
class Assets : public engine::Singleton<Assets> {
 public:
  // Both return nullptr if nothing matches the name

  /// Always gives the same object for a name.
  AssetRef Find(const std::string& name);
  /// Reads the content anew.
  static AssetRef Load(const std::string& name);

 private:
  friend class Singleton<Assets>;
  Assets() = default;

  std::unordered_map<std::string, AssetRef> found_;
};

}  // namespace framework
