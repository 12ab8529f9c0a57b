#include <gmock/gmock.h>

#include <fstream>

#include "engine/base/files/Files.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/store/Preferences.h"
#include "engine/store/SaveFile.h"
#include "engine/store/SaveHealth.h"
#include "engine/store/SaveLock.h"
#include "engine/store/Settings.h"
#include "engine/store/Store.h"
#include "store/DamagedSaves.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Board {
  FIELDS((int, moves), (std::vector<int>, cells))
};

class StoreTest : public testing::Test {
 protected:
  StoreTest() { Begin(); }
  ~StoreTest() override { EndRun(); }

  // `trusted` means that everything saved could be read.
  void Begin(bool trusted = true) {
    Clock::Instance().AdvanceOnlyInSteps();
    Log::Instance().Listeners.Add(
        [this](const std::string& text, const std::string&, LogType) { logged_.push_back(text); });
    Store::Instance().Open(file_);
    if (trusted) Store::Instance().ConfirmLoaded();
  }
  void Restart() {
    EndRun();
    Begin();
  }
  void Step(double seconds) {
    Clock::Instance().BeginStep(seconds, seconds);
    Store::Instance().EndStep();
  }
  // Returns what another start of the game would find now, once the writer is done.
  Contents OnDisk() { return SaveFile(file_).Load().contents; }
  bool Reaches(const std::string& name) {
    for (int i = 0; i < 60000 && !OnDisk()[0].contains(name); ++i) usleep(1000);
    return OnDisk()[0].contains(name);
  }

  // Runs SQL on the file, as another program would.
  std::unique_ptr<sqlite3, int (*)(sqlite3*)> Do(const std::string& sql) const {
    sqlite3* file = nullptr;
    sqlite3_open(file_.c_str(), &file);
    EXPECT_EQ(sqlite3_exec(file, sql.c_str(), nullptr, nullptr, nullptr), SQLITE_OK);
    return {file, sqlite3_close};
  }

  std::filesystem::path Copy() const { return file_.string() + ".last"; }

  TempFolder folder_;
  std::filesystem::path file_ = folder_.Path() / "data" / "game.sqlite";
  std::vector<std::string> logged_;
};

TEST_F(StoreTest, KeepsSettingsAndPreferencesApart) {
  Settings::Instance().SetBool("guide", true);
  Settings::Instance().SetLong("long", std::numeric_limits<int64_t>::max());
  Settings::Instance().SetFloat("price", 4.99f);
  Preferences::Instance().SetInt("guide", 7);
  Preferences::Instance().SetFloat("two", 2);
  Preferences::Instance().SetString("text", std::string("a\0好", 5));
  Restart();
  EXPECT_TRUE(Settings::Instance().GetBool("guide"));
  EXPECT_EQ(Settings::Instance().GetLong("long"), std::numeric_limits<int64_t>::max());
  EXPECT_EQ(Settings::Instance().GetFloat("price"), 4.99f);
  EXPECT_EQ(Settings::Instance().GetInt("price", 3), 3);
  EXPECT_TRUE(Settings::Instance().GetBool("muted", true));
  EXPECT_FALSE(Settings::Instance().Has("muted"));
  EXPECT_EQ(Preferences::Instance().GetInt("guide"), 7);
  EXPECT_EQ(Preferences::Instance().GetFloat("two"), 2);
  EXPECT_EQ(Preferences::Instance().GetInt("two", 5), 5) << "another kind reads as the default";
  EXPECT_EQ(Preferences::Instance().GetString("text"), std::string("a\0好", 5));

  Preferences::Instance().RemoveAll();
  Preferences::Instance().SetInt("new", 1);
  Settings::Instance().Remove("price");
  Restart();
  EXPECT_FALSE(Settings::Instance().Has("price"));
  EXPECT_FALSE(Preferences::Instance().HasKey("guide"));
  EXPECT_TRUE(Preferences::Instance().HasKey("new"));
  EXPECT_TRUE(Settings::Instance().Has("guide"));
}

TEST_F(StoreTest, FirstUnsavedChangeSetsTheSaveDeadline) {
  Settings::Instance().SetInt("first", 1);
  Step(0.3);
  Settings::Instance().SetInt("second", 2);
  Step(0.1);
  EXPECT_TRUE(OnDisk()[0].empty());
  Step(0.11);
  EXPECT_TRUE(Reaches("second"));
  EXPECT_TRUE(OnDisk()[0].contains("first"));
}

TEST_F(StoreTest, CollectsAnnouncedChangesBeforeSaving) {
  int moment = 1;
  Store::Instance().Collecting.Add([&] { Settings::Instance().SetInt("collected", moment); });
  Store::Instance().AnnounceChange();
  Step(0.4);
  moment = 2;
  Store::Instance().AnnounceChange();
  Step(0.11);
  EXPECT_TRUE(Reaches("collected"));
  moment = 3;
  Store::Instance().AnnounceChange();
  Store::Instance().Flush();
  EXPECT_EQ(OnDisk()[0].at("collected"), Stored(std::string("3")));
}

TEST_F(StoreTest, SavesWholeStepsAndFlushesAtOnce) {
  Settings::Instance().SetInt("coins", 1);
  Settings::Instance().Save();
  Settings::Instance().SetInt("spent", 1);
  Step(0);
  EXPECT_TRUE(Reaches("coins"));
  EXPECT_TRUE(OnDisk()[0].contains("spent"));
  Preferences::Instance().SetInt("left", 1);
  Store::Instance().Flush();
  EXPECT_TRUE(OnDisk()[1].contains("left"));
}

TEST_F(StoreTest, ADamagedFileIsSetAsideAndTheGameGoesOn) {
  for (const int count : {1, 2}) {
    EndRun();
    std::filesystem::remove(Copy());
    std::ofstream(file_) << "this is no saved game, it is " << count;
    Begin();
    EXPECT_THAT(logged_.back(), HasSubstr("is damaged (file is not a database); it is kept as " + file_.string()));
    Settings::Instance().SetInt("new", count);
  }
  Restart();
  EXPECT_EQ(Settings::Instance().GetInt("new"), 2);
  const Folder data(file_.parent_path());
  EXPECT_EQ(data.Read("game.sqlite.damaged-1"), "this is no saved game, it is 1");
  EXPECT_EQ(data.Read("game.sqlite.damaged-2"), "this is no saved game, it is 2");
}

TEST_F(StoreTest, RestoresDamagedSavesFromTheBackup) {
  for (const std::string damaged : {"this is no saved game", "", "taken away", "just made"}) {
    Settings::Instance().SetString("level", damaged);
    EndRun();
    std::ofstream(file_) << damaged;
    if (damaged == "taken away" || damaged == "just made") std::filesystem::remove(file_);
    if (damaged == "just made") SaveFile{file_};
    Begin();
    EXPECT_TRUE(SaveHealth::Instance().restored);
    EXPECT_EQ(Settings::Instance().GetString("level"), damaged);
  }

  for (const std::string both : {"nor is this", ""}) {
    EndRun();
    for (const auto& file : {file_, Copy()}) std::ofstream(file) << both;
    Begin();
    EXPECT_FALSE(SaveHealth::Instance().restored);
    EXPECT_TRUE(SaveHealth::Instance().unreadable);
    EXPECT_FALSE(Settings::Instance().Has("level"));
  }

  EndRun();
  for (const auto& file : {file_, Copy()}) std::filesystem::remove(file);
  logged_.clear();
  Begin();
  EXPECT_FALSE(SaveHealth::Instance().unreadable) << "deleting both files means starting over";
  EXPECT_TRUE(logged_.empty());
}

// Only a sample: `./test --damage` tries more.
TEST_F(StoreTest, DamageToOneFileLosesNoData) {
  EXPECT_THAT(LostSaves(60, 1), testing::IsEmpty());
}

// Covers changes by an older program, too.
TEST_F(StoreTest, AcceptsReadableManualEdits) {
  Settings::Instance().SetObject("board", Board{.moves = 3});
  Settings::Instance().SetInt("level", 7);
  for (const auto& [moves, read] : {std::pair("5", 5), std::pair("5\"", 3)}) {
    EndRun();
    Do("UPDATE settings SET value = '{\"moves\":" + std::string(moves) + "}' WHERE name = 'board'");
    Begin(false);
    EXPECT_EQ(Settings::Instance().GetObject<Board>("board")->moves, read);
    EXPECT_EQ(SaveHealth::Instance().restored, read == 3);
    Settings::Instance().SetObject("board", Board{.moves = 3});
    Store::Instance().ConfirmLoaded();
  }
}

TEST_F(StoreTest, KeepsTheBackupWhileDataIsUnreadable) {
  Settings::Instance().SetInt("level", 7);
  Settings::Instance().SetString("board", "{\"moves\":");
  EndRun();
  Begin(false);
  EXPECT_FALSE(Settings::Instance().GetObject<Board>("board"));
  Store::Instance().ConfirmLoaded();
  Settings::Instance().SetInt("level", 1);
  EndRun();
  EXPECT_EQ(SaveFile(Copy()).Load().contents[0].at("level"), Stored("7"));
}

TEST_F(StoreTest, RecreatesAMissingSaveFolder) {
  Settings::Instance().SetInt("level", 7);
  Store::Instance().Flush();
  const std::filesystem::path data = file_.parent_path();
  std::filesystem::rename(data, folder_.Path() / "elsewhere");
  Store::Instance().Flush();
  EXPECT_TRUE(OnDisk()[0].contains("level"));
  EXPECT_TRUE(std::filesystem::exists(Copy()));
  EXPECT_THROW(SaveLock another(file_), SaveError);

  std::filesystem::remove_all(data);
  std::ofstream(data) << "in its place";
  int warnings = 0;
  SaveHealth::Instance().Failing.Add([&warnings](SaveTrouble trouble) { warnings += trouble == SaveTrouble::Other; });
  Store::Instance().Flush();
  for (const int seconds : {1, 100}) Step(seconds);
  EXPECT_EQ(warnings, 1);
  Step(100);
  EXPECT_EQ(warnings, 2) << "again, while it lasts";
  std::filesystem::remove(data);
  Store::Instance().Flush();
  EXPECT_TRUE(OnDisk()[0].contains("level"));
}

// The records are more than SQLite caches, so it notices the damage at the next commit.
TEST_F(StoreTest, RewritesAFileDamagedWhileRunning) {
  constexpr int kRecords = 600, kBytes = 9000;
  for (int i = 0; i < kRecords; ++i) Settings::Instance().SetString("record" + ToText(i), std::string(kBytes, 'a'));
  Restart();
  std::filesystem::resize_file(file_, 0);
  for (int i = 0; i < kRecords; i += 50) Settings::Instance().SetString("record" + ToText(i), "new");
  Store::Instance().Flush();
  const Contents saved = OnDisk();
  EXPECT_EQ(saved[0].size(), kRecords);
  EXPECT_EQ(saved[0].at("record50"), Stored("new"));
}

// Otherwise everything played would be lost without a warning.
TEST_F(StoreTest, RefusesToStartWhenSavingIsImpossible) {
  std::ofstream(folder_.Path() / "file") << "x";
  EXPECT_THROW(Store::Instance().Open(folder_.Path() / "file" / "game.sqlite"), std::runtime_error);
  EndRun();
  const auto another = std::make_unique<SaveLock>(file_);
  EXPECT_THROW(Begin(), std::runtime_error);
  const std::filesystem::path link = folder_.Path() / "link.sqlite";
  std::filesystem::create_symlink(file_, link);
  EXPECT_THROW(Store::Instance().Open(link), std::runtime_error);
}

// Every error but damage keeps the saved game as it is, even if SQLite knows less than the one that wrote it.
TEST_F(StoreTest, SetsNothingAsideUnlessItIsDamaged) {
  const auto unableToUnite = +[](sqlite3* file, const char**, const sqlite3_api_routines*) {
    sqlite3_limit(file, SQLITE_LIMIT_COMPOUND_SELECT, 1);
    return SQLITE_OK;
  };
  Settings::Instance().SetInt("level", 7);
  EndRun();
  sqlite3_auto_extension(reinterpret_cast<void (*)()>(unableToUnite));
  EXPECT_THROW(Begin(), std::runtime_error);
  sqlite3_reset_auto_extension();
  Restart();
  EXPECT_EQ(Settings::Instance().GetInt("level"), 7);
  EXPECT_THAT(Folder(file_.parent_path()).List(), testing::Each(testing::Not(HasSubstr("damaged"))));
}

TEST_F(StoreTest, RetriesFailedWritesWithTheNextCommit) {
  Store::Instance().Flush();
  auto blocker = Do("BEGIN IMMEDIATE");
  Settings::Instance().SetInt("kept", 1);
  Step(1);
  usleep(50000);  // the writer has begun; if its write fails, it must not undo the next change
  Settings::Instance().SetInt("kept", 2);
  EXPECT_FALSE(Store::Instance().Flush());
  blocker.reset();
  Log::Instance().DeliverPosted();
  // On a busy machine the writer may begin so late that it writes both changes at once.
  constexpr auto kLocked = "database is locked";
  EXPECT_THAT(logged_, testing::AnyOf(ElementsAre(kLocked, kLocked), ElementsAre(kLocked)));
  Step(0.1);  // nobody is listening yet
  int warnings = 0;
  SaveHealth::Instance().Failing.Add([&warnings](SaveTrouble) { ++warnings; });
  for (int i = 0; i < 2; ++i) Step(0.1);
  EXPECT_EQ(warnings, 1);
  EXPECT_TRUE(OnDisk()[0].empty());
  EXPECT_TRUE(Store::Instance().Flush());
  EXPECT_EQ(OnDisk()[0]["kept"], Stored("2"));
}

TEST_F(StoreTest, KeepsCopiesOfUnreadableSettings) {
  Settings& settings = Settings::Instance();
  settings.SetObject("board", Board{.moves = 3, .cells = {1, 2}});
  EXPECT_EQ(settings.GetObject<Board>("board")->cells, (std::vector{1, 2}));
  EXPECT_FALSE(settings.GetObject<Board>("none"));
  EXPECT_TRUE(logged_.empty());

  settings.SetString("board", "{\"moves\":");
  EXPECT_FALSE(settings.GetObject<Board>("board"));
  settings.SetString("board", R"({"moves":"many","cells":[4]})");
  EXPECT_EQ(settings.GetObject<Board>("board")->cells, std::vector{4});
  EXPECT_TRUE(settings.GetObject<Board>("board"));
  EXPECT_EQ(settings.GetString("board.unreadable"), "{\"moves\":");
  EXPECT_EQ(settings.GetString("board.unreadable-2"), R"({"moves":"many","cells":[4]})");
  EXPECT_FALSE(settings.Has("board.unreadable-3"));
  EXPECT_EQ(logged_[1], "setting board, kept as board.unreadable-2: moves is not a whole number that fits");
}

}  // namespace
}  // namespace engine
