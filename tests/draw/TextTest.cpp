#include <gtest/gtest.h>

#include <fstream>
#include <set>

#include "draw/Pictures.h"
#include "engine/base/text/Text.h"
#include "engine/draw/TextLayout.h"
#include "engine/draw/text/Emoji.h"
#include "engine/draw/text/Fonts.h"
#include "engine/draw/text/LineBreaks.h"
#include "support/Folders.h"
#include "support/Paper.h"

namespace engine {
namespace {

// Links the original font files from the npm package.
void LoadFonts(const std::filesystem::path& folder) {
  const auto file = [&](const std::string& script, const std::vector<std::vector<int>>& ranges) {
    const std::string name = "nunito-" + script + "-900-normal.woff2";
    std::filesystem::create_symlink(SourceFolder() / "node_modules/@fontsource/nunito/files" / name, folder / name);
    return Json{{"file", name}, {"ranges", ranges}};
  };
  const Json files = {file("latin", {{0x20, 0xFF}, {0x131, 0x131}, {0x2000, 0x206F}}),
                      file("latin-ext", {{0x100, 0x2AF}}), file("vietnamese", {{0x1A0, 0x1B0}, {0x1EA0, 0x1EF9}}),
                      file("cyrillic", {{0x400, 0x45F}})};
  std::ofstream(folder / "fonts.json") << Json{{"Nunito-Black", {{"weight", 900}, {"files", files}}}}.dump();
  Fonts::Instance().Load(folder);
}

class TextTest : public testing::Test {
 protected:
  TextTest() {
    pictures_.Add("emoji/1f9c1", 8, 8, 1, [](int, int) { return kRed; });
    pictures_.Add("emoji/1f469-1f3fe-200d-1f373", 8, 8, 1, [](int, int) { return kBlue; });
    pictures_.Load();
    LoadFonts(pictures_.Folder());
  }
  ~TextTest() override { EndRun(); }

  MadePictures pictures_;
};

Vec2 Measure(std::string_view text, const TextStyle& style = {}, float width = 0) {
  return TextLayout::PreferredSize(text, style, width);
}

// Returns the bounds of everything that isn't black.
Rect Ink(const Bitmap& shown) {
  Vec2 min{static_cast<float>(shown.w), static_cast<float>(shown.h)}, max;
  for (int y = 0; y < shown.h; ++y) {
    for (int x = 0; x < shown.w; ++x) {
      if (shown.At(x, y) == kBlack) continue;
      const auto left = static_cast<float>(x), low = static_cast<float>(shown.h - 1 - y);
      min = {std::min(min.x, left), std::min(min.y, low)};
      max = {std::max(max.x, left + 1), std::max(max.y, low + 1)};
    }
  }
  return RectBetween(min, max);
}

TEST_F(TextTest, DrawsEveryScriptWithinItsMeasuredSize) {
  Paper paper({400, 60});
  const char* const texts[] = {"Teapot",         "Şişli İğdır", "Phở ngon quá", "Привет Ёж",
                               "こんにちは世界", "안녕하세요",  "繁體中文",     "A🧁B"};
  for (const char* text : texts) {
    const TextStyle style{.size = 30};
    const TextLayout layout(text, style, {400, 60});
    EXPECT_EQ(layout.Size(), Measure(text, style));
    paper->Draw(layout, Matrix(), kWhite);
    const Rect ink = Ink(paper.Show());
    EXPECT_NEAR(ink.Left(), 0, 4) << text;
    EXPECT_NEAR(ink.Right(), layout.Size().x, 4) << text;
    EXPECT_NEAR(ink.Centre().y, 30, 6) << text;
    EXPECT_GT(ink.w, 30 * 0.4f * static_cast<float>(CodePoints(text).size())) << text;
  }
}

TEST_F(TextTest, AnchorsTextAtNinePositions) {
  Paper paper({200, 100});
  for (const Across across : {Across::Left, Across::Centre, Across::Right}) {
    for (const Upright upright : {Upright::Top, Upright::Middle, Upright::Bottom}) {
      const TextStyle style{.size = 20, .across = across, .upright = upright};
      paper->Draw(TextLayout("HHH", style, {200, 100}), Matrix(), kWhite);
      const Vec2 ink = Ink(paper.Show()).Centre(), taken = Measure("HHH", style) / 2;
      const float x[] = {taken.x, 100, 200 - taken.x}, y[] = {100 - taken.y, 50, taken.y};
      EXPECT_NEAR(ink.x, x[static_cast<int>(across)], 1.5f);
      EXPECT_NEAR(ink.y, y[static_cast<int>(upright)], 2);
    }
  }
}

TEST_F(TextTest, ColourTagsDoNotMoveLetters) {
  const struct {
    const char *tagged, *plain;
  } cases[] = {{"a<color=#FF0000>V</color>A", "aVA"},
               {"<color=#FF0000>a<color=#00FF0080>b</color>c</color>", "abc"},
               {"<color=#FF0000></color>", ""},
               {"1 < 2 <b> <color=red>", "1 < 2 <b> <color=red>"},
               {"a</color>", "a</color>"}};
  for (const auto& one : cases) EXPECT_EQ(Measure(one.tagged), Measure(one.plain)) << one.tagged;
  EXPECT_GT(Measure("a<b>").x, Measure("a").x);

  // From left to right: half hidden by the text's own alpha, in its own colour, hidden
  Paper paper({90, 30});
  const TextLayout layout("■<color=#FF0000>■<color=#00000000>■</color></color>", {.font = "Nunito-Black", .size = 30},
                          {90, 30});
  const auto seen = [&](float textAlpha, float alpha) {
    paper->Draw(layout, Matrix(), {1, 1, 1, textAlpha}, alpha);
    const Bitmap shown = paper.Show();
    return std::array{shown.At(15, 15), shown.At(45, 15), shown.At(75, 15)};
  };
  EXPECT_EQ(seen(0, 1), (std::array{kBlack, kRed, kBlack}));
  EXPECT_EQ(seen(1, 0.5f)[1], (Pixel{128, 0, 0, 255}));
}

TEST(EmojiTest, RecognisesEmojiAndTheirSequences) {
  const std::set<std::string> pictures{"2b50",       "2764-fe0f", "31-fe0f-20e3",
                                       "1f575-fe0f", "1f469",     "1f469-1f3fe-200d-1f373"};
  struct Case {
    const char32_t* text;
    const char* code;
    size_t length;
  };
  const Case cases[] = {
      {U"\u2B50", "2b50", 1},
      {U"\u2B50\uFE0F", "2b50", 2},
      {U"\u2764\uFE0F", "2764-fe0f", 2},
      {U"\u2764", "", 1},
      {U"1\uFE0F\u20E3", "31-fe0f-20e3", 3},
      {U"1", "", 1},
      {U"\U0001F575", "1f575-fe0f", 1},
      {U"\U0001F469\U0001F3FE\u200D\U0001F373!", "1f469-1f3fe-200d-1f373", 4},
      {U"\U0001F469\u200D\U0001F680", "1f469", 1},
  };
  for (const auto& [text, code, length] : cases) {
    size_t taken = 0;
    EXPECT_EQ(FindEmojiCode(text, 0, taken, [&](const std::string& one) { return pictures.contains(one); }), code);
    EXPECT_EQ(taken, length) << code;
  }
}

// Checks the places where a line may break, which are marked with "|".
void ExpectBreaks(const char* text, bool (*mayBreakBefore)(std::u32string_view letters, size_t i)) {
  std::u32string letters = CodePoints(text), found;
  std::erase(letters, U'|');
  for (size_t i = 0; i < letters.size(); ++i) {
    if (mayBreakBefore(letters, i)) found += U'|';
    found += letters[i];
  }
  EXPECT_EQ(ToUtf8(found), text);
}

TEST(LineBreaksTest, KeepWordsAndPunctuationTogether) {
  const char* const cases[] = {
      "one |two |three",  "one  |two", "half-|done |-5 |x", "世|界|へ",      "は|い、|「長|い」|話。", "きゃ|く",
      "안녕하세요 |세계", "10% |off",  "a|🧁|b",          "no\u00A0break", "Où ? |« Ici »",          "Вот — |лампа"};
  for (const char* text : cases) ExpectBreaks(text, MayBreakBefore);
}

TEST(LineBreaksTest, JapaneseLinesBreakBetweenPhrases) {
  const char* const cases[] = {
      "この|タスクには|完成した|工具が|必要です。", "はい、|「長い」|話。", "世|界",     "half-|done |話",
      "これは|お店のおごり。|ご遠慮なく。",         "海塩|プレッツェル",    "はしご待ち"};
  for (const char* text : cases) {
    ExpectBreaks(text, [](std::u32string_view letters, size_t i) {
      return MayBreakBefore(letters, i) && BeginsPhrase(letters, i);
    });
  }
}

TEST_F(TextTest, WrapsAtItsWidth) {
  const TextStyle style{.size = 20, .line = 1.5f, .wrap = true};
  const float word = Measure("word", style).x;
  const struct {
    const char* text;
    float width;
    int lines;
  } cases[] = {{"word word", word * 3, 1}, {"word word", word * 1.5f, 2}, {"word     word", word, 2},
               {"word\nword\n", 0, 3},     {"wordword", word * 1.1f, 2},  {"", 50, 1},
               {"世界世界", 40, 2},        {"word word", word, 2}};
  for (const auto& one : cases) {
    EXPECT_EQ(TextLayout(one.text, style, {one.width, 0}).LineCount(), one.lines) << one.text << " " << one.width;
    EXPECT_FLOAT_EQ(Measure(one.text, style, one.width).y, static_cast<float>(one.lines) * 30) << one.text;
  }
  EXPECT_EQ(Measure("世界世界", style, 60).x, 40) << "no letter stands alone in the last line";
  EXPECT_EQ(Measure("世界世界世。", style, 80).x, 60) << "nor one with its full stop";
  EXPECT_EQ(Measure("世。世界世。", style, 80).x, 80) << "a short sentence appears at once";
  EXPECT_EQ(Measure("世界。世界世界。", style, 120).x, 100) << "a sentence that fits has a line of its own";
  for (const float width : {120, 140}) {
    EXPECT_EQ(Measure("石畳に負けない靴", style, width).x, 100) << "the second line has room for the whole phrase";
  }
  EXPECT_LT(Measure("彼女なら待ってくれるよ。パン、持ってきた。", style, 210).x, 190)
      << "phrases stay whole where that takes no more lines";
  const float natural = Measure("Some words", style).x;
  EXPECT_EQ(TextLayout("Some words", style, {natural, 30}).LineCount(), 1)
      << "a text fits into the width that it asks for";
  EXPECT_EQ(Measure("Some words", style, natural * 2).x, natural);
  EXPECT_GT(Measure(" a ", style).x, Measure("a", style).x + 5) << "spaces at the ends count";
}

TEST_F(TextTest, ShrinksSlightlyToKeepPhrasesWhole) {
  const Vec2 nearlyEight{150, 60};
  TextStyle style{.size = 20, .smallest = 15, .wrap = true};
  EXPECT_EQ(TextLayout("ガタガタ言わないテーブル", style, nearlyEight).LetterSize(), 18.5f);
  EXPECT_EQ(TextLayout("世界世界世界世界世界世界", style, nearlyEight).LetterSize(), 20) << "nothing is torn here";
  style.smallest = 19;
  EXPECT_EQ(TextLayout("ガタガタ言わないテーブル", style, nearlyEight).LetterSize(), 20) << "too small to help";
}

TEST_F(TextTest, AvoidsShortLastLinesInCentredText) {
  TextStyle style{.size = 20, .wrap = true};
  const char* text = "A lantern is only as good as the cat";
  const float width = Measure("A lantern is only as good as the ", style).x;
  EXPECT_NEAR(TextLayout(text, style, {width, 60}).Size().x, width, 10);
  style.across = Across::Centre;
  const TextLayout centred(text, style, {width, 60});
  EXPECT_LT(centred.Size().x, width * 0.7f);
  EXPECT_EQ(centred.LineCount(), 2);
}

TEST_F(TextTest, ShrinksToFitItsBox) {
  TextStyle style{.size = 30, .smallest = 10};
  const Vec2 natural = Measure("Teapot", style);
  EXPECT_EQ(TextLayout("Teapot", style, natural).LetterSize(), 30);
  EXPECT_NEAR(TextLayout("Teapot", style, {natural.x / 2, 50}).LetterSize(), 15, 0.5f);
  EXPECT_EQ(TextLayout("Teapot", style, {1, 50}).LetterSize(), 10);
  style.wrap = true;
  const TextLayout wrapped("Teapot Teapot", style, {natural.x * 0.7f, 60});
  EXPECT_NEAR(wrapped.LetterSize(), 21, 0.5f) << "no word is broken while smaller letters keep it whole";
  EXPECT_EQ(wrapped.LineCount(), 2);
}

TEST_F(TextTest, CountsLettersThatFit) {
  TextStyle style{.size = 20, .line = 1};
  const float wide = Measure("abcd", style).x;
  EXPECT_EQ(TextLayout::FittingCount("abcdefgh", style, {wide, 20}), 4);
  EXPECT_EQ(TextLayout::FittingCount("abcd", style, {wide, 20}), 4);
  style.wrap = true;
  EXPECT_EQ(TextLayout::FittingCount("abcd abcd abcd", style, {wide, 40}), 10);
}

}  // namespace
}  // namespace engine
