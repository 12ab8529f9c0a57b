/*
 * Checks that numbers become short text that reads back as the same value, that parsing takes the
 * whole text or nothing, and that Format fills in its arguments but leaves invalid placeholders
 * untouched.
 */
#include <gtest/gtest.h>

#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"

namespace engine {
namespace {

TEST(Numbers, WritesTheShortestTextThatReadsBack) {
  // Has to be written as a float: the same value as a double would need many more digits.
  EXPECT_EQ(ToText(4.99f), "4.99");
  EXPECT_EQ(ToText(0.1 + 0.2), "0.30000000000000004");
  EXPECT_EQ(ToText(100000.0), "100000");
  EXPECT_EQ(ToText(1e14f), "100000000000000");
  EXPECT_EQ(ToText(1e15), "1E+15");
  EXPECT_EQ(ToText(-2.5e-5), "-0.000025");
  EXPECT_EQ(ToText(-0.0), "0");
  EXPECT_EQ(ToText(std::numeric_limits<int64_t>::min()), "-9223372036854775808");
  EXPECT_EQ(ToText(true), "True");
  // Includes the smallest positive and the largest finite double.
  for (const double number : {1.0 / 3, 5e-324, 1.7976931348623157e308, 123456789.125}) {
    EXPECT_EQ(Parse<double>(ToText(number)), number);
  }
}

TEST(Numbers, RejectsTextThatIsNotANumber) {
  // Spaces around the number and a single plus are accepted.
  EXPECT_EQ(TryParse<int>(" +12 "), 12);
  EXPECT_EQ(TryParse<float>("1E+15"), 1e15f);
  EXPECT_EQ(TryParse<bool>("True"), true);
  for (const char* text : {"", " ", "12a", "1.5", "+-3", "99999999999", "0x10"})
    EXPECT_EQ(TryParse<int>(text), std::nullopt) << text;
  EXPECT_EQ(ParseOr("x", 7), 7);
  EXPECT_THROW(Parse<int>("12a"), std::invalid_argument);
}

TEST(Format, InsertsFormattedArguments) {
  // The widths are minimums, so 123 stays whole in D2, and D4 doesn't count the minus. What rounds
  // to zero loses its sign.
  const struct {
    std::string made, wanted;
  } cases[] = {
      {Format("{1} of {0}, {1}", 5, "two"), "two of 5, two"},
      {Format("{0:00}:{1:D2}", 7, 123), "07:123"},
      {Format("{0:F2} {0:f1} {0:0.00} {0:00}", 3.14159f), "3.14 3.1 3.14 03"},
      {Format("{0:0.00} {0:D4}", -7), "-7.00 -0007"},
      {Format("{0:F1}", -0.01), "0.0"},
      {Format("{0}", 4.99f), "4.99"},
      {Format("{0:yyyy-MM-dd HH:mm:ss}", DateTime::Of({2024, 5, 1, 20, 30, 7})), "2024-05-01 20:30:07"},
  };
  for (const auto& [made, wanted] : cases) EXPECT_EQ(made, wanted);
}

TEST(Format, KeepsInvalidPlaceholdersAsWritten) {
  // There is only argument 0, so {1} stays, as does an index too long for an integer.
  for (const char* text : {"{1} {num} {} {-1} {0:?} {99999999999999999999} {0", "{", "}{"})
    EXPECT_EQ(Format(text, 5), text);
  EXPECT_EQ(Format("{{0}}", 5), "{5}");
  EXPECT_EQ(Format("100 % {0}"), "100 % {0}");
}

}  // namespace
}  // namespace engine
