#include <gmock/gmock.h>
#include <png.h>

#include <algorithm>

#include "TemporaryContent.h"
#include "builder/Makers.h"
#include "builder/persons/Ink.h"
#include "builder/persons/Palette.h"
#include "builder/pictures/Drawing.h"
#include "builder/pictures/Emoji.h"
#include "builder/pictures/Markup.h"

namespace builder {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::Pair;
using ::testing::StartsWith;

TEST(InkTest, AStrokeIsAsWideAsItsWidthsSay) {
  struct Spot {
    int x, y;
    bool inked;
  };
  struct Case {
    const char *name, *line, *widths;
    std::vector<Spot> spots;
  };
  const Case cases[] = {
      {"even, with round ends",
       "M10 20L50 20",
       "8",
       {{30, 17, true}, {30, 23, true}, {30, 14, false}, {8, 20, true}, {4, 20, false}}},
      {"swells and tapers",
       "M10 20L50 20",
       "0 12 0",
       {{30, 15, true}, {12, 17, false}, {48, 23, false}, {52, 20, false}}},
      {"relative corner", "m10 10 l30 0 0 30", "6", {{25, 10, true}, {40, 25, true}, {20, 30, false}}},
      {"curve goes on smoothly",
       "M5 30C5 10 25 10 30 30S50 50 55 30",
       "4",
       {{15, 16, true}, {43, 44, true}, {43, 16, false}}},
      {"one handle", "M10 10Q50 10 50 50", "6", {{40, 20, true}, {20, 40, false}}},
  };
  const Area view{0, 0, 60, 60};
  for (const Case& c : cases) {
    const std::string path =
        Inked(std::string("<path data-ink=\"") + c.line + "\" d=\"M0 0H60V60\" data-w=\"" + c.widths + "\"/>");
    const Image image = Draw(Compose(view, path), view, {1, 1});
    for (const auto& [x, y, inked] : c.spots) {
      EXPECT_EQ(image.pixels[static_cast<size_t>(y * 60 + x)] >> 24 > 127, inked) << c.name << " at " << x << "," << y;
    }
  }
}

TEST(PaletteTest, RulesMixWhatIsNotGiven) {
  const Json rules = Json::parse(R"({
      "skinLight": ["skin", "#fff1dc", 0.34], "clothShade": ["cloth", "darker", 0.62],
      "clothDeep": ["clothShade", "#43185a", 0.36], "lip": ["skin", "#c9364f", 0.42], "lipShade": ["lip", "#5c1024", 0.45]})");
  const Palette palette = Mixed({{"skin", "C98B66"}, {"cloth", "4F8FC9"}, {"lip", "#f00"}}, rules);
  EXPECT_THAT(palette, ::testing::IsSupersetOf({Pair("skin", "#C98B66"), Pair("skinLight", "#dbae8e"),
                                                Pair("clothShade", "#2d68ae"), Pair("clothDeep", "#354b90"),
                                                Pair("lip", "#f00"), Pair("lipShade", "#b60710")}));
  EXPECT_EQ(Filled("a $lip;$lipShade", palette), "a #f00;#b60710");
  EXPECT_THROW(Filled("$hair", palette), std::out_of_range);
}

TEST(MarkupTest, MistakesHaveAPlace) {
  const std::pair<const char*, const char*> cases[] = {
      {"<svg>\n <g>\n</svg>", "a.svg:3:1: "},    {"<svg><g/>", "a.svg:1:1: "},
      {"<svg>\n<g id=5/></svg>", "a.svg:2:4: "}, {"<svg>\n\n  <g id=\"a\"", "a.svg:3:3: "},
      {"<svg>\n</svg></svg>", "a.svg:2:7: "},    {"<svg>\n<!-- <g> </svg>", "a.svg:2:1: "},
  };
  for (const auto& [text, place] : cases) {
    try {
      const Markup markup("a.svg", text);
      ADD_FAILURE() << "accepted: " << text;
    } catch (const ContentError& error) {
      EXPECT_THAT(error.what(), StartsWith(place)) << text;
    }
  }
}

/// Pixels as they stand in the file, 0xAARRGGBB.
Image ReadPng(const fs::path& file) {
  png_image png{.version = PNG_IMAGE_VERSION};
  if (!png_image_begin_read_from_file(&png, file.c_str())) throw std::runtime_error(png.message);
  png.format = PNG_FORMAT_BGRA;
  Image image(static_cast<int>(png.width), static_cast<int>(png.height));
  png_image_finish_read(&png, nullptr, image.pixels.data(), 0, nullptr);
  return image;
}

TEST(PiecesTest, BlackAndTheLightOfItsMarksGiveAPieceInAnyColour) {
  const std::string plate = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20" width="20" height="20">
    <path d="M0 0H20V20H0Z" fill="$deep" opacity="0.5"/><circle cx="10" cy="10" r="8" fill="$main"/>
    <path d="M0 9H20V12H0Z" fill="#fff" opacity="0.4"/></svg>)";
  const TemporaryContent content;
  content.Write("art/ui/kit.json", R"({"plate": {"w": 20, "h": 20, "marks": {"main": "", "deep": ""}}})");
  content.Write("art/ui/kit/plate.svg", plate);
  ASSERT_THAT(content.Run({"pieces", MakePieces}).mistakes, IsEmpty());

  const Area view{0, 0, 20, 20};
  const Image wanted = Draw(Filled(plate, {{"main", "#3f7a68"}, {"deep", "#80ff00"}}), view, {2, 2});
  const Image black = ReadPng(content.Out("pictures/plate@2x.png"));
  const Image main = ReadPng(content.Out("pictures/plate.main@2x.png"));
  const Image deep = ReadPng(content.Out("pictures/plate.deep@2x.png"));
  ASSERT_EQ(black.pixels.size(), wanted.pixels.size());
  for (size_t i = 0; i < wanted.pixels.size(); ++i) {
    for (const int shift : {0, 8, 16, 24}) {
      const auto part = [&](const Image& image) { return static_cast<int>(image.pixels[i] >> shift & 0xFF); };
      const int mainColour = 0x3f7a68 >> shift & 0xFF, deepColour = 0x80ff00 >> shift & 0xFF;
      const int sum = part(black) + part(main) * mainColour / 255 + part(deep) * deepColour / 255;
      ASSERT_NEAR(sum, part(wanted), 3) << "pixel " << i << ", bits from " << shift;
    }
  }
}

TEST(EmojiTest, TheMiddleSkinTonesAreSwappedAndCompositionsReachOut) {
  EXPECT_EQ(EmojiFile("1f471-1f3fc-200d-2640-fe0f"), "1f471-1f3fd-200d-2640-fe0f.webp");
  EXPECT_EQ(EmojiFile("1f9d4-1f3fd"), "1f9d4-1f3fc.webp");
  EXPECT_EQ(EmojiFile("1f477-1f3fe"), "1f477-1f3fe.webp");

  EXPECT_EQ(Overhang(EmojiLayers("1f48ex2")), 0);
  EXPECT_EQ(Overhang(EmojiLayers("1f48e~glow")), 12);
  std::vector<std::string> codes;
  for (const EmojiLayer& layer : EmojiLayers("1fa99x3+1f308~ribbon~glow")) codes.push_back(layer.code);
  EXPECT_THAT(codes, ElementsAre("glow-soft", "1fa99", "1fa99", "1fa99", "1f308", "1f380"));
}

constexpr auto kRig = R"({
  "view": [0, 0, 40, 40],
  "bones": {"root": {"at": [20, 40]}},
  "slots": [{"name": "head", "bone": "root"}, {"name": "mouth", "bone": "root"}, {"name": "dress", "bone": "root"}],
  "mix": {"lip": ["skin", "#ff0000", 0.5]},
  "faces": {"calm": {"mouth": "calm"}}, "poses": {"idle": {"bones": {}}}, "animations": {},
  "persons": {"ada": {"colours": {"skin": "c08060"}, "skins": ["head/round"]},
              "ben": {"colours": {"skin": "f0d0c0"}, "skins": ["head/round"]}}})";

TEST(PersonsTest, OnlyPicturesInAPersonsColoursAreDrawnForEachPerson) {
  const TemporaryContent content;
  content.Write("art/persons/rig.json", kRig);
  content.Write("art/persons/layers/all.svg", R"(<svg xmlns="http://www.w3.org/2000/svg">
    <g id="head/round"><circle cx="20" cy="10" r="8" fill="$skin"/></g>
    <g id="mouth/calm"><path d="M16 12H24V14H16Z" fill="$lip"/></g>
    <g id="lips/coral" data-name="Coral" data-lip="ff8060"/>
    <g id="dress/plain" data-name="Tea &amp; Toast" data-cloth="#8fd9bf"><path d="M10 20H30V40H10Z" fill="$cloth"/></g>
    <g id="dress/rose" data-like="dress/plain" data-cloth="#f79ab0"/>
    </svg>)");
  ASSERT_THAT(content.Run({"persons", MakePersons}).mistakes, IsEmpty());

  const Json skins = ReadJson(content.Out("persons.json"))["skins"];
  const auto pictures = [&](const char* skin, const char* slot) { return skins[skin]["pictures"][slot]; };
  EXPECT_EQ(skins["dress/plain"]["name"], "Tea & Toast");
  EXPECT_EQ(pictures("dress/plain", "dress"), "person/dress/plain/dress");
  EXPECT_EQ(pictures("dress/rose", "dress"), "person/dress/rose/dress");
  EXPECT_TRUE(skins["lips/coral"]["pictures"].empty());
  const auto looks = [&](const char* skin, const char* slot) {
    std::vector<std::string> who;
    const Json perPerson = pictures(skin, slot);
    for (const auto& [name, picture] : perPerson.items()) who.push_back(name);
    return who;
  };
  EXPECT_THAT(looks("head/round", "head"), ElementsAre("ada", "ben"));
  EXPECT_THAT(looks("mouth/calm", "mouth"), ElementsAre("ada", "ada lips/coral", "ben"));

  const Json dress = ReadJson(content.Out("pictures.json"))["person/dress/plain/dress"];
  const Json& area = dress["area"];
  EXPECT_NEAR(area[0].get<double>(), 10, 2) << "cut to what is drawn, at its place";
  EXPECT_NEAR(area[1].get<double>(), 20, 2);
  EXPECT_NEAR(area[2].get<double>(), 20, 3);
}

TEST(PersonsTest, MistakesInLayersNameTheirLine) {
  const TemporaryContent content;
  content.Write("art/persons/rig.json", kRig);
  content.Write("art/persons/layers/all.svg", R"svg(<svg xmlns="http://www.w3.org/2000/svg">
<g id="head/round"><circle cx="20" cy="10" r="8" fill="$skn"/></g>
<g id="mouth/calm"><circle cx="20" cy="10" r="2" fill="url(#lost)"/></g>
<g id="dress/rose" data-like="dress/none"/>
<g id="drss/plain"><path d="M10 20H30V40H10Z"/></g>
</svg>)svg");
  EXPECT_THAT(content.Run({"persons", MakePersons}).mistakes,
              ElementsAre("art/persons/layers/all.svg:2:1: there is no colour $skn",
                          "art/persons/layers/all.svg:3:1: there is no definition \"lost\"",
                          "art/persons/layers/all.svg:4:1: there is no dress/none",
                          "art/persons/layers/all.svg:5:1: there is no slot \"drss\""));
}

}  // namespace
}  // namespace builder
