#pragma once

#include "engine/base/run/PerRun.h"

namespace game {

/// Whether the last rewarded ad was there when the player asked for it, or had to be loaded first.
enum AdLoadStatus { StatusCacheUse, StatusOriginReload, StatusBackupReload };

namespace BackupAdConstants {

inline engine::PerRun<AdLoadStatus> status;

inline AdLoadStatus GetStatus() {
  return *status;
}
/// Called when the player asks for an ad.
inline void AfterAdBegin() {
  *status = StatusCacheUse;
}
/// Called when the ad was loaded while the player waited.
inline void AfterOriginAdReload() {
  *status = StatusOriginReload;
}
/// Called when all kinds of ads were loaded while the player waited.
inline void AfterBackupAdReload() {
  *status = StatusBackupReload;
}

}  // namespace BackupAdConstants
}  // namespace game
