#include <gmock/gmock.h>

#include "TemporaryContent.h"
#include "builder/Build.h"
#include "builder/Makers.h"

namespace {

using ::testing::ElementsAre;
using ::testing::StartsWith;

const builder::Maker kPieces{"pieces", builder::MakePieces};

std::string Square(const std::string& colour) {
  return "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 4 4\" width=\"4\" height=\"4\">\n<path d=\"M0 "
         "0H4V4H0Z\" fill=\"" +
         colour + "\"/>\n</svg>";
}

class BuildTest : public ::testing::Test {
 protected:
  BuildTest() {
    content_.Write("art/ui/kit.json", R"({"red": {"w": 4, "h": 4}, "blue": {"w": 4, "h": 4}})");
    content_.Write("art/ui/kit/red.svg", Square("#f00"));
    content_.Write("art/ui/kit/blue.svg", Square("#00f"));
  }

  std::string Built(const std::string& file) const { return builder::ReadText(content_.Out(file)); }

  TemporaryContent content_;
};

TEST_F(BuildTest, RebuildsOnlyChangedFiles) {
  EXPECT_EQ(content_.Run(kPieces).jobs, 2);
  EXPECT_EQ(content_.Run(kPieces).jobs, 0);

  const std::string red = Built("pictures/red@2x.pix"), blue = Built("pictures/blue@2x.pix");
  content_.Write("art/ui/kit/red.svg", Square("#ff0"));
  EXPECT_EQ(content_.Run(kPieces).jobs, 1);
  EXPECT_NE(Built("pictures/red@2x.pix"), red);
  EXPECT_EQ(Built("pictures/blue@2x.pix"), blue);

  fs::remove(content_.Out("pictures/blue@2x.pix"));
  EXPECT_EQ(content_.Run(kPieces).jobs, 1) << "a lost result is made again";
  EXPECT_EQ(Built("pictures/blue@2x.pix"), blue);
}

TEST_F(BuildTest, RemovesOutputsOfDeletedContent) {
  content_.Run(kPieces);
  content_.Write("art/ui/kit.json", R"({"red": {"w": 4, "h": 4}})");
  content_.Run(kPieces);
  EXPECT_FALSE(fs::exists(content_.Out("pictures/blue@2x.pix")));
  EXPECT_FALSE(builder::ReadJson(content_.Out("pictures.json")).contains("blue"));
  EXPECT_TRUE(builder::ReadJson(content_.Out("pictures.json")).contains("red"));

  content_.Run({"another kind", [](builder::Build&) {}});
  EXPECT_FALSE(fs::exists(content_.Out("pictures/red@2x.pix"))) << "its maker no longer exists";
}

TEST_F(BuildTest, ReportsMistakesAndBuildsTheRest) {
  content_.Run(kPieces);
  const std::string good = Built("pictures/red@2x.pix"), blue = Built("pictures/blue@2x.pix");
  content_.Write("art/ui/kit/red.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\">\n<g>\n</svg>");
  content_.Write("art/ui/kit/blue.svg", Square("#0ff"));

  for (int again = 0; again < 2; ++again) {
    EXPECT_THAT(content_.Run(kPieces).mistakes, ElementsAre(StartsWith("art/ui/kit/red.svg:3:7: ")));
  }
  EXPECT_EQ(Built("pictures/red@2x.pix"), good) << "the last good picture stays";
  EXPECT_TRUE(builder::ReadJson(content_.Out("pictures.json")).contains("red"));
  EXPECT_NE(Built("pictures/blue@2x.pix"), blue);

  content_.Write("art/ui/kit.json", "{\"red\": {\"w\": 4,\n \"h\": }}");
  EXPECT_THAT(content_.Run(kPieces).mistakes, ElementsAre(StartsWith("art/ui/kit.json:2:7: ")));
  content_.Write("art/ui/kit.json", "{\"blue\": {\"w\": 4, \"h\": 4},\n \"red\": {\"w\": 4}}");
  EXPECT_THAT(content_.Run(kPieces).mistakes, ElementsAre(StartsWith("art/ui/kit.json:2:2: red: ")));
  EXPECT_TRUE(fs::exists(content_.Out("pictures/red@2x.pix"))) << "a broken list loses nothing";
}

TEST_F(BuildTest, MissingTranslationsFallBackToEnglish) {
  const builder::Maker texts{"texts", builder::MakeTexts};
  content_.Write("texts/English.csv", "key|text\n1|Yes\n2|No\n3|Maybe\n");
  content_.Write("texts/German.csv", "key|text\n2|Nein\n3|");
  content_.Run(texts);
  EXPECT_EQ(Built("Localization/uiText_German.csv"), "key|text|3 lines\n2|Nein\n3|\n1|Yes\n");
  content_.Write("texts/English.csv", "key|text\n1|Yes!\n");
  content_.Run(texts);
  EXPECT_EQ(Built("Localization/uiText_German.csv"), "key|text|3 lines\n2|Nein\n3|\n1|Yes!\n");
}

TEST_F(BuildTest, TranslationsMustKeepEnglishPlaceholders) {
  content_.Write("texts/English.csv", "key|text\n1|{0} of {1}\n2|Up\n3|{0} coins\n");
  content_.Write("texts/German.csv", "key|text\n3|Münzen\n1|Von {1} sind es {0}\n2|\n");
  EXPECT_THAT(content_.Run({"texts", builder::MakeTexts}).mistakes,
              ElementsAre("texts/German.csv:2:1: its placeholders are \"\", but in English \"{0}\""));
}

}  // namespace
