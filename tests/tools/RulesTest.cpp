#include <gmock/gmock.h>

#include <algorithm>

#include "TemporaryContent.h"
#include "builder/Makers.h"
#include "builder/tables/rules/Rules.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Text.h"
#include "support/Folders.h"

namespace builder {
namespace {

using ::testing::Contains;
using ::testing::IsEmpty;

// The game's own tables, for tests that change parts of them.
class RulesTest : public ::testing::Test {
 protected:
  RulesTest() {
    for (const char* part : {"tables", "rules", "tasks", "sound", "texts/English.csv", "art/items.csv"}) {
      fs::create_directories((content_.Folder() / part).parent_path());
      fs::copy(SourceFolder() / "content" / part, content_.Folder() / part, fs::copy_options::recursive);
    }
  }

  // Inserts a line before the first one that begins with `before`, and returns its number.
  int Insert(const char* file, const std::string& before, const std::string& line) const {
    std::string text = ReadText(content_.Folder() / file);
    const size_t at = text.find("\n" + before) + 1;
    text.insert(at, line + "\n");
    content_.Write(file, text);
    return PlaceOf(text, at).line;
  }

  TemporaryContent content_;
};

TEST_F(RulesTest, InsertedItemLeavesOtherNamesUnchanged) {
  const Sources sources(content_.Folder());
  const std::vector<game::DRMergeItem> before = MergeItems(sources);
  Insert("art/items.csv", "12,", "9999,F2_12,1f36a,Rusk");
  std::vector<game::DRMergeItem> after = MergeItems(sources);
  const auto rusk = std::find_if(after.begin(), after.end(), [](auto& item) { return item.ConfigId == "F2_12"; });
  ASSERT_NE(rusk, after.end());
  EXPECT_EQ(rusk->Name, "209999");
  after.erase(rusk);
  ASSERT_EQ(after.size(), before.size());
  for (size_t i = 0; i < after.size(); ++i) EXPECT_EQ(after[i].Name, before[i].Name) << before[i].ConfigId;
}

TEST_F(RulesTest, EveryGuestAppearsInSomeOrder) {
  for (int count = 20; count <= 24; ++count) {
    std::string guests = "Id,Name,Picture\n";
    for (int i = 1; i <= count; ++i) guests += engine::Format("{0},,guest{0}\n", i);
    content_.Write("rules/customers.csv", guests);
    std::set<std::string> come;
    for (const game::DRMergeOrder& order : MergeOrders(Sources(content_.Folder()))) {
      for (const std::string& guest : engine::Split(order.HeadIcon, ',')) come.insert(guest);
    }
    EXPECT_EQ(std::ssize(come), count);
  }
}

TEST_F(RulesTest, ReportsMistakesWithFileAndLine) {
  const struct {
    const char *file, *before, *line, *mistake;
  } cases[] = {
      {"tables/MergeOrder.csv", "1005,", "1013,,\"A2_05,A2_99\",-1,,,,,,,,,,",
       ":7: NeedItemsStr: art/items.csv has no A2_99"},
      {"tables/MergeOrder.csv", "1006,", "1001,,A2_05,-1,,,,,,,,,,", ":1: Id: 1001 appears twice"},
      {"tables/MergeOrder.csv", "100060,", "100061,,A2_05,-1,,,,,,,,,,",
       ":1: Id: rules/later-orders.json also creates an order with this number: let it begin with a higher one"},
      {"tables/MatchLevel.csv", "7,", "99,10,button bow spol,bow 5,.../.../...,", ": level 99: there is no \"spol\""},
      {"rules/board.csv", "0,", "9,A2_99,.,.,.,.,.,.", ":3: A: art/items.csv has no A2_99"},
      {"art/items.csv", "12,", "9999,F2_12,1f36a,Rusk", ":18: Name: texts/English.csv has no 209999"},
  };
  for (const auto& [file, before, line, mistake] : cases) {
    const std::string text = ReadText(content_.Folder() / file);
    const int number = Insert(file, before, line);
    EXPECT_THAT(content_.Run({"tables", MakeTables}).mistakes,
                Contains(std::string(file) + ":" + std::to_string(number) + mistake));
    content_.Write(file, text);
  }
  EXPECT_THAT(content_.Run({"tables", MakeTables}).mistakes, IsEmpty());
}

}  // namespace
}  // namespace builder
