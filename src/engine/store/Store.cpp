#include "engine/store/Store.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <mutex>
#include <thread>
#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/store/SaveFile.h"
#include "engine/store/SaveHealth.h"
#include "engine/store/SaveLock.h"

namespace fs = std::filesystem;

namespace engine {
namespace {

constexpr double kLongestUnsaved = 0.5;

/// Renames the file, with the log files that SQLite keeps beside it, to a name that is free.
fs::path SetAside(const fs::path& file) {
  fs::path aside;
  for (int i = 1; aside.empty() || fs::exists(aside); ++i) aside = file.string() + ".damaged-" + std::to_string(i);
  for (const char* part : {"-wal", "-shm", ""}) {
    if (fs::exists(file.string() + part)) fs::rename(file.string() + part, aside.string() + part);
  }
  return aside;
}

/// What the game was at its last start.
fs::path CopyOf(const fs::path& file) {
  return file.string() + ".last";
}

/// For a damaged game its copy is taken or, where there is none, a new one begun.
std::unique_ptr<SaveFile> OpenFile(const fs::path& file, Contents& contents) {
  bool& restored = SaveHealth::Instance().restored;
  try {
    // SQLite would begin a new game in it
    if (fs::exists(file) && fs::is_empty(file)) throw SaveError("it is empty", true);
    auto opened = std::make_unique<SaveFile>(file);
    contents = opened->Load();
    return opened;
  } catch (const SaveError& error) {
    if (!error.Damaged()) throw;
    const fs::path aside = SetAside(file), copy = CopyOf(file);
    restored = fs::exists(copy);
    if (restored) fs::rename(copy, file);
    Log::Error("the saved game " + file.string() + " is damaged (" + error.what() + "); it is kept as " +
               aside.string() + " and " + (restored ? "that of the last start is back" : "a new one begins"));
  }
  return restored ? OpenFile(file, contents) : std::make_unique<SaveFile>(file);
}

}  // namespace

void Changes::Add(Changes later) {
  if (later.clear) {
    *this = std::move(later);
    return;
  }
  for (auto& [name, value] : later.values) values.insert_or_assign(name, std::move(value));
}

/// Commits what it is handed, on a thread of its own. What can't be written goes with the next commit.
class Store::Writer {
 public:
  Writer(std::unique_ptr<SaveLock> only, std::unique_ptr<SaveFile> file, fs::path copy)
      : only_(std::move(only)), file_(std::move(file)), copy_(std::move(copy)), thread_([this] { Serve(); }) {}
  ~Writer() {
    {
      const std::lock_guard guard(lock_);
      ending_ = true;
    }
    changed_.notify_all();
    thread_.join();
  }

  void Hand(Batch batch) {
    {
      const std::lock_guard guard(lock_);
      for (int table = 0; table < kTableCount; ++table) handed_[table].Add(std::move(batch[table]));
      asked_ = true;
    }
    changed_.notify_all();
  }
  /// Also tries again what failed before.
  void Finish() {
    std::unique_lock guard(lock_);
    asked_ = std::any_of(handed_.begin(), handed_.end(), [](const Changes& changes) { return !changes.Empty(); });
    changed_.notify_all();
    changed_.wait(guard, [this] { return !asked_ && !writing_; });
  }
  /// Once for each time that commits begin to fail.
  bool BeginsToFail() {
    const bool fails = fails_;
    return !std::exchange(told_, fails) && fails;
  }

 private:
  void Serve() {
    Guard("keeping a copy of the saved game", [&] { file_->CopyTo(copy_); });
    std::unique_lock guard(lock_);
    for (;;) {
      changed_.wait(guard, [this] { return asked_ || ending_; });
      if (!asked_) return;
      Batch batch = std::exchange(handed_, {});
      asked_ = false;
      writing_ = true;
      guard.unlock();
      const bool written = Guard("saving the game", [&] { file_->Commit(batch); });
      fails_ = !written;
      guard.lock();
      writing_ = false;
      if (!written) {
        for (int table = 0; table < kTableCount; ++table) batch[table].Add(std::move(handed_[table]));
        handed_ = std::move(batch);
      }
      changed_.notify_all();
    }
  }

  std::unique_ptr<SaveLock> only_;
  std::unique_ptr<SaveFile> file_;
  fs::path copy_;
  std::mutex lock_;
  std::condition_variable changed_;
  Batch handed_;
  bool asked_ = false, writing_ = false, ending_ = false;
  std::atomic<bool> fails_ = false;
  bool told_ = false;
  std::thread thread_;
};

// The log and the clock are made first, so that they outlive the last commit.
Store::Store() {
  Log::Instance();
  Clock::Instance();
}

Store::~Store() {
  Flush();
}

void Store::Open(const fs::path& file) {
  Flush();
  writer_.reset();
  contents_ = {};
  try {
    fs::create_directories(file.parent_path());
    auto only = std::make_unique<SaveLock>(file);
    writer_ = std::make_unique<Writer>(std::move(only), OpenFile(file, contents_), CopyOf(file));
  } catch (const std::exception& error) {
    throw std::runtime_error("The saved game " + file.string() + " can't be opened. " + error.what());
  }
}

void Store::Expect() {
  if (!std::exchange(anyUnsaved_, true)) deadline_ = Clock::Instance().RealTime() + kLongestUnsaved;
}

void Store::Change(TableName table, Changes changes) {
  Expect();
  unsaved_[static_cast<int>(table)].Add(std::move(changes));
}

void Store::EndStep() {
  if (anyUnsaved_ && (due_ || Clock::Instance().RealTime() >= deadline_)) Collect();
  due_ = false;
  if (writer_ && writer_->BeginsToFail()) SaveHealth::Instance().Failing();
}

void Store::Flush() {
  Collect();
  if (writer_) writer_->Finish();
}

void Store::Collect() {
  Guard("collecting what is to be saved", [this] { Collecting(); });
  Hand();
}

void Store::Hand() {
  if (!std::exchange(anyUnsaved_, false)) return;
  Batch batch = std::exchange(unsaved_, {});
  if (writer_) writer_->Hand(std::move(batch));
}

const Stored* Table::Find(const std::string& name) const {
  const auto& values = Store::Instance().contents_[static_cast<int>(name_)];
  const auto found = values.find(name);
  return found == values.end() ? nullptr : &found->second;
}

void Table::Set(const std::string& name, Stored value) {
  Store& store = Store::Instance();
  const auto [place, fresh] = store.contents_[static_cast<int>(name_)].try_emplace(name);
  if (!fresh && place->second == value) return;
  place->second = value;
  store.Change(name_, {.values = {{name, std::move(value)}}});
}

void Table::Remove(const std::string& name) {
  Store& store = Store::Instance();
  if (store.contents_[static_cast<int>(name_)].erase(name) > 0) store.Change(name_, {.values = {{name, std::nullopt}}});
}

void Table::Clear() {
  Store& store = Store::Instance();
  store.contents_[static_cast<int>(name_)].clear();
  store.Change(name_, {.clear = true});
}

}  // namespace engine
