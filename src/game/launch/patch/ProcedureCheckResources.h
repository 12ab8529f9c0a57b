#pragma once

#include <memory>
#include <string>

#include "engine/net/Request.h"
#include "game/launch/patch/ABUtils.h"
#include "game/launch/patch/ResBundleInfoManager.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

/// Asks the content host for newer resources, but only for a few seconds. If anything fails, the game starts with what
/// it has.
class ProcedureCheckResources : public ProcedureBase {
 public:
  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  void RequestVersions();
  void ReadVersions();
  void OnCheckResourceCompleted();
  const ResBundleListData* FindMatchingEntry(const ResBundleVersionInfo& versions) const;

  std::unique_ptr<engine::Request> request_;
  PatchTimer timer_;
  bool checked_ = false, updates_ = false;
};

}  // namespace game
