#pragma once

#include <filesystem>
#include <memory>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "engine/store/Stored.h"

namespace engine {

/// Keeps the small values that outlive a run, for Settings and Preferences. All changes are written together, at the
/// latest half a second after the first of them, so a kill at any time leaves the game as it was at one moment. Until
/// Open() is called, values live in memory only.
class Store : public Singleton<Store> {
 public:
  /// Reads all values from a file and locks it against other programs. Damaged values are restored from its copy.
  /// Throws std::runtime_error if nothing can be read or saved there.
  void Open(const std::filesystem::path& file);
  /// To be called when everything saved has been read successfully. From now on the copy gets every change too. If
  /// anything was unreadable, this does nothing, because the copy may still hold what the file has lost.
  void ConfirmLoaded();
  /// Writes all current values to another file, named like the saved game with `name` after it. Use it before changing
  /// values that this version of the game may not understand.
  void BackUpAs(const std::string& name) const;

  /// Announces a change to something that is too large to be written each time. `Collecting` then asks its owner for
  /// it.
  void AnnounceChange();
  /// Sent before unsaved changes are written. Values that listeners put into the tables now are written with them.
  Signal<> Collecting;

  /// Writes all unsaved changes at the end of this step.
  void Save() { due_ = true; }
  /// Called by the app after each step.
  void EndStep();
  /// Writes all unsaved changes and waits until they are on the disk. For pausing and quitting. Returns false if that
  /// failed; the next call tries again.
  bool Flush();

 private:
  friend class Singleton<Store>;
  friend class Table;
  Store();
  ~Store();

  void Change(TableName table, Changes changes);
  void Collect();
  void Submit();
  void NotifyTrouble();

  class Writer;
  Contents contents_;
  Batch unsaved_;
  bool anyUnsaved_ = false, due_ = false;
  double deadline_ = 0, notifyAgain_ = 0;
  std::filesystem::path file_;
  std::unique_ptr<Writer> writer_;
};

/// One of the store's tables.
class Table {
 public:
  explicit Table(TableName name) : name_(name) {}

  const Stored* Find(const std::string& name) const;
  /// Returns the value from the copy of the saved game, or nullopt once the copy gets every change.
  std::optional<Stored> FindInCopy(const std::string& name) const;
  void Set(const std::string& name, Stored value);
  void Remove(const std::string& name);
  void Clear();

 private:
  TableName name_;
};

}  // namespace engine
