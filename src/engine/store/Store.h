#pragma once

#include <filesystem>
#include <memory>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "engine/store/Stored.h"

namespace engine {

/// Keeps the small values that outlive the run, for Settings and Preferences. Everything that a step changed reaches
/// the disk together, half a second after the first unsaved change at the latest; a kill at any moment leaves one
/// whole moment of the game. Until Open values live in memory only.
class Store : public Singleton<Store> {
 public:
  /// Reads all values of that file, and keeps other programs from it. What is damaged comes from its copy. Throws
  /// std::runtime_error when nothing can be read or saved there.
  void Open(const std::filesystem::path& file);
  /// Everything that was saved could be read: from now on the copy gets each change, too. Before, it may have what the
  /// file has lost; so it stays as it is when anything was unreadable.
  void Trust();
  /// As it is now, also beside the file, under its name with this one after it: for whoever is about to change what he
  /// can't read.
  void KeepAs(const std::string& name) const;

  /// Something changed that is too large to be written at each change: its owner hears `Collecting` in time.
  void Expect();
  /// Everything unsaved is about to leave for the disk: what is put into the tables now goes with it.
  Signal<> Collecting;

  /// Everything unsaved goes to the disk with the end of this step.
  void Save() { due_ = true; }
  /// Called by the app after each step.
  void EndStep();
  /// Everything unsaved goes at once, and is on the disk when this returns: for pause and quit.
  void Flush();

 private:
  friend class Singleton<Store>;
  friend class Table;
  Store();
  ~Store();

  void Change(TableName table, Changes changes);
  void Collect();
  void Hand();
  void TellTrouble();

  class Writer;
  Contents contents_;
  Batch unsaved_;
  bool anyUnsaved_ = false, due_ = false;
  double deadline_ = 0, tellAgain_ = 0;
  std::filesystem::path file_;
  std::unique_ptr<Writer> writer_;
};

/// One of its tables.
class Table {
 public:
  explicit Table(TableName name) : name_(name) {}

  const Stored* Find(const std::string& name) const;
  /// What the copy of the saved game has there; none once the copy has the same.
  std::optional<Stored> FindInCopy(const std::string& name) const;
  void Set(const std::string& name, Stored value);
  void Remove(const std::string& name);
  void Clear();

 private:
  TableName name_;
};

}  // namespace engine
