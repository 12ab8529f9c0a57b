/*
 * Checks the text helpers, which work on whole letters instead of bytes, and how DateTime reads,
 * writes and adds. Broken UTF-8 is replaced byte by byte, while a text that isn't a complete,
 * existing date gives no DateTime at all.
 */
#include <gmock/gmock.h>

#include "engine/base/run/DateTime.h"
#include "engine/base/text/Text.h"

namespace engine {
namespace {

TEST(Text, CountsLettersAndNotBytes) {
  // Four letters of one, two, three and four bytes, so counting bytes would cut inside a letter.
  const std::string text = "aß好🧁";
  EXPECT_EQ(CodePoints(text), U"aß好🧁");
  EXPECT_EQ(ToUtf8(CodePoints(text)), text);
  EXPECT_EQ(FirstCodePoints(text, 3), "aß好");
  EXPECT_EQ(FirstCodePoints(text, 9), text);
}

TEST(Text, ReplacesEachInvalidUtf8Byte) {
  EXPECT_EQ(CodePoints("a\xE5\xA5"), U"a\xFFFD\xFFFD") << "cut off";
  EXPECT_EQ(CodePoints("\xC0\xAF"), U"\xFFFD\xFFFD") << "longer than needed";
  EXPECT_EQ(CodePoints("\xED\xA0\x80"), U"\xFFFD\xFFFD\xFFFD") << "half of a pair";
}

TEST(Text, SplitKeepsEmptyParts) {
  EXPECT_THAT(Split("1,,2,", ','), testing::ElementsAre("1", "", "2", ""));
  EXPECT_THAT(Split("", ','), testing::ElementsAre(""));
}

TEST(Text, ReplacesEachOccurrenceOnce) {
  // The new text contains the old one, so the search has to go on behind what was inserted or it
  // would never end.
  EXPECT_EQ(Replace("{n} of {n}{n}", "{n}", "{n}5"), "{n}5 of {n}5{n}5");
  EXPECT_EQ(Replace("tea", "", "x"), "tea");
}

TEST(DateTime, ParsesAndFormatsCalendarDates) {
  // The last number counts ticks of 100 ns, so this is half a second before March of a leap year.
  const DateTime leap = DateTime::Of({2024, 2, 29, 23, 59, 59, 5000000});
  EXPECT_EQ(leap.ToIso(), "2024-02-29T23:59:59.5");
  EXPECT_EQ(DateTime::TryParse(leap.ToIso()), leap);
  EXPECT_EQ(leap.AddSeconds(0.5).ToIso(), "2024-03-01T00:00:00");
  EXPECT_EQ(leap.Date().ToText("dd/MM/yyyy HH.fff"), "29/02/2024 00.000");
  EXPECT_EQ(DateTime{}.ToIso(), "0001-01-01T00:00:00");
  EXPECT_EQ(DateTime::TryParse("1970-01-01")->ticks, 621'355'968'000'000'000);
  for (const char* text :
       {"", "2023-02-29", "2024-13-01", "2024-05", "2024-05-01T", "2024-05-01T20:30:00Z", "2024-05-01x20"}) {
    EXPECT_EQ(DateTime::TryParse(text), std::nullopt) << text;
  }
}

}  // namespace
}  // namespace engine
