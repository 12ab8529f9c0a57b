#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"

namespace game {

/// Writes large records as seldom as their safety allows: once for all changes of half a second, and whenever anything
/// else goes to the disk. So a kill at any moment leaves all of them as they were at one moment.
class DataSavingHelper : public engine::Singleton<DataSavingHelper>, public engine::Referable {
 public:
  /// `write` puts the record into the settings store when its time has come. A later one for the same key replaces it.
  static void Save(const std::string& key, std::function<void()> write);
  /// Everything pending is on the disk when this returns.
  static void FlushAll();

 private:
  friend class Singleton<DataSavingHelper>;
  DataSavingHelper();
  void WritePending();

  std::map<std::string, std::function<void()>> pending_;
};

}  // namespace game
