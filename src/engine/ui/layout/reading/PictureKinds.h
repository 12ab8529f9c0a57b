#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/base/run/PerRun.h"

namespace engine {

class SceneObject;

/// Makes live pictures, which have no file, such as `person/mila?face=smile` or `room/shop?set=evening`. The word
/// before the first slash is the kind.
class PictureKinds : public Singleton<PictureKinds> {
 public:
  /// Adds to the object whatever shows `picture`, which is the text after the kind and its slash. The object already
  /// has its size, but is not in the world yet.
  using Maker = std::function<void(SceneObject& object, std::string_view picture)>;

  void Add(std::string kind, Maker maker) { makers_.insert_or_assign(std::move(kind), std::move(maker)); }
  /// Returns nullptr for ordinary pictures.
  const Maker* Find(std::string_view kind) const {
    const auto found = makers_.find(kind);
    return found == makers_.end() ? nullptr : &found->second;
  }

 private:
  friend class Singleton<PictureKinds>;
  std::map<std::string, Maker, std::less<>> makers_;
};

}  // namespace engine
