#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/launch/patch/ABUtils.h"
#include "game/launch/patch/ResBundleInfoManager.h"
#include "game/scenes/EventSubscriber.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

/// Downloads newer resources. They take effect only when all of them have arrived. If one fails, everything stays as it
/// was until the next start.
class ProcedureUpdateResources : public ProcedureBase {
 public:
  /// Returns false if there is nothing to download.
  bool Plan(const ResBundleListData& entry);

  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  using Event = framework::Event;
  void OnProgress(const Event& event);
  void OnDone(const Event& event);
  void OnFailed(const Event& event);
  void Complete(bool failed);
  float Progress() const;

  EventSubscriber events_;
  ResBundleListData entry_;
  std::vector<ResBundleInfo> bundles_;
  std::map<std::string, int64_t> bytes_;  ///< received so far, for each file in progress
  size_t arrived_ = 0;
  PatchTimer timer_;
  bool completed_ = false;
};

}  // namespace game
