#pragma once

#include <map>
#include <memory>
#include <string>

#include "framework/data/DataManager.h"
#include "game/scenes/EventSubscriber.h"

namespace game {

/// Loads configurations, tables and dictionaries, and knows when all of them are there.
class DataBase : public framework::Data {
 public:
  DataBase() : self_(std::make_shared<DataBase*>(this)) {}

  void LoadConfig(const std::string& name);
  void LoadDataTable(const std::string& name);
  void LoadDictionary(const std::string& name);
  /// Whether everything that was requested has been loaded.
  bool IsPreloadReady() const { return CountLoaded() == flags_.size(); }

  /// Begins to listen for answers. Call this before the first request.
  void Preload() override;
  void Load() override { events_.UnSubscribeAll(); }

 protected:
  size_t CountRequested() const { return flags_.size(); }
  size_t CountLoaded() const;

  /// Notes a request. `flag` is its kind and name, such as "DataTable.Scene".
  void Begin(const std::string& flag) { flags_[flag] = false; }
  void Finish(const std::string& flag);
  virtual void OnFinished() {}
  /// Called with a message that names the file. By default it is only logged.
  virtual void OnFailed(const std::string& message);

  /// Empty once this object is gone.
  std::weak_ptr<DataBase*> Self() const { return self_; }

 private:
  void Listen(framework::EventKind loaded, framework::EventKind failed, const std::string& kind,
              const std::string& what);

  std::shared_ptr<DataBase*> self_;  ///< marks our own requests
  EventSubscriber events_;
  std::map<std::string, bool> flags_;
};

}  // namespace game
