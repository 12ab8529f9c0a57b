/*
 * Runs the jobs whose results are out of date and records what each one made. The constructor
 * loads the results of earlier builds into state_; Run then lets the makers add jobs, forgets
 * those that are gone, runs the due ones on several threads and saves state_ again. A job is due
 * if its key, a hash over recipe and inputs, has changed or if one of its files is missing. Makers
 * run one after another before the workers start, so tasks_, names_ and hashes_ need no lock,
 * while the workers share state_ and mistakes_ under mutex_.
 */
#include "builder/Build.h"

#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cstring>
#include <fstream>
#include <thread>

namespace builder {

namespace {

constexpr auto kStateFile = ".builder.json";

// Compares files on this machine only. With another library's hash, everything would simply be built again.
std::string Hash(std::string_view bytes) {
  return std::to_string(std::hash<std::string_view>{}(bytes));
}

// The bytes go to a file beside the target, which is then renamed over it, so a reader finds the
// old file or the new one, never half of it. The temporary name depends only on target and
// process, so two jobs of one build must not write the same file.
void WriteAtomically(const fs::path& file, std::string_view bytes) {
  fs::create_directories(file.parent_path());
  const fs::path part = file.string() + "." + std::to_string(getpid()) + ".part";  // another builder may be running
  std::ofstream stream(part, std::ios::binary);
  stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
  // Buffered bytes may fail only when they are flushed, so the stream is closed before its state
  // is checked.
  stream.close();
  if (!stream) throw ContentError(file, 0, 0, "cannot be written");
  fs::rename(part, file);
}

// Sorts mistakes by file and line, with line 3 before line 10.
bool ComesBefore(const std::string& one, const std::string& other) {
  return strverscmp(one.c_str(), other.c_str()) < 0;
}

}  // namespace

void Output::Write(const fs::path& file, std::string_view bytes) {
  WriteAtomically(folder_ / file, bytes);
  files_.push_back(file.string());
}

void Output::Enter(const std::string& index, const std::string& name, Json entry) {
  entries_[index][name] = std::move(entry);
}

Build::Build(Folders folders) : folders_(std::move(folders)) {
  ReadState();
}

// If the state file can't be read, everything is built again.
void Build::ReadState() try {
  const Json state = ReadJson(folders_.out / kStateFile);
  for (const auto& [kind, jobs] : state.items()) {
    for (const auto& [name, made] : jobs.items()) {
      state_[kind][name] = {made.at("key"), made.at("files"), made.at("entries")};
    }
  }
} catch (const std::exception&) {
  // Reading may have stopped halfway, so the jobs already taken over are dropped too.
  state_.clear();
}

void Build::WriteState() const {
  Json state = Json::object();
  for (const auto& [kind, jobs] : state_) {
    std::map<std::string, Json> all;
    for (const auto& [name, made] : jobs) {
      all[name] = {{"key", made.key}, {"files", made.files}, {"entries", made.entries}};
    }
    state[kind] = all;
  }
  WriteAtomically(folders_.out / kStateFile, state.dump());
}

std::set<std::string> Build::MadeFiles() const {
  std::set<std::string> files;
  for (const auto& [kind, jobs] : state_) {
    for (const auto& [name, made] : jobs) files.insert(made.files.begin(), made.files.end());
  }
  return files;
}

std::vector<fs::path> Build::Files(const fs::path& folder, std::string_view extension) const {
  std::vector<fs::path> files;
  if (!fs::exists(Content(folder))) return files;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(Content(folder))) {
    if (entry.is_regular_file() && entry.path().extension() == extension) files.push_back(entry.path());
  }
  std::sort(files.begin(), files.end());
  return files;
}

void Build::Add(Job job) {
  // The kind is part of the entry, so two kinds may use the same job name. If a maker adds a
  // duplicate, Plan catches the exception and lists it as a mistake.
  if (!names_.insert(kind_ + " " + job.name).second) throw std::logic_error("two jobs are named " + job.name);
  std::string key = Key(job);
  job.recipe.clear();  // no longer needed, and often a whole drawing
  tasks_.push_back({kind_, std::move(job), std::move(key)});
}

void Build::Report(const ContentError& error) {
  const std::lock_guard lock(mutex_);
  mistakes_.emplace_back(error.what());
}

// Call this once per Build: tasks_ and names_ are not cleared, so a second call would meet its own
// jobs as duplicates. The returned number includes jobs that failed.
int Build::Run(const std::vector<Maker>& makers, const std::string& only) {
  // Must be taken before state_ forgets any job, or the files of forgotten jobs would not be found
  // for removal.
  const std::set<std::string> filesBefore = MadeFiles();
  // Forgets what was built by makers that no longer exist.
  changed_ = std::erase_if(state_, [&](const auto& built) {
               return std::ranges::none_of(makers, [&](const Maker& maker) { return maker.kind == built.first; });
             }) > 0;
  for (const Maker& maker : makers) {
    if (only.empty() || maker.kind == only) Plan(maker);
  }
  std::vector<Task> due;
  std::copy_if(tasks_.begin(), tasks_.end(), std::back_inserter(due), [this](const Task& t) { return !IsCurrent(t); });
  RunTasks(due);
  if (changed_ || !due.empty()) {
    // The workers have ended by now, so state_ can be read without the lock.
    WriteIndexes();
    WriteState();
    RemoveStaleFiles(filesBefore);
  }
  // Several jobs may report the same mistake.
  std::sort(mistakes_.begin(), mistakes_.end(), ComesBefore);
  mistakes_.erase(std::unique(mistakes_.begin(), mistakes_.end()), mistakes_.end());
  return static_cast<int>(due.size());
}

// Adds the jobs of a maker. Jobs that the content no longer needs are forgotten, unless a mistake may have hidden
// them.
void Build::Plan(const Maker& maker) {
  kind_ = maker.kind;
  const size_t first = tasks_.size(), mistakes = mistakes_.size();
  try {
    maker.make(*this);
  } catch (const ContentError& error) {
    Report(error);
  } catch (const std::exception& error) {
    mistakes_.push_back(kind_ + ": " + error.what());
  }
  if (mistakes_.size() > mistakes) return;
  std::map<std::string, Made>&known = state_[kind_], kept;
  for (size_t i = first; i < tasks_.size(); ++i) {
    const std::string& name = tasks_[i].job.name;
    if (known.contains(name)) kept[name] = std::move(known[name]);
  }
  // kept is a part of known, so the sizes differ exactly when a job is gone. If a and b were known
  // and b and c are planned, kept holds only b, and 1 against 2 sets changed_. The new job c needs
  // no flag, because it is due anyway.
  changed_ = changed_ || kept.size() != known.size();
  known = std::move(kept);
}

// Of an input's path only the file name enters the key, so the same files in another folder give
// the same key. Their order counts.
std::string Build::Key(const Job& job) {
  std::string all = Hash(job.recipe);
  for (const fs::path& input : job.inputs) {
    std::string& hash = hashes_[input];
    // Hash returns digits, so an empty string can only mean that this file was not hashed yet; a
    // file shared by several jobs is hashed once. A missing file counts as "none", which changes
    // the key as soon as the file appears.
    if (hash.empty()) hash = fs::exists(input) ? Hash(ReadText(input)) : "none";
    all += "\n" + input.filename().string() + " " + hash;
  }
  return Hash(all);
}

bool Build::IsCurrent(const Task& task) const {
  const auto jobs = state_.find(task.kind);
  if (jobs == state_.end()) return false;
  const auto known = jobs->second.find(task.job.name);
  if (known == jobs->second.end() || known->second.key != task.key) return false;
  const std::vector<std::string>& files = known->second.files;
  // A job that made no files passes on its key alone.
  return std::all_of(files.begin(), files.end(),
                     [this](const std::string& file) { return fs::exists(folders_.out / file); });
}

void Build::RunTasks(const std::vector<Task>& tasks) {
  std::atomic<size_t> next = 0;
  // Declared after next, so the threads are joined before next is destroyed, and RunTasks returns
  // only when its workers have ended.
  std::vector<std::jthread> workers;
  for (size_t i = 0; i < std::min<size_t>(std::thread::hardware_concurrency(), tasks.size()); ++i) {
    workers.emplace_back([&] {
      // Taking a number is atomic, so no task runs twice. With 3 tasks the workers share out 0, 1
      // and 2, and a worker that draws 3 or more ends.
      for (size_t task = next++; task < tasks.size(); task = next++) RunTask(tasks[task]);
    });
  }
}

void Build::RunTask(const Task& task) {
  Output output(folders_.out);
  try {
    task.job.run(output);
  } catch (const ContentError& error) {
    output.Report(error);
  } catch (const std::exception& error) {
    output.mistakes_.push_back(task.kind + " " + task.job.name + ": " + error.what());
  }
  // The job itself has run without the lock, so jobs hold each other up only while their results
  // are merged.
  const std::lock_guard lock(mutex_);
  Made& known = state_[task.kind][task.job.name];
  if (output.mistakes_.empty()) {
    known = {task.key, std::move(output.files_), std::move(output.entries_)};
    return;
  }
  mistakes_.insert(mistakes_.end(), output.mistakes_.begin(), output.mistakes_.end());
  // The files and entries of the last success stay recorded, so they are not removed as stale and
  // remain in the indexes. Real keys consist of digits, so this one matches none and the job is
  // due again in the next build.
  known.key = "failed";
}

void Build::RemoveStaleFiles(const std::set<std::string>& before) const {
  const std::set<std::string> files = MadeFiles();
  for (const std::string& old : before) {
    if (!files.contains(old)) fs::remove(folders_.out / old);
  }
}

void Build::WriteIndexes() const {
  // Collected from all of state_, not just from the jobs that ran, so the entries of unchanged
  // jobs stay in the indexes. If two jobs enter the same name, the one later in the order of kind
  // and job name wins.
  Entries indexes;
  for (const auto& [kind, jobs] : state_) {
    for (const auto& [job, made] : jobs) {
      for (const auto& [index, entries] : made.entries) {
        for (const auto& [name, entry] : entries) indexes[index][name] = entry;
      }
    }
  }
  for (const auto& [index, entries] : indexes) WriteAtomically(folders_.out / index, Json(entries).dump());
}

}  // namespace builder
