#pragma once

#include <cstdint>
#include <string>

#include "game/core/utils/TimeUtils.h"
#include "game/player/profile/UserLooks.h"
#include "game/player/profile/UserMoney.h"
#include "game/player/profile/UserStory.h"
#include "game/player/profile/UserTasks.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// The player's profile: money, tasks, story and looks, each in a header of its own. The rest of the record is handled
/// here.
class UserProxy : public ModelProxy<UserModel>, public UserMoney, public UserTasks, public UserStory, public UserLooks {
 public:
  static constexpr const char* kName = "UserProxy";

  UserProxy();
  void OnRegister() override;
  using ModelProxy::Model, ModelProxy::Save;  // the other base classes have these names, too
  /// Continues with another record, such as that of an account. An older version may have saved it.
  void Replace(UserModel model);

  /// The guides keep their progress in separate digits of one number. `current` is the place value of this guide's
  /// lowest digit, `next` that of the next guide.
  bool CheckNewUserGuideStatus(int status, int current, int next) const;
  /// Advances the guide by one step if it is at `status`.
  void CompleteNewUserGuide(int status, int current, int next);
  void SetScore();
  void SetWheelState(bool firstSpinDone);
  void SetWheelRefreshTime(sys_seconds time);
  void AddABTestDiv(const std::string& div);
  bool IsLoginUser() const { return !Model().UserID.empty(); }

 private:
  void ProvideFacts();
};

/// The current player.
inline UserProxy& User() {
  return *ProxyManager::Get<UserProxy>();
}

}  // namespace game
