/*
 * Reads tables from text and binary data and checks the cells, the exact bytes, the error messages
 * and the lookups. The first tests work on a DataTable directly and use small row structs, whose
 * macros declare the columns. WhyNot and its two short forms turn a failed read into its message,
 * with an empty string for success. The last test loads files through the DataTableComponent,
 * where the outcome arrives as an event after some steps.
 */
#include <gmock/gmock.h>

#include "FrameworkFixture.h"
#include "framework/Error.h"
#include "framework/data/Bytes.h"
#include "framework/data/DataTable.h"
#include "framework/data/DataTableComponent.h"
#include "framework/flow/EventComponent.h"

using framework::DataTable;
using testing::ElementsAre;
using namespace std::string_literals;

namespace {

// The numbers of the reward columns have a gap and one has a leading zero, to tell access by
// number from access by position.
struct DRCake {
  FIELDS((int, Id), (std::string, Name), (int, Price), (bool, Sweet), (float, Weight, 1), (std::vector<int>, Parts),
         (engine::Vec3, Place), (engine::Colour, Icing), (framework::FourFloats, Box), (engine::DateTime, Baked),
         (int, Reward_1), (int, Reward_02), (int, Reward_10))
  COLUMN_GROUP(int, Reward_)
};
struct DRPlain {
  FIELDS((int, Id), (int, Count))
};
// Only Price is declared as an amount, so Floor may be negative.
struct DRPriced {
  FIELDS((int, Id), (int, Price), (int, Floor))
  AMOUNTS(Price)
};
struct DRNamed {
  FIELDS((int, Id), (std::string, Name))
};

// Takes the reading method as a parameter, so both formats share the same handling. Only the
// framework's own error is turned into text; another exception would fail the test.
template <class Row>
std::string WhyNot(std::string_view bytes, void (framework::AnyTable::*read)(std::string_view)) {
  DataTable<Row> table("Test.Row");
  try {
    (table.*read)(bytes);
  } catch (const framework::Error& error) {
    return error.what();
  }
  return "";
}
template <class Row>
std::string WhyNotBinary(std::string_view bytes) {
  return WhyNot<Row>(bytes, &framework::AnyTable::ReadBinary);
}
template <class Row>
std::string WhyNotText(std::string_view text) {
  return WhyNot<Row>(text, &framework::AnyTable::ReadText);
}

}  // namespace

TEST(DataTable, AllCellTypesSurviveTextAndBinaryFormats) {
  DataTable<DRCake> written("");
  // Remarks and blank lines are skipped, and a row may end with or without a bar. The name cell
  // has a quote at its start and two at its end, which all go, while the quote inside stays. The
  // second row has an empty name and a date without a time.
  written.ReadText(
      "# remark\r\n\r\n|7|\"Mint "
      "\"Tea\"\"|-1|TRUE|0.25|3,-4,5|1,2.5,-3,9|255,0,51,128|0,1.5,-2,3|2024-05-01T20:30:00|11|22|33|\n"
      "|2||300|false|2|1|0,0,0|0,0,0,0|0,0,0,0|1970-01-01|1|2|3");
  DataTable<DRCake> table("");
  // The values go from text to binary and back, so the checks below cover both formats at once.
  table.ReadBinary(written.ToBinary());

  ASSERT_EQ(table.Count(), 2);
  const DRCake& cake = *table.All()[0];
  EXPECT_EQ(cake.Id, 7);
  EXPECT_EQ(cake.Name, "Mint \"Tea");
  EXPECT_EQ(cake.Price, -1);
  EXPECT_TRUE(cake.Sweet);
  EXPECT_EQ(cake.Weight, 0.25f);
  EXPECT_THAT(cake.Parts, ElementsAre(3, -4, 5));
  EXPECT_EQ(cake.Place, (engine::Vec3{1, 2.5f, -3}));
  // Colours are written from 0 to 255 and kept from 0 to 1: 51 / 255 = 0.2.
  EXPECT_NEAR(cake.Icing.b, 0.2f, 1e-6);
  EXPECT_EQ(cake.Box, (framework::FourFloats{0, 1.5f, -2, 3}));
  EXPECT_EQ(cake.Baked.ToIso(), "2024-05-01T20:30:00");
  EXPECT_EQ(table.Get(2)->Price, 300);
  EXPECT_EQ(table.Get(2)->Name, "");

  EXPECT_EQ(cake.Reward_Count(), 3);
  // Number 2 means the column Reward_02 with 22, while index 2 is the third column of the group,
  // Reward_10 with 33. Number 3 falls into the gap and index 3 lies past the end, so both throw.
  EXPECT_EQ(cake.GetReward_(2), 22);
  EXPECT_EQ(cake.GetReward_At(2), 33);
  EXPECT_THAT([&] { cake.GetReward_(3); }, testing::ThrowsMessage<framework::Error>("GetReward_ with invalid id '3'."));
  EXPECT_THAT([&] { cake.GetReward_At(3); },
              testing::ThrowsMessage<framework::Error>("GetReward_At with invalid index '3'."));

  EXPECT_EQ(framework::ReadColumn(cake, "Reward_02").Get<int>(), 22);
  EXPECT_EQ(framework::ReadColumn(cake, "Name").Get<std::string>(), "Mint \"Tea");
  // An unknown column name gives an empty value, not an error.
  EXPECT_TRUE(framework::ReadColumn(cake, "Reward_11").None());
}

TEST(DataTable, BinaryFormatIsExactToTheByte) {
  DataTable<DRNamed> table("");
  table.ReadText("|300|a\n|-1|b\n|1|a");
  // The offset is 19: 5 bytes for the offset and row count, then rows of 4, 7 and 3 bytes, each
  // with its length in front. -1 takes five bytes, as each byte carries 7 of the 32 bits. The text
  // "a" is stored once, though two rows use it. The literals are split before a letter that would
  // otherwise be read as part of the hex number.
  EXPECT_EQ(table.ToBinary(),
            "\x13\0\0\0\x03"s  // offset of the text pool, three rows
            "\x03\xAC\x02\0"s  // 300 takes two bytes, "a" is text 0
            "\x06\xFF\xFF\xFF\xFF\x0F\x01"s
            "\x02\x01\0"s
            "\x02\x01"
            "a\x01"
            "b"s);
}

TEST(DataTable, ReportsErrorsInBrokenFiles) {
  const std::string invalid = "Data row segments is invalid.";
  const std::string parse = "Can not parse data table 'Test.Row' with exception '";
  // The suffix s keeps the zero bytes, where a plain literal would end at the first one.
  EXPECT_EQ(WhyNotBinary<DRPlain>("\x05\0\0\0\0\0"s), "") << "an empty table";
  EXPECT_EQ(WhyNotBinary<DRPlain>("\x0A\0\0\0\x01\x04\x01\x02\x63\x63\0"s), "") << "spare bytes in a row";
  EXPECT_EQ(WhyNotBinary<DRPlain>("\x08\0\0\0\x01\x02\x01\x02"s), "") << "nobody needs the missing pool";
  // The row ends at byte 8, but the offset says 9. A pool that is there must start right after the
  // last row.
  EXPECT_EQ(WhyNotBinary<DRPlain>("\x09\0\0\0\x01\x02\x01\x02\0"s), invalid) << "the pool lies elsewhere";
  // Two bytes are too few for the offset of four bytes.
  EXPECT_EQ(WhyNotBinary<DRPlain>("\x06\0"s), invalid);
  EXPECT_EQ(WhyNotBinary<DRPlain>("\x07\0\0\0\x01\x7F\x01"s), invalid) << "a row beyond the end";
  // Each of the five bytes says that another one follows, but a 32-bit number has at most five.
  EXPECT_EQ(WhyNotBinary<DRPlain>("\x0C\0\0\0\x01\x06\x01\xFF\xFF\xFF\xFF\xFF\0"s),
            parse + "Count in row 1: 7 bit encoded int is invalid.'.");
  EXPECT_THAT(WhyNotBinary<DRPlain>("\x07\0\0\0\x01\x01\x01\0"s), testing::StartsWith(parse)) << "a row too short";
  // The row asks for text 2, but the pool holds a single text.
  EXPECT_THAT(WhyNotBinary<DRNamed>("\x08\0\0\0\x01\x02\x01\x02\x01\x01"
                                    "a"s),
              testing::StartsWith(parse));
  EXPECT_EQ(WhyNotText<DRPlain>("|5|1\n|5|2"), "Already exist '5' in data table 'Test.Row'.");
  // In turn: a missing column, a word, a fraction and a number too large for an int.
  for (const char* line : {"|5", "|x|1", "|5|1.5", "|5|99999999999"}) {
    EXPECT_THAT(WhyNotText<DRPlain>(line), testing::StartsWith(parse)) << line;
  }
}

// A table may come from a host, and a negative price would give players money.
TEST(DataTable, RejectsNegativePrices) {
  const std::string why =
      "Can not parse data table 'Test.Row' with exception 'Price in row 1: prices and counts can't be negative'.";
  DataTable<DRPriced> table("");
  // AddRow doesn't check amounts, which makes it possible to write a binary table with a negative
  // price. The check must then come from reading it.
  table.AddRow([](void* row) { *static_cast<DRPriced*>(row) = {.Id = 1, .Price = -5}; });
  EXPECT_EQ(WhyNotBinary<DRPriced>(table.ToBinary()), why);
  EXPECT_EQ(WhyNotText<DRPriced>("|1|-5|0"), why);
  EXPECT_EQ(WhyNotText<DRPriced>("|1|0|-1"), "") << "other columns may have one";
}

TEST(DataTable, LookupsFollowFileOrder) {
  DataTable<DRPlain> table("");
  // The ids are out of order and the counts repeat, so file order, sorting by id and stable
  // sorting by count all give different lists.
  table.ReadText("|3|1\n|1|2\n|2|1\n|9|2");
  const auto ids = [](const DataTable<DRPlain>::List& rows) {
    std::vector<int> all;
    for (const DRPlain* row : rows) all.push_back(row->Id);
    return all;
  };
  const auto isTwo = [](const DRPlain& row) { return row.Count == 2; };
  const auto byCount = [](const DRPlain& a, const DRPlain& b) { return a.Count < b.Count; };
  EXPECT_THAT(ids(table.All()), ElementsAre(3, 1, 2, 9));
  EXPECT_THAT(ids(table.Sorted(byCount)), ElementsAre(3, 2, 1, 9)) << "equal ones keep their order";
  EXPECT_THAT(ids(table.Where(isTwo)), ElementsAre(1, 9));
  EXPECT_EQ(table.First(isTwo)->Id, 1);
  EXPECT_EQ(table.First([](const DRPlain&) { return false; }), nullptr);
  EXPECT_EQ(table.Get(4), nullptr);
  EXPECT_EQ(table.WithSmallestId()->Id, 1);
  EXPECT_EQ(table.WithLargestId()->Id, 9);
}

class DataTableComponentTest : public FrameworkTest {
 protected:
  DataTableComponentTest() {
    // The component finds a row type by its full name, so the prefix must match the one that Load
    // puts before DR.
    framework::TableClasses::Instance().Add<DRPlain, DRNamed>("VXGame");
    auto& events = Part<framework::EventComponent>();
    events.Subscribe(framework::EventKind::TableLoaded, engine::On<&DataTableComponentTest::OnLoaded>(this));
    events.Subscribe(framework::EventKind::TableFailed, engine::On<&DataTableComponentTest::OnFailed>(this));
  }
  // Loads one file and returns what the events said about it: the name with "loaded", or the
  // error. Clearing told_ first keeps the outcome of an earlier load out of the answer.
  std::string Load(const std::string& table, const std::string& file) {
    told_.clear();
    tables_.Load({"VXGame.DR" + table, table, "", "Assets/GameMain/ArtResources/DataTables/" + file, 100, 42});
    EXPECT_EQ(told_, "") << "nothing is reported inside the call";
    Step(2);
    return told_;
  }
  void OnLoaded(const framework::Event& event) { told_ += event.name + " loaded"; }
  void OnFailed(const framework::Event& event) { told_ += event.error; }

  framework::DataTableComponent& tables_ = Part<framework::DataTableComponent>();
  std::string told_;
};

TEST_F(DataTableComponentTest, AFailedTableLeavesNothingBehind) {
  WriteContent("DataTables/Plain.txt", "|1|1\n|2|2\n");
  // The first row is good and only the second repeats its id, so a table is already half filled
  // when the error comes. It must be dropped as a whole, and its name must stay free for the next
  // load.
  WriteContent("DataTables/Broken.txt", "|1|1\n|1|2\n");
  WriteContent("DataTables/Binary.bytes", "\x05\0\0\0\0\0"s);

  EXPECT_EQ(Load("Plain", "Broken.txt"), "Already exist '1' in data table 'VXGame.DRPlain'.");
  EXPECT_EQ(tables_.Table<DRPlain>(), nullptr);
  EXPECT_EQ(Load("Plain", "Plain.txt"), "Plain loaded");
  // Keeps the address of a row, to show that the refused second load neither replaced nor refilled
  // the table.
  const DRPlain* row = tables_.Table<DRPlain>()->Get(2);
  EXPECT_EQ(Load("Plain", "Plain.txt"), "Already exist data table 'VXGame.DRPlain'.");
  EXPECT_EQ(tables_.Table<DRPlain>()->Get(2), row) << "the first one stands";
  EXPECT_EQ(Load("Named", "Binary.bytes"), "Named loaded");
  EXPECT_THAT(Load("Named", "Missing.bytes"), testing::HasSubstr("Missing.bytes"));

  // Destroying the table frees its name, so the same file loads again.
  tables_.Destroy<DRPlain>();
  EXPECT_EQ(tables_.Table<DRPlain>(), nullptr);
  EXPECT_EQ(Load("Plain", "Plain.txt"), "Plain loaded");
}
