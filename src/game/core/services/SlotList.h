#pragma once

#include <algorithm>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace game {

/// The rows of a list: copies of a template, shown as many as there is to show, and kept when there is less.
template <class T>
class SlotList {
 public:
  /// Takes over the rows that lie under `parent` already, the template too if it is one of them.
  void Init(T& prefab, engine::SceneObject& parent, bool hidePrefab) {
    prefab_ = &prefab;
    parent_ = &parent;
    if (hidePrefab) prefab.Object().SetActive(false);
    slots_.clear();
    for (int i = 0; i < parent.ChildCount(); ++i) {
      if (T* row = parent.Child(i).template Get<T>()) slots_.push_back(row);
    }
  }
  void SetCount(int count) {
    while (static_cast<int>(slots_.size()) < count) {
      slots_.push_back(prefab_->Object().CopyTo(*parent_).template Get<T>());
    }
    for (int i = 0; i < static_cast<int>(slots_.size()); ++i) slots_[i]->Object().SetActive(i < count);
    count_ = count;
  }
  /// Those that show.
  int Count() const { return count_; }
  /// None past the last row.
  T* GetSlot(int index) const { return index < static_cast<int>(slots_.size()) ? slots_[index].Get() : nullptr; }
  /// -1 for a row that is not in the list.
  int GetSlotIndex(const T& slot) const {
    const auto found = std::find(slots_.begin(), slots_.end(), &slot);
    return found == slots_.end() ? -1 : static_cast<int>(found - slots_.begin());
  }
  /// Puts a row behind all others.
  void RemovePrefab(T& row) {
    const int index = GetSlotIndex(row);
    if (index >= 0) std::rotate(slots_.begin() + index, slots_.begin() + index + 1, slots_.end());
  }
  void Clear() {
    for (const auto& row : slots_) {
      if (row) row->Object().Destroy();
    }
    slots_.clear();
    prefab_ = nullptr;
  }

 private:
  engine::Ref<T> prefab_;
  engine::Ref<engine::SceneObject> parent_;
  std::vector<engine::Ref<T>> slots_;
  int count_ = 0;
};

}  // namespace game
