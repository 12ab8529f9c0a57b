#pragma once

#include <functional>
#include <map>
#include <mutex>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "builder/Content.h"

namespace builder {

class Build;

/// The entries of each index file, by name.
using Entries = std::map<std::string, std::map<std::string, Json>>;

/// Collects the results of a running job. Only one thread uses it.
class Output {
 public:
  /// Writes a file to the output folder, completely or not at all.
  void Write(const fs::path& file, std::string_view bytes);
  /// Adds an entry to an index that several jobs fill together, such as "pictures.json".
  void Enter(const std::string& index, const std::string& name, Json entry);
  /// Records a mistake. The job goes on, but counts as failed.
  void Report(const ContentError& error) { mistakes_.emplace_back(error.what()); }

 private:
  friend class Build;
  explicit Output(fs::path folder) : folder_(std::move(folder)) {}

  fs::path folder_;
  std::vector<std::string> files_;
  Entries entries_;
  std::vector<std::string> mistakes_;
};

/// Creates files from others. A job runs only if its recipe, its inputs or its results have changed since the last
/// build.
struct Job {
  std::string name;              ///< unique within its kind
  std::string recipe;            ///< everything else that decides the result: parameters, and a version to raise
  std::vector<fs::path> inputs;  ///< files that it reads; Program() if it uses rules of the game, which may change
  std::function<void(Output&)> run;
};

struct Folders {
  fs::path content, packages, out;
};

/// A maker looks through the content and adds the jobs of its kind.
struct Maker {
  std::string kind;
  void (*make)(Build&);
};

class Build {
 public:
  explicit Build(Folders folders);

  /// Runs the makers, or only the one of the kind `only`, and then their jobs on all cores. A job that fails leaves its
  /// old results in place. Returns how many jobs ran.
  int Run(const std::vector<Maker>& makers, const std::string& only = "");
  /// Every mistake found, as "file:line:column: message".
  const std::vector<std::string>& Mistakes() const { return mistakes_; }

  // For makers.
  fs::path Content(const fs::path& file) const { return folders_.content / file; }
  fs::path Package(const fs::path& file) const { return folders_.packages / file; }
  /// The program that is running. Quick jobs list it as an input, so that they run again after any change to the code.
  static fs::path Program() { return fs::read_symlink("/proc/self/exe"); }
  /// Returns the files below a folder of the content, as full paths sorted by name. A missing folder has none.
  std::vector<fs::path> Files(const fs::path& folder, std::string_view extension) const;
  void Add(Job job);
  void Report(const ContentError& error);

 private:
  struct Task {
    std::string kind;
    Job job;
    std::string key;
  };

  /// What a job has created, and a key that stands for its inputs and recipe.
  struct Made {
    std::string key;
    std::vector<std::string> files;
    Entries entries;
  };

  void ReadState();
  void WriteState() const;
  std::set<std::string> MadeFiles() const;
  void Plan(const Maker& maker);
  std::string Key(const Job& job);
  bool IsCurrent(const Task& task) const;
  void RunTasks(const std::vector<Task>& tasks);
  void RunTask(const Task& task);
  void RemoveStaleFiles(const std::set<std::string>& before) const;
  void WriteIndexes() const;

  Folders folders_;
  std::map<std::string, std::map<std::string, Made>> state_;  ///< results of earlier builds, by kind and job
  bool changed_ = false;                                      ///< some jobs no longer exist
  std::string kind_;
  std::vector<Task> tasks_;
  std::set<std::string> names_;
  std::map<fs::path, std::string> hashes_;
  std::vector<std::string> mistakes_;
  std::mutex mutex_;
};

}  // namespace builder
