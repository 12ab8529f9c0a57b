#include <gmock/gmock.h>

#include <fstream>

#include "engine/base/files/Files.h"
#include "engine/draw/TextStyles.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

constexpr auto kTokens = R"({
  "colours": {"ink": "#6B3F2A", "materials": {"green": {"outline": "#256B1C"}, "rose": {"outline": "#8D2444"}}},
  "text": {
    "_": "a note",
    "button": {"font": "Nunito", "size": 20, "weight": 900, "colour": "#FFFFFF", "outline": ["$outline", 2],
               "shadow": [0, 1, "$outline"], "line": 25, "fit": 12, "align": "center"}}})";

TEST(TextStylesTest, UseMaterialColoursAndScaleWithTheSize) {
  const TempFolder folder;
  std::ofstream(folder.Path() / "tokens.json") << kTokens;
  TextStyles& styles = TextStyles::Instance();
  styles.Load(folder.Path());
  const TextStyle plain = styles.Find("button", "green"), large = styles.Find("button", "rose", 40);
  EXPECT_EQ(plain.font, "Nunito-Black");
  EXPECT_EQ(plain.outline, Colour::Parse("#256B1C"));
  EXPECT_EQ(large.shadow, Colour::Parse("#8D2444"));
  EXPECT_EQ(plain.shadowShift, (Vec2{0, -1}));
  EXPECT_EQ(large.shadowShift, (Vec2{0, -2}));
  EXPECT_EQ(large.outlineWidth, 4);
  EXPECT_EQ(large.smallest, 12);
  EXPECT_EQ(large.line, 1.25f);
  EXPECT_EQ(styles.FindColour("ink"), Colour::Parse("#6B3F2A"));
  EXPECT_EQ(styles.FindColour("green.outline"), plain.outline);
  EXPECT_EQ(styles.FindColour("pink"), std::nullopt);
  EndRun();
}

TEST(TextStylesTest, ReportWhichTokenIsInvalid) {
  const TempFolder folder;
  std::string tokens = kTokens;
  tokens.replace(tokens.find("#FFFFFF"), 7, "white!!");
  std::ofstream(folder.Path() / "tokens.json") << tokens;
  EXPECT_THAT([&] { TextStyles::Instance().Load(folder.Path()); },
              testing::ThrowsMessage<std::runtime_error>(testing::AllOf(
                  testing::HasSubstr("tokens.json"), testing::HasSubstr("button"), testing::HasSubstr("white!!"))));
  EndRun();
}

}  // namespace
}  // namespace engine
