#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/ui/layout/reading/LayoutReader.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Reads layouts with two known pieces and another layout named "Frame".
class LayoutReaderTest : public testing::Test {
 protected:
  LayoutReaderTest() {
    frame_ = Read(R"({"x": 10, "y": 100, "w": 300, "h": 200, "piece": "panel", "parts": [
      {"name": "Title", "x": 110, "y": 90, "w": 100, "h": 30, "text": "Title", "hold": "top"},
      {"name": "Close", "x": 280, "y": 95, "w": 40, "h": 40, "hold": "top right"},
      {"name": "Floor", "x": 20, "y": 280, "w": 280, "h": 10, "hold": "left right bottom"},
      {"name": "Heart", "x": 150, "y": 190, "w": 20, "h": 20}]})");
  }

  Element Read(std::string_view text) {
    LayoutReader reader({[](std::string_view piece) -> std::optional<Vec2> {
                           if (piece == "panel") return Vec2{100, 50};
                           return std::nullopt;
                         },
                         [this](std::string_view name) { return name == "Frame" ? &frame_ : nullptr; }});
    Element root = reader.Read("a.json", text);
    mistakes_.clear();
    for (const LayoutMistake& mistake : reader.Mistakes()) mistakes_.push_back(mistake.Text());
    return root;
  }

  Element frame_;
  std::vector<std::string> mistakes_;
};

TEST_F(LayoutReaderTest, PartsKeepTheirHoldsInResizedCopies) {
  Element page = Read(R"({"parts": [{"name": "A", "use": "Frame", "x": 0, "y": 50, "w": 360, "h": 300}]})");
  EXPECT_THAT(mistakes_, ElementsAre());
  EXPECT_EQ(page.Find("Title")->box, (PageBox{130, 40, 100, 30}));
  EXPECT_EQ(page.Find("Close")->box, (PageBox{330, 45, 40, 40}));
  EXPECT_EQ(page.Find("Floor")->box, (PageBox{10, 330, 340, 10}));
  EXPECT_EQ(page.Find("Heart")->box, (PageBox{170, 190, 20, 20}));
}

TEST_F(LayoutReaderTest, CopiesInheritEverythingTheyDoNotOverride) {
  Element page = Read(R"({"parts": [
    {"name": "Row1", "x": 0, "y": 0, "w": 100, "h": 20, "template": true, "parts": [
      {"name": "Icon", "x": 5, "y": 5, "w": 10, "h": 10, "piece": "panel"},
      {"name": "Text", "x": 20, "y": 0, "w": 50, "h": 20, "text": "one", "size": 12}]},
    {"name": "Row2", "like": "Row1", "y": 30, "with": {"Icon": null, "Text": {"text": "two", "x": 25, "size": null}}}]})");
  EXPECT_THAT(mistakes_, ElementsAre());
  const Element& copy = *page.Find("Row2");
  EXPECT_FALSE(copy.Is("template"));
  ASSERT_EQ(copy.parts.size(), 1u);
  EXPECT_EQ(copy.parts[0].box, (PageBox{25, 30, 50, 20}));
  EXPECT_EQ(copy.parts[0].Get<std::string>("text", ""), "two");
  EXPECT_FALSE(copy.parts[0].Has("size"));
}

TEST_F(LayoutReaderTest, PictureReplacesAnInheritedPiece) {
  Element page = Read(R"({"parts": [
    {"name": "Coin", "x": 0, "y": 0, "piece": "panel"},
    {"name": "Cake", "like": "Coin", "picture": "item/A2_05"}]})");
  EXPECT_FALSE(page.Find("Cake")->Has("piece"));
}

TEST_F(LayoutReaderTest, MissingSizesComeFromThePieceOrParent) {
  Element page = Read(R"({"parts": [
    {"name": "Own", "x": 1, "y": 2, "piece": "panel"},
    {"name": "Half", "x": 1, "y": 2, "w": 50, "piece": "panel"},
    {"name": "Whole", "colour": "#000000"}]})");
  EXPECT_EQ(page.parts[0].box, (PageBox{1, 2, 100, 50}));
  EXPECT_EQ(page.parts[1].box, (PageBox{1, 2, 50, 25}));
  EXPECT_EQ(page.parts[2].box, LayoutReader::kPage);
  EXPECT_EQ(page.parts[2].hold, (Hold{true, true, true, true}));
}

TEST_F(LayoutReaderTest, MistakesReportTheirLineAndSuggestAFix) {
  const struct {
    const char *line, *mistake;
  } cases[] = {
      {R"({"name": "A", "colur": "#000000"})", R"(a.json:2: "A": there is no key "colur", did you mean "colour"?)"},
      {R"({"name": "A", "w": "wide"})", R"(a.json:2: "A": "w" must be a number, not "wide")"},
      {R"({"name": "A", "hold": "top middle"})", R"(a.json:2: "A": "hold" can't be "middle")"},
      {R"({"name": "A", "like": "Nobody"})", R"(a.json:2: "A": no earlier element "Nobody")"},
      {R"({"name": "A", "use": "Nothing"})", R"(a.json:2: "A": no layout "Nothing")"},
      {R"({"name": "A", "use": "Frame", "with": {"Titel": {"x": 1}}})",
       R"(it has no part "Titel", did you mean "Title"?)"},
      {R"({"x": 3})", "a.json:2: an element needs a name"},
      {R"({"name": "A" "x": 3})", "a.json:2: syntax error"},
  };
  for (const auto& one : cases) {
    Read("{\"parts\": [\n" + std::string(one.line) + "]}");
    EXPECT_THAT(mistakes_, ElementsAre(HasSubstr(one.mistake))) << one.line;
  }
}

}  // namespace
}  // namespace engine
