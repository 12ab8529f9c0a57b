#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

namespace engine {

/// What decides the colours of a picture: the person who wears it, and what they wear beside it. The first entry that
/// the picture has a version for counts.
using Colouring = std::vector<std::string>;

/// Pictures for some slots of a skeleton. A whole outfit, put together from many skins, is also a Skin.
class Skin {
 public:
  void SetPicture(int slot, std::string picture) { SetPictures(slot, {{"", std::move(picture)}}); }
  /// Sets one picture for each colouring.
  void SetPictures(int slot, std::map<std::string, std::string> pictures);
  /// Hides that slot while this skin is worn.
  void Hide(int slot) { hidden_.insert(slot); }

  /// Puts another skin over this one. If both have a picture for a slot, the other's is shown.
  void Add(const Skin& other);

  bool HasPictures() const { return !pictures_.empty(); }
  /// The lowest slot that has a picture, or -1.
  int FirstSlot() const { return pictures_.empty() ? -1 : pictures_.begin()->first; }
  /// Returns nullptr if nothing is shown there.
  const std::string* Picture(int slot, const Colouring& colouring) const;

 private:
  std::map<int, std::shared_ptr<const std::map<std::string, std::string>>> pictures_;
  std::set<int> hidden_;
};

}  // namespace engine
