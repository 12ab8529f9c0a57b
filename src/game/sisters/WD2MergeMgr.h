#pragma once

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"
#include "game/sisters/WD2MergeSave.h"

namespace game {

/// The mission for players who came from our other game: reach three merge levels to earn coins for that game. The
/// server decides whether there is a mission. If it hasn't answered when the first story ends, there is none.
class WD2MergeMgr : public engine::Singleton<WD2MergeMgr>, public engine::Referable {
 public:
  /// Returns nullptr if there is no mission.
  const LevelUpTask* Task() const;
  const std::optional<SelfAttributionModel>& SelfAttribution() const { return save_.SelfAttribution; }

  // How it begins

  void OnReceiveSelfAttribution(const SelfAttributionModel& attribution);
  void InitConfig();
  void StopAttributeBecauseOfTimeOut();

  // At home

  /// Returns whether a mission is still to be completed.
  bool IsNeedShowEntryBtn() const;
  /// Completes the next step if it is due, and reports it to the server. Returns whether a step was completed.
  bool CheckTaskStatus();
  /// Opens the dialog when the mission is new, and whenever a step has been completed.
  void OpenIfNews();
  /// Opens the dialog because the player asked for it.
  void Open();

 private:
  friend class Singleton<WD2MergeMgr>;
  WD2MergeMgr();
  ~WD2MergeMgr() = default;

  void Save();
  void End(EAttributeResult result);
  void LogStatus() const;
  void SyncToServer();
  void OnSynced(int step);

  WD2MergeSave save_;
  bool syncing_ = false;
};

}  // namespace game
