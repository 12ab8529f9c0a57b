#include "engine/store/Store.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <mutex>
#include <thread>
#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/store/SaveHealth.h"
#include "engine/store/SavePair.h"

namespace fs = std::filesystem;

namespace engine {
namespace {

constexpr double kLongestUnsaved = 0.5;
constexpr double kNotifyAgain = 180;

// Finds out whether the disk is full, since the player can do something about that.
SaveTrouble TroubleAt(const fs::path& folder) {
  constexpr uintmax_t kMinFreeBytes = 1 << 20;
  std::error_code unknown;
  const fs::space_info space = fs::space(folder, unknown);
  return !unknown && space.available < kMinFreeBytes ? SaveTrouble::DiskFull : SaveTrouble::Other;
}

}  // namespace

void Changes::Add(Changes later) {
  if (later.clear) {
    *this = std::move(later);
    return;
  }
  for (auto& [name, value] : later.values) values.insert_or_assign(name, std::move(value));
}

// Commits changes on a thread of its own. Changes that can't be written are added to the next commit.
class Store::Writer {
 public:
  explicit Writer(std::unique_ptr<SavePair> files) : files_(std::move(files)), thread_([this] { Serve(); }) {}
  ~Writer() {
    {
      const std::lock_guard guard(lock_);
      ending_ = true;
    }
    changed_.notify_all();
    thread_.join();
  }

  void Submit(Batch batch) {
    {
      const std::lock_guard guard(lock_);
      for (int table = 0; table < kTableCount; ++table) pending_[table].Add(std::move(batch[table]));
      asked_ = true;
    }
    changed_.notify_all();
  }
  // Waits until everything is written. Also retries what failed before, and checks that the files still exist.
  void Finish() {
    std::unique_lock guard(lock_);
    asked_ |= !writing_;
    changed_.notify_all();
    changed_.wait(guard, [this] { return !asked_ && !writing_; });
  }
  void ConfirmLoaded() {
    trusted_ = true;
    Submit({});
  }
  // Returns nothing once the copy gets every change.
  Contents LoadCopy() const { return trusted_ ? Contents() : files_->LoadCopy(); }
  bool Fails() const { return fails_; }

 private:
  void Serve() {
    std::unique_lock guard(lock_);
    for (;;) {
      changed_.wait(guard, [this] { return asked_ || ending_; });
      if (!asked_) return;
      Batch batch = std::exchange(pending_, {});
      asked_ = false;
      writing_ = true;
      guard.unlock();
      const bool written = TryOrLog("saving the game", [&] { files_->Commit(batch, trusted_); });
      fails_ = !written;
      guard.lock();
      writing_ = false;
      if (!written) {
        for (int table = 0; table < kTableCount; ++table) batch[table].Add(std::move(pending_[table]));
        pending_ = std::move(batch);
      }
      changed_.notify_all();
    }
  }

  std::unique_ptr<SavePair> files_;
  std::mutex lock_;
  std::condition_variable changed_;
  Batch pending_;
  bool asked_ = false, writing_ = false, ending_ = false;
  std::atomic<bool> fails_ = false, trusted_ = false;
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
  file_ = file;
  try {
    auto files = std::make_unique<SavePair>(file);
    contents_ = files->Load();
    writer_ = std::make_unique<Writer>(std::move(files));
  } catch (const std::exception& error) {
    const bool full = TroubleAt(file_.parent_path()) == SaveTrouble::DiskFull;
    const std::string advice = full ? "The disk is full: free some space and start again. " : "";
    throw std::runtime_error("The saved game " + file.string() + " can't be opened. " + advice + error.what());
  }
}

void Store::ConfirmLoaded() {
  if (writer_ && !SaveHealth::Instance().unreadable) writer_->ConfirmLoaded();
}

void Store::BackUpAs(const std::string& name) const {
  if (!writer_) return;
  TryOrLog("backing up the saved game as " + name,
           [&] { SaveFile(file_.string() + "." + name).Commit(ToBatch(contents_), 0); });
}

void Store::AnnounceChange() {
  if (!std::exchange(anyUnsaved_, true)) deadline_ = Clock::Instance().RealTime() + kLongestUnsaved;
}

void Store::Change(TableName table, Changes changes) {
  AnnounceChange();
  unsaved_[static_cast<int>(table)].Add(std::move(changes));
}

void Store::EndStep() {
  if (anyUnsaved_ && (due_ || Clock::Instance().RealTime() >= deadline_)) Collect();
  due_ = false;
  if (writer_ && writer_->Fails()) NotifyTrouble();
}

void Store::NotifyTrouble() {
  Signal<SaveTrouble>& failing = SaveHealth::Instance().Failing;
  const double now = Clock::Instance().RealTime();
  // At the start there is no listener yet that could tell the player, so keep the news for later.
  if (now < notifyAgain_ || failing.Empty()) return;
  notifyAgain_ = now + kNotifyAgain;
  failing(TroubleAt(file_.parent_path()));
}

bool Store::Flush() {
  Collect();
  if (!writer_) return true;
  writer_->Finish();
  return !writer_->Fails();
}

void Store::Collect() {
  TryOrLog("collecting the data to save", [this] { Collecting(); });
  Submit();
}

void Store::Submit() {
  if (!std::exchange(anyUnsaved_, false)) return;
  Batch batch = std::exchange(unsaved_, {});
  if (writer_) writer_->Submit(std::move(batch));
}

const Stored* Table::Find(const std::string& name) const {
  const auto& values = Store::Instance().contents_[static_cast<int>(name_)];
  const auto found = values.find(name);
  return found == values.end() ? nullptr : &found->second;
}

std::optional<Stored> Table::FindInCopy(const std::string& name) const {
  const auto& writer = Store::Instance().writer_;
  if (!writer) return std::nullopt;
  const Contents copy = writer->LoadCopy();
  const auto& values = copy[static_cast<int>(name_)];
  const auto found = values.find(name);
  return found == values.end() ? std::nullopt : std::optional(found->second);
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
