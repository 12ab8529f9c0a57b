#include <gmock/gmock.h>

#include <fstream>

#include "builder/tables/Tables.h"

namespace {

struct DRPie {
  FIELDS((int, Id), (std::string, Name), (int, Price, 7), (std::vector<int>, Parts), (std::string, Presents),
         (int, Floor))
  AMOUNTS(Price, Parts, Presents)
};

class TablesTest : public testing::Test {
 protected:
  TablesTest() {
    if (!framework::TableClasses::Instance().Find("Test.DRPie")) framework::TableClasses::Instance().Add<DRPie>("Test");
  }
  ~TablesTest() override { std::filesystem::remove(file_); }

  std::string Build(const std::string& text) {
    std::ofstream(file_, std::ios::binary) << text;
    return builder::BuildTable(file_, *framework::TableClasses::Instance().Find("Test.DRPie"))->ToBinary();
  }
  // Returns the error as "line:column: message".
  std::string Mistake(const std::string& text) {
    try {
      Build(text);
    } catch (const builder::ContentError& error) {
      return std::string(error.what()).substr(file_.string().size() + 1);
    }
    return "";
  }

  const std::filesystem::path file_ =
      std::filesystem::path(testing::TempDir()) / ("pie-" + std::to_string(::getpid()) + ".csv");
};

}  // namespace

TEST_F(TablesTest, ColumnsMayBeReorderedOrOmitted) {
  framework::DataTable<DRPie> table("");
  constexpr auto kByteOrderMark = "\xEF\xBB\xBF";  // as written by spreadsheets
  table.ReadBinary(Build(std::string(kByteOrderMark) + "Parts,Name,Id\n\"1,2\",\"Plum, warm\",4\n# remark\n,Pear,2\n"));
  ASSERT_EQ(table.Count(), 2);
  const DRPie& plum = *table.All()[0];
  EXPECT_EQ(plum.Id, 4);
  EXPECT_EQ(plum.Name, "Plum, warm");
  EXPECT_EQ(plum.Price, 7);
  EXPECT_THAT(plum.Parts, testing::ElementsAre(1, 2));
  EXPECT_TRUE(table.Get(2)->Parts.empty());
}

TEST_F(TablesTest, ReportsMistakesWithLineAndColumn) {
  const std::pair<const char*, const char*> cases[] = {
      {"Id,Nmae\n1,a", "1:4: there is no column \"Nmae\", did you mean \"Name\"?"},
      {"Name,Price\na,1", "1:1: the column \"Id\" is missing"},
      {"Id,Name,Id\n1,a,1", "1:9: the column \"Id\" appears twice"},
      {"Id,Name,Price\n1,a,2\n2,bc,x", "3:6: Price: \"x\" is not a whole number that fits"},
      {"Id,Name\n1", "2:1: has 1 cells instead of 2"},
      {"Name,Id\na,", "2:3: Id: every row needs one"},
      {"Id,Floor,Price\n1,-1,0\n2,-1,-5", "3:6: Price: prices and counts can't be negative"},
      {"Id,Parts\n1,\"2,-3\"", "2:3: Parts: prices and counts can't be negative"},
      {"Id,Presents\n1,A2_01;10-20\n2,\"2,50;A2_03,-1\"", "3:3: Presents: prices and counts can't be negative"},
      {"Id,Name\n1,a\n1,b", "3:1: Id: 1 appears twice"},
  };
  for (const auto& [text, mistake] : cases) EXPECT_EQ(Mistake(text), mistake) << text;
}
