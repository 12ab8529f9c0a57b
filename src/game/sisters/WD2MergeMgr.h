#pragma once

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"
#include "game/sisters/WD2MergeSave.h"

namespace game {

/// Whoever came here from our other game has a mission: three merge levels, whose coins he gets over there. The server
/// says whether there is one, before the first story is over or never.
class WD2MergeMgr : public engine::Singleton<WD2MergeMgr>, public engine::Referable {
 public:
  /// None without a mission.
  const LevelUpTask* Task() const;
  const std::optional<SelfAttributionModel>& SelfAttribution() const { return save_.SelfAttribution; }

  // How it begins

  void OnReceiveSelfAttribution(const SelfAttributionModel& attribution);
  void InitConfig();
  void StopAttributeBecauseOfTimeOut();

  // At home

  /// There is something left to do.
  bool IsNeedShowEntryBtn() const;
  /// Completes the step that is due, and tells the server.
  bool CheckTaskStatus();
  /// Shows the mission for the first time, and whenever a step was completed.
  void LookAtHome();
  /// The player asks for it.
  void Open();

 private:
  friend class Singleton<WD2MergeMgr>;
  WD2MergeMgr();
  ~WD2MergeMgr() = default;

  void Save();
  void End(EAttributeResult result);
  void SyncToServer();
  void OnSynced(int step);

  WD2MergeSave save_;
  bool syncing_ = false;
};

}  // namespace game
