#include "game/tasks/progress/TaskProgressBase.h"

#include "engine/anim/Motions.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/TaskDataHelper.h"
#include "game/ui/flights/EffectManager.h"

namespace game {

void TaskProgressBase::RefreshUI(bool animated, Completion completion) {
  const UserModel& user = User().Model();
  if (user.IsReachAllStroyEnd) completion = nullptr;
  const int finished = user.IsReachAllStroyEnd ? 0 : static_cast<int>(user.FinishTaskIDs.size());
  const int total = TaskDataHelper::TotalTaskCount(), done = TaskDataHelper::DoneCount(finished);
  const bool isFull = total > 0 && done == total;
  if (animated) {
    Grow(done, total).OnDone([=, this] { OnGrown(isFull, completion); });
  } else {
    Show(done, total);
    if (completion) completion(isFull);
  }
}

void TaskProgressBase::OnGrown(bool isFull, const Completion& completion) {
  if (isFull && Object().ActiveInTree()) {
    Start(WaitThenComplete(completion));
  } else if (completion) {
    completion(false);
  }
}

engine::Routine TaskProgressBase::WaitThenComplete(Completion completion) {
  constexpr float kSeconds = 1;
  if (GiftParticlesObj) {
    EffectManager::ParticlesOn(*GiftParticlesObj, "confetti").Play();
    engine::Motions::Play(*GiftParticlesObj, "merge");
  }
  co_await engine::Seconds(kSeconds);
  if (completion) completion(true);
}

}  // namespace game
