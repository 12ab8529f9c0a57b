#pragma once

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

namespace engine {

/// What may colour a picture: those who wear it, and what they wear beside it. The first that a picture knows counts.
using Colouring = std::vector<std::string>;

/// Pictures for some slots of a skeleton; also a whole outfit put together from many.
class Skin {
 public:
  void SetPicture(int slot, std::string picture) { SetPictures(slot, {{"", std::move(picture)}}); }
  /// One for each colouring.
  void SetPictures(int slot, std::map<std::string, std::string> pictures);
  /// While this is worn, that slot is not drawn.
  void Hide(int slot) { hidden_.insert(slot); }

  /// Puts another skin over this one: where both have a picture, the other's shows.
  void Add(const Skin& other);

  bool HasPictures() const { return !pictures_.empty(); }
  /// The lowest that has a picture; -1 for none.
  int FirstSlot() const { return pictures_.empty() ? -1 : pictures_.begin()->first; }
  /// None where nothing shows.
  const std::string* Picture(int slot, const Colouring& colouring) const;

 private:
  std::map<int, std::shared_ptr<const std::map<std::string, std::string>>> pictures_;
  std::set<int> hidden_;
};

}  // namespace engine
