#include "core/GameTest.h"
#include "framework/data/ConfigComponent.h"
#include "framework/flow/EventComponent.h"
#include "framework/language/LocalizationComponent.h"
#include "game/data/rows/BoardRows.h"
#include "game/launch/files/DataFiles.h"

namespace game {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using namespace std::string_literals;

class FilesTest : public GameTest {
 protected:
  FilesTest() {
    DataFiles::Prepare();
    using framework::EventKind;
    for (const EventKind kind : {EventKind::ConfigLoaded, EventKind::DictionaryLoaded, EventKind::TableLoaded}) {
      GameEntry::Event().Subscribe(kind, engine::On<&FilesTest::OnLoaded>(this));
    }
    for (const EventKind kind : {EventKind::ConfigFailed, EventKind::DictionaryFailed, EventKind::TableFailed}) {
      GameEntry::Event().Subscribe(kind, engine::On<&FilesTest::OnFailed>(this));
    }
  }
  void OnLoaded(const framework::Event& event) { told_ = event.name + " loaded"; }
  void OnFailed(const framework::Event& event) { told_ = event.error; }

  std::string Load(const std::string& name, const std::string& text,
                   void (*load)(const std::string&, engine::Value, bool)) {
    const std::string folder = load == DataFiles::LoadDictionary ? "Localization/" : "DataTables/";
    WriteContent(folder + name + (load == DataFiles::LoadDataTable ? ".bytes" : ".csv"), text);
    load(name, 7, load == DataFiles::LoadDataTable);
    Step(3);
    return told_;
  }

  std::string told_;
};

TEST_F(FilesTest, ConfigLinesNeedFourCells) {
  EXPECT_EQ(Load("Good", "# remark\r\n\r\n||Story| 5\r||Open|True\n||Speed|1.5", DataFiles::LoadConfig), "Good loaded");
  const framework::ConfigComponent& config = GameEntry::Config();
  EXPECT_EQ(config.GetInt("Story"), 5);
  EXPECT_EQ(config.GetString("Story"), " 5");
  EXPECT_TRUE(config.GetBool("Open"));
  EXPECT_EQ(config.GetInt("Open"), 0);
  EXPECT_EQ(config.GetFloat("Speed"), 1.5f);

  EXPECT_THAT(Load("Long", "||A|1|2", DataFiles::LoadConfig), AllOf(HasSubstr("||A|1|2"), HasSubstr("5 cells")));
  EXPECT_THAT(Load("Short", "|A|1", DataFiles::LoadConfig), HasSubstr("3 cells"));
  EXPECT_THAT(Load("Twice", "||B|1\n||B|1", DataFiles::LoadConfig), HasSubstr("'B'"));
}

TEST_F(FilesTest, DictionariesSkipInvalidLines) {
  EXPECT_EQ(Load("German", "key|text\n0012| Guten\\nTag \r\nword|x\n-3|x\n 7 |a|b\n  ", DataFiles::LoadDictionary),
            "German loaded");
  const framework::LocalizationComponent& texts = GameEntry::Localization();
  EXPECT_EQ(texts.GetString("12"), "Guten\nTag");
  EXPECT_EQ(texts.GetString("7"), "a");
  EXPECT_EQ(texts.GetString("13"), "<NoKey>13");
  const std::string error = "CsvLocalizationHelper.ParseDictionary() ERROR, why ";
  EXPECT_THAT(complaints_,
              ElementsAre(error + "key <=0,key=0", error + "key <=0,key=-3", error + "length < 2, length = 1"));

  EXPECT_EQ(Load("Empty", "anything", DataFiles::LoadDictionary), "Empty loaded");
  EXPECT_THAT(Load("Twice", "key|text\n5|a\n05|b", DataFiles::LoadDictionary), HasSubstr("'5'"));
  EXPECT_THAT(Load("Cut", "key|text|3 lines\n5|a\n6|b", DataFiles::LoadDictionary), HasSubstr("is cut"));
}

TEST_F(FilesTest, RejectsAnEmptyItemTable) {
  const std::string empty = "\x05\0\0\0\0\0"s;
  EXPECT_EQ(Load("MergeBox", empty, DataFiles::LoadDataTable), "MergeBox loaded");
  EXPECT_EQ(Load("MergeItem", empty, DataFiles::LoadDataTable), "The data table 'VXGame.DRMergeItem' has no rows.");
  EXPECT_EQ(GameEntry::DataTable().Table<DRMergeItem>(), nullptr);
}

TEST_F(FilesTest, ASecondNameMeansAnotherTableOfTheSameRows) {
  const std::string empty = "\x05\0\0\0\0\0"s;
  EXPECT_EQ(Load("MergeBox_Winter", empty, DataFiles::LoadDataTable), "MergeBox_Winter loaded");
  EXPECT_NE(GameEntry::DataTable().Table<DRMergeBox>("Winter"), nullptr);
  EXPECT_EQ(GameEntry::DataTable().Table<DRMergeBox>(), nullptr);
  told_.clear();
  for (const char* unknown : {"", "MergeCake", "MergeBox_Winter_2"}) {
    EXPECT_EQ(Load(unknown, empty, DataFiles::LoadDataTable), "") << unknown;
  }
}

TEST(Tables, AreAllRegistered) {
  RegisterTables();
  const std::vector<std::string_view> names = DataTableNames();
  EXPECT_EQ(names.size(), 74u);
  EXPECT_EQ(names.front(), "Scene");
  EXPECT_EQ(names.back(), "MatchLevel");
  engine::EndRun();
}

}  // namespace
}  // namespace game
