#pragma once

// Nothing in the game uses this yet.

#include <algorithm>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace game {

/// Rows of a list, made from a template. Rows that are not needed are hidden and used again.
///
/// For rows without a component in common, or that begin anew each time, see `UIExtension::ResumeChildren`.
template <class T>
class SlotList {
 public:
  /// Takes over the rows that are already below `parent`, which may include the template.
  void Init(T& prefab, engine::SceneObject& parent, bool hidePrefab) {
    prefab_ = prefab;
    parent_ = parent;
    if (hidePrefab) prefab.Object().SetActive(false);
    slots_.clear();
    for (int i = 0; i < parent.ChildCount(); ++i) {
      if (T* row = parent.Child(i).template Get<T>()) slots_.push_back(*row);
    }
  }

  /// Shows that many rows. New ones stand upright at the centre of the screen until the parent arranges them.
  void SetCount(int count) {
    while (std::ssize(slots_) < count) slots_.push_back(CreatSlot());
    for (int i = 0; i < std::ssize(slots_); ++i) slots_[i]->Object().SetActive(i < count);
    count_ = count;
  }
  int Count() const { return count_; }

  /// Returns nullptr past the end.
  T* GetSlot(int index) const { return index < std::ssize(slots_) ? slots_[index].Get() : nullptr; }
  /// Returns -1 for a row that isn't in the list.
  int GetSlotIndex(const T& slot) const {
    const auto found = Find(slot);
    return found == slots_.end() ? -1 : static_cast<int>(found - slots_.begin());
  }
  /// Moves a row to the end of the list.
  void RemovePrefab(T& slot) {
    const auto found = slots_.begin() + (Find(slot) - slots_.begin());
    if (found != slots_.end()) std::rotate(found, found + 1, slots_.end());
  }
  /// Destroys all rows and forgets the template.
  void Clear() {
    prefab_ = nullptr;
    for (const auto& slot : slots_) slot->Object().Destroy();
    slots_.clear();
  }

 private:
  T& CreatSlot() const {
    engine::SceneObject& row = prefab_->Object().CopyTo(*parent_);
    row.Place().SetWorld({});
    row.Place().SetTurn(0);
    return *row.template Get<T>();
  }
  auto Find(const T& slot) const {
    return std::find_if(slots_.begin(), slots_.end(), [&](const auto& one) { return one.Get() == &slot; });
  }

  engine::Ref<T> prefab_;
  engine::Ref<engine::SceneObject> parent_;
  std::vector<engine::Ref<T>> slots_;
  int count_ = 0;
};

}  // namespace game
