#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"

namespace game {

/// Writes large records only when needed: once for all changes within half a second, and whenever other values are
/// written to disk. So all records on the disk are from the same moment, even if the game is killed.
class DataSavingHelper : public engine::Singleton<DataSavingHelper>, public engine::Referable {
 public:
  /// Calls `write` in time to put the record into the settings store. A later call with the same key replaces it.
  static void Save(const std::string& key, std::function<void()> write);
  /// Whether a record will be written soon, with all changes made until then.
  static bool IsPending(const std::string& key) { return Instance().pending_.contains(key); }
  /// Writes everything that is pending, and returns once it is on the disk.
  static void FlushAll();

 private:
  friend class Singleton<DataSavingHelper>;
  DataSavingHelper();
  void WritePending();

  std::map<std::string, std::function<void()>> pending_;
};

}  // namespace game
