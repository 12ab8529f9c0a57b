#pragma once

#include <cstdint>
#include <string>

#include "game/player/profile/UserLooks.h"
#include "game/player/profile/UserMoney.h"
#include "game/player/profile/UserStory.h"
#include "game/player/profile/UserTasks.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

/// The player's profile: what he owns, what he has done, where he is, how everybody looks. Each of these has its own
/// page; what is left of the record stands here.
class UserProxy : public ModelProxy<UserModel>, public UserMoney, public UserTasks, public UserStory, public UserLooks {
 public:
  static constexpr const char* kName = "UserProxy";

  UserProxy();
  void OnRegister() override;
  using ModelProxy::Model, ModelProxy::Save;  // what its parts call so leads there, too

  /// Each guide keeps its progress in one digit of a number: `current` is its place, `next` that of its neighbour.
  bool CheckNewUserGuideStatus(int status, int current, int next) const;
  /// One step on, if the guide stands at `status`.
  void CompleteNewUserGuide(int status, int current, int next);
  void SetScore();
  void SetWheelState(bool firstSpinDone);
  void SetWheelRefreshTime(int64_t unixSeconds);
  void AddABTestDiv(const std::string& div);
  bool IsLoginUser() const { return !Model().UserID.empty(); }

 private:
  void ProvideFacts();
};

/// The present player.
inline UserProxy& User() {
  return *ProxyManager::Get<UserProxy>();
}

}  // namespace game
