#include "engine/store/SavePair.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/store/SaveHealth.h"

namespace fs = std::filesystem;

namespace engine {
namespace {

bool HasBytes(const fs::path& file) {
  return fs::exists(file) && !fs::is_empty(file);
}

// Renames the file, and the log files that SQLite keeps beside it, to a free name. The file goes first, because a log
// without its file does no harm.
fs::path Quarantine(const fs::path& file) {
  fs::path aside;
  for (int i = 1; aside.empty() || fs::exists(aside); ++i) aside = file.string() + ".damaged-" + std::to_string(i);
  for (const char* part : {"", "-wal", "-shm"}) {
    if (fs::exists(file.string() + part)) fs::rename(file.string() + part, aside.string() + part);
  }
  return aside;
}

// A file as it was found. If there is a flaw, it can't be read at all.
struct Found {
  std::unique_ptr<SaveFile> file;
  SavedGame game;
  std::string flaw;
};

Found Find(const fs::path& path) {
  // SQLite would create a new file there.
  if (!HasBytes(path)) return {.flaw = fs::exists(path) ? "it is empty" : "it is missing"};
  try {
    auto file = std::make_unique<SaveFile>(path);
    SavedGame game = file->Load();
    return {std::move(file), std::move(game)};
  } catch (const SaveError& error) {
    if (!error.Damaged()) throw;
    return {.flaw = error.what()};
  }
}

std::unique_ptr<SaveFile> OpenOrCreate(const fs::path& path) {
  try {
    return std::make_unique<SaveFile>(path);
  } catch (const SaveError& error) {
    if (!error.Damaged()) throw;
    Quarantine(path);
  }
  return std::make_unique<SaveFile>(path);
}

// Replaces damaged values, or everything if the copy is newer. Returns false if the copy had nothing better.
bool Mend(SavedGame& game, SavedGame copy) {
  bool mended = copy.moment > game.moment;
  if (mended) std::swap(game, copy);
  for (int table = 0; table < kTableCount; ++table) {
    for (const std::string& name : game.damaged[table]) {
      const auto whole = copy.contents[table].find(name);
      if (whole == copy.contents[table].end() || copy.damaged[table].contains(name)) continue;
      game.contents[table].insert_or_assign(name, whole->second);
      mended = true;
    }
  }
  return mended;
}

// True if the game was killed just after it had created the file.
bool IsBlank(const SavedGame& game) {
  return std::all_of(game.contents.begin(), game.contents.end(), [](const auto& values) { return values.empty(); });
}

std::string Names(const SavedGame& game) {
  std::string names;
  for (const auto& damaged : game.damaged) {
    for (const std::string& name : damaged) names += (names.empty() ? "" : ", ") + name;
  }
  return names;
}

bool IsEmpty(const Batch& batch) {
  return std::all_of(batch.begin(), batch.end(), [](const Changes& changes) { return changes.Empty(); });
}

// Commits the changes. Returns false if the file was damaged after it had been opened.
bool Takes(SaveFile& file, const Batch& batch, int64_t moment) {
  try {
    if (!IsEmpty(batch)) file.Commit(batch, moment);
    return true;
  } catch (const SaveError& error) {
    if (!error.Damaged()) throw;
    Log::Warning(
        Format("the saved game was damaged while it was open ({0}); all of it is written again", error.what()));
    return false;
  }
}

}  // namespace

SavePair::SavePair(const fs::path& path) : own_{path}, copy_{path.string() + ".last"} {
  fs::create_directories(path.parent_path());
  lock_ = std::make_unique<SaveLock>(path);
  // A game that was never saved has no copy either.
  const bool isNew = !HasBytes(path) && !fs::exists(copy_.path);
  // After a kill the last commits are still in a log file. If that is damaged, some or all of them may be missing
  // without a trace, and only the copy has them.
  const bool wasKilled = HasBytes(path.string() + "-wal") || HasBytes(copy_.path.string() + "-wal");
  Found own = Find(path);
  const bool mayLackSome = wasKilled || IsBlank(own.game);
  std::string damage = own.flaw.empty() ? Names(own.game) : own.flaw;
  const bool mended = (!damage.empty() || mayLackSome) && Mend(own.game, Find(copy_.path).game);
  if (mended && damage.empty()) damage = "its latest changes are missing";
  moment_ = own.game.moment;
  everything_ = ToBatch(std::move(own.game.contents));

  const fs::path aside = !own.file && HasBytes(path) ? Quarantine(path) : "";
  const bool lost = !own.file && !mended;
  own_.file = own.file ? std::move(own.file) : std::make_unique<SaveFile>(path);
  if (damage.empty() || isNew) return;
  own_.file->Commit(everything_, moment_);
  LogDamage(damage, aside, mended, lost);
}

void SavePair::LogDamage(const std::string& damage, const fs::path& aside, bool mended, bool lost) const {
  const char* outcome = mended ? "restored from its copy" : lost ? "a new game begins" : "its copy could not repair it";
  const std::string kept = aside.empty() ? "" : "it is kept as " + aside.string() + " and ";
  Log::Error(Format("the saved game {0} is damaged ({1}); {2}{3}", own_.path.string(), damage, kept, outcome));
  SaveHealth::Instance().restored = mended;
  SaveHealth::Instance().unreadable = lost;
}

Contents SavePair::Load() const {
  Contents contents;
  for (int table = 0; table < kTableCount; ++table) {
    for (const auto& [name, value] : everything_[table].values) contents[table].emplace(name, *value);
  }
  return contents;
}

Contents SavePair::LoadCopy() const {
  return Find(copy_.path).game.contents;
}

void SavePair::Commit(const Batch& batch, bool trusted) {
  for (int table = 0; table < kTableCount; ++table) everything_[table].Add(batch[table]);
  ++moment_;
  if (!own_.Exists()) PrepareNewFile();
  // The first time, write everything, so that values from an older program get their checksums too.
  const bool isFirst = trusted && !copy_.file;
  Commit(own_, isFirst ? everything_ : batch);
  if (trusted) Commit(copy_, batch);
}

void SavePair::Commit(Half& half, const Batch& batch) {
  if (half.Exists() && Takes(*half.file, batch, moment_)) return;
  half.file.reset();
  std::unique_ptr<SaveFile> file = OpenOrCreate(half.path);
  file->Commit(everything_, moment_);
  half.file = std::move(file);
}

void SavePair::PrepareNewFile() {
  fs::create_directories(own_.path.parent_path());
  lock_.reset();
  lock_ = std::make_unique<SaveLock>(own_.path);
  if (!std::exchange(own_.file, nullptr)) return;  // an earlier attempt has got this far
  Log::Warning("the saved game " + own_.path.string() + " was deleted or replaced; it is written again");
  if (HasBytes(own_.path)) Quarantine(own_.path);  // another program has created a new one there
}

}  // namespace engine
