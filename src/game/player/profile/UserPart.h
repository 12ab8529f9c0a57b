#pragma once

#include <utility>
#include <vector>

#include "engine/base/values/Contains.h"
#include "game/player/profile/UserModel.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// One aspect of the player's profile. All parts share one record, and every function that changes it also saves it.
class UserPart {
 public:
  explicit UserPart(ModelProxy<UserModel>* user) : user_(*user) {}

 protected:
  UserModel& Model() { return user_.Model(); }
  const UserModel& Model() const { return user_.Model(); }
  void Save() { user_.Save(); }
  /// Assigns the value and saves, even if nothing changed.
  template <class T, class Value>
  void SetAndSave(T& field, Value&& value) {
    field = std::forward<Value>(value);
    Save();
  }
  /// Returns false if the value was already in the list.
  template <class T>
  static bool AddOnce(std::vector<T>& list, const T& value) {
    if (engine::Contains(list, value)) return false;
    list.push_back(value);
    return true;
  }

 private:
  ModelProxy<UserModel>& user_;
};

}  // namespace game
