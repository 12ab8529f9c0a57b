/*
 * Checks how structs declared with FIELDS become JSON and are read back, and what happens to text
 * that is damaged or doesn't fit. ReadJson and FromJson fill an existing object: fields that the
 * text leaves out keep their values, fields of a wrong type are skipped and reported with their
 * path, and text that can't be parsed changes nothing. ReadJson returns the problems, while
 * FromJson logs them and returns whether the text was readable.
 */
#include <gmock/gmock.h>

#include "engine/base/run/Log.h"
#include "engine/base/text/Json.h"

namespace engine {
namespace {

enum class Kind { None, Cup, Cake };

struct Bubble {
  FIELDS((std::string, id), (float, rate, 1.5f))
};

struct Item {
  int Level() const { return static_cast<int>(kind) * 10; }
  // Type isn't stored but computed by Level when the item is written, so Cake, which is 2, gives
  // 20. The map types need their own parentheses, because the comma inside them would otherwise
  // split the macro's argument.
  FIELDS((std::string, Guid), (Kind, kind), (WriteOnly<&Item::Level>, Type), (std::chrono::sys_seconds, Time),
         (std::shared_ptr<Bubble>, BubbleData), (std::vector<int>, levels), ((OrderedMap<std::string, int>), costs),
         (std::optional<bool>, open), (DateTime, since))
};

struct Board {
  FIELDS((std::vector<Item>, Items), (Bubble, First), ((OrderedMap<int, std::vector<bool>>), rows), (double, scale, 2),
         (bool, on, true))
};

TEST(Json, WritesFieldsInOrderAndReadsThemBack) {
  // The largest time has 19 digits, which must all survive; a detour through a double would round
  // it.
  Item item{.Guid = "a\"\n\x01好", .kind = Kind::Cake, .Time = std::chrono::sys_seconds::max()};
  item.BubbleData = std::make_shared<Bubble>();
  item.levels = {3, 1};
  // The keys are out of alphabetical order on purpose, since the map has to keep the order in
  // which they were inserted.
  item.costs = {{"z", 1}, {"a", 2}};
  item.since = *DateTime::TryParse("2024-05-01");
  const std::string text = ToJson(item);
  EXPECT_EQ(
      text,
      R"({"Guid":"a\"\n\u0001好","kind":2,"Type":20,"Time":9223372036854775807,"BubbleData":{"id":"","rate":1.5},)"
      R"("levels":[3,1],"costs":{"z":1,"a":2},"open":null,"since":"2024-05-01T00:00:00"})");
  Item read;
  EXPECT_TRUE(FromJson(text, read));
  EXPECT_EQ(read.Guid, item.Guid);
  EXPECT_EQ(ToJson(read), text);
}

TEST(Json, KeepsValuesOfMissingFields) {
  Board board;
  board.First.id = "kept";
  board.First.rate = 3;
  // A list takes the length it has in the text, so one of these two items goes. The struct First,
  // in contrast, keeps the id that the text doesn't mention.
  board.Items.resize(2);
  // None of this counts as a problem: numbers in quotes, an empty string for an object, null for a
  // string, and an unknown field.
  const JsonReading reading = ReadJson(
      R"({"First":{"rate":"4.5"},"unknown":[{}],"Items":[{"BubbleData":"","Guid":null,"Time":"123"}],"rows":{"7":[true,false]}})",
      board);
  EXPECT_TRUE(reading.readable);
  EXPECT_THAT(reading.problems, testing::IsEmpty());
  EXPECT_EQ(board.First.id, "kept");
  EXPECT_EQ(board.First.rate, 4.5f);
  ASSERT_EQ(board.Items.size(), 1u);
  EXPECT_EQ(NumberOf(board.Items[0].Time), 123);
  EXPECT_EQ(board.Items[0].BubbleData, nullptr);
  EXPECT_EQ(board.rows[7], (std::vector{true, false}));
  EXPECT_EQ(board.scale, 2);

  // Reading fills the object that the pointer already holds, so its other owners see the new
  // values. Only null lets go of it.
  const auto shared = board.Items[0].BubbleData = std::make_shared<Bubble>();
  EXPECT_TRUE(FromJson(R"({"BubbleData":{"id":"same"}})", board.Items[0]));
  EXPECT_EQ(shared->id, "same");
  EXPECT_TRUE(FromJson(R"({"BubbleData":null})", board.Items[0]));
  EXPECT_EQ(board.Items[0].BubbleData, nullptr);
}

TEST(Json, SkipsAndReportsFieldsOfWrongType) {
  Board board;
  // A wrong field doesn't stop the ones after it, so Guid and scale are still read. Problems
  // follow the order of the declared fields and not that of the text: kind comes before Time here.
  const JsonReading reading = ReadJson(
      R"({"Items":[{},{"Time":1.5,"kind":"cup","BubbleData":[],"Guid":"g","open":3}],"First":7,"rows":{"x":[]},"on":"maybe","scale":3})",
      board);
  EXPECT_TRUE(reading.readable);
  EXPECT_THAT(reading.problems,
              testing::ElementsAre("Items[1].kind: \"cup\" is not a whole number that fits",
                                   "Items[1].Time: 1.5 is not a whole number that fits",
                                   "Items[1].BubbleData: [] is not an object",
                                   "Items[1].open: 3 is neither true nor false", "First: 7 is not an object",
                                   "rows.x: \"x\" is not a valid key here", "on: \"maybe\" is neither true nor false"));
  EXPECT_EQ(board.Items[1].Guid, "g");
  EXPECT_EQ(board.Items[1].BubbleData, nullptr);
  EXPECT_EQ(board.scale, 3);
}

TEST(Json, ObjectListsSkipInvalidElements) {
  std::vector<std::shared_ptr<Bubble>> bubbles;
  // The null is dropped silently and the 7 with a report, so the fourth element ends up at index
  // 1.
  const JsonReading reading = ReadJson(R"([{"id":"first"},7,null,{"id":"last"}])", bubbles);
  EXPECT_THAT(reading.problems, testing::ElementsAre("[1]: 7 is not an object"));
  ASSERT_EQ(bubbles.size(), 2u);
  EXPECT_EQ(bubbles[1]->id, "last");
}

TEST(Json, ErrorsNeverQuoteUntrustedText) {
  // The word stands where a message might repeat it: as a value, as a key, in broken syntax and,
  // in the last text, as a valid key that would be part of the path.
  const char* texts[] = {
      R"({"First":"SECRET"})",
      R"({"Items":["SECRET"]})",
      R"({"rows":{"SECRET":[1]}})",
      R"({"scale":"SECRET"})",
      R"({"Items":[{"kind":"SECRET)",
      R"({"on":SECRET})",
      R"({"scale":1e9999})",
      R"(SECRET)",
      R"({"Items":[{"costs":{"SECRET":"SECRET"}}]})",
  };
  for (const char* text : texts) {
    Board board;
    const JsonReading reading = ReadJson(text, board, JsonFrom::Outside);
    // Without this check, a text that causes no problem would pass the next one, because Each
    // holds for an empty list.
    EXPECT_THAT(reading.problems, testing::Not(testing::IsEmpty())) << text;
    EXPECT_THAT(reading.problems, testing::Each(testing::AllOf(testing::Not(testing::HasSubstr("SECRET")),
                                                               testing::Not(testing::HasSubstr("9999")))));
  }
  Board board;
  EXPECT_THAT(ReadJson(R"({"Items":[{},{"Time":"x"}]})", board, JsonFrom::Outside).problems,
              testing::ElementsAre("Items[1].Time is not a whole number that fits"))
      << "the message says where";
}

TEST(Json, ErrorsSayWhatIsWrongAndWhere) {
  // Lines and columns count from 1. A missing end is reported just behind the last character, so
  // the five characters of the cut line give column 6. Otherwise the column is that of the last
  // character of the wrong word or number: "b" ends at column 11.
  const std::pair<const char*, const char*> cases[] = {
      {"", "line 1, column 1: syntax error: the end is missing"},
      {"[\n \"cut", "line 2, column 6: syntax error: the end is missing"},
      {"[1,\n]", "line 2, column 1: syntax error: unexpected ]"},
      {R"({"a": 1 "b": 2})", "line 1, column 11: syntax error: a misspelt word, or a missing comma"},
      {"[1e999]", "line 1, column 6: a number is too large"},
  };
  for (const auto& [text, expected] : cases) {
    std::string problem;
    EXPECT_FALSE(ParseJson(text, problem));
    EXPECT_EQ(problem, expected);
  }
}

TEST(Json, InvalidTextIsLoggedAndChangesNothing) {
  std::string logged;
  Log::Instance().Listeners.Add([&](const std::string& text, const std::string&, LogType) { logged = text; });
  Bubble bubble{.id = "kept"};
  // The id is complete when the text breaks off after 13 characters, yet it must not reach the
  // bubble. Without a name such as "save", the message begins with the type.
  EXPECT_FALSE(FromJson(R"({"id":"lost",)", bubble, "save"));
  EXPECT_THAT(logged, testing::StartsWith("save: line 1, column 14: "));
  EXPECT_FALSE(FromJson("[]", bubble));
  EXPECT_EQ(logged, "Bubble: [] is not an object");
  EXPECT_EQ(bubble.id, "kept");
  // The listener refers to the local `logged`, so the run has to end before that goes out of
  // scope.
  EndRun();
}

// Values are read and written recursively, so a malicious text could overflow the stack.
TEST(Json, RejectsTooDeeplyNestedText) {
  // The string in the middle holds an escaped quote and two brackets, which must not count as
  // levels.
  const auto nested = [](int levels) { return std::string(levels, '[') + R"("\"[[")" + std::string(levels, ']'); };
  std::string problem;
  EXPECT_TRUE(ParseJson(nested(100), problem)) << problem;
  EXPECT_FALSE(ParseJson(nested(101), problem));
  Bubble bubble;
  EXPECT_FALSE(FromJson(nested(1'000'000), bubble));
  // Depth is what counts, not length: the spaces and the lists side by side add no more than one
  // level to the outer list.
  EXPECT_TRUE(ParseJson("[" + std::string(50'000, ' ') + "[],[],[]]", problem));
}

TEST(Json, ReplacesBrokenLettersWhenReading) {
  // The cut letter and the lone half of a pair are replaced, while the complete pair becomes one
  // letter. The last escape is a backslash followed by plain text, so it has to stay.
  EXPECT_EQ(Json::parse("[\"\xE5!\", \"\\ud83d! \\uD83E\\uDDC1 \\\\ud83d\"]"),
            Json({"\uFFFD!", "\uFFFD! 🧁 \\ud83d"}));
}

TEST(Json, InvalidUtf8AndInfinityStayReadable) {
  Bubble bubble{.id = "cut \xE5\xA5"}, read;
  EXPECT_TRUE(FromJson(ToJson(bubble), read));
  EXPECT_EQ(read.id, "cut \xEF\xBF\xBD\xEF\xBF\xBD");
  // JSON has no number for infinity, so it must be written in a form that reads back as the same
  // value.
  bubble.rate = std::numeric_limits<float>::infinity();
  EXPECT_TRUE(FromJson(ToJson(bubble), read));
  EXPECT_EQ(read.rate, bubble.rate);
}

}  // namespace
}  // namespace engine
