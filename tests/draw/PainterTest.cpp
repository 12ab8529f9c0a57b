#include <gmock/gmock.h>

#include <numeric>

#include "draw/Pictures.h"
#include "engine/base/run/Log.h"
#include "engine/draw/Painter.h"
#include "engine/draw/pixels/Textures.h"
#include "support/Allocations.h"
#include "support/Paper.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

MadePictures::Drawing Plain(Pixel colour) {
  return [=](int, int) { return colour; };
}

class PainterTest : public testing::Test {
 protected:
  ~PainterTest() override {
    paper_.reset();
    EndRun();
  }
  Paper& MakePaper(Vec2 pixels, const Colour& colour = {0, 0, 0, 1}) { return paper_.emplace(pixels, colour); }
  static const Sprite& Find(const std::string& name) { return *Pictures::Instance().Find(name); }

  MadePictures pictures_;
  std::optional<Paper> paper_;
};

TEST_F(PainterTest, TakesTheSmallestFileThatIsLargeEnough) {
  pictures_.Add("thing", 8, 8, 1, Plain(kRed));
  pictures_.Add("thing", 16, 16, 2, Plain(kGreen));
  pictures_.Add("thing", 32, 32, 4, Plain(kBlue));
  pictures_.Load();
  Paper& paper = MakePaper({64, 64});
  for (const auto& [size, colour] :
       {std::pair{6.0f, kRed}, {8.0f, kRed}, {15.0f, kGreen}, {20.0f, kBlue}, {60.0f, kBlue}}) {
    paper->Draw(Find("thing"), Matrix(), {2, 2, size, size});
    EXPECT_EQ(paper.Show().At(4, 60), colour) << size;
  }
}

TEST_F(PainterTest, KeepsTheBordersOfNineSlices) {
  // Four units wide: a red frame of one unit around green
  const auto framed = [](int x, int y) { return x < 2 || y < 2 || x > 5 || y > 5 ? kRed : kGreen; };
  pictures_.Add("frame", 8, 8, 2, framed, {{"slice", {1, 1, 1, 1}}});
  pictures_.Load();
  Paper& paper = MakePaper({40, 30});
  paper->Draw(Find("frame"), Matrix::Scaled({4, 4}), {1, 1, 8, 5});
  const Bitmap shown = paper.Show();
  const struct {
    int x, y;
    Pixel colour;
  } places[] = {{3, 20, kBlack},  {5, 20, kRed},   {6, 20, kRed}, {11, 20, kGreen}, {34, 20, kRed},
                {36, 20, kBlack}, {20, 5, kBlack}, {20, 7, kRed}, {20, 11, kGreen}, {20, 24, kRed}};
  for (const auto& place : places) EXPECT_EQ(shown.At(place.x, place.y), place.colour) << place.x << ", " << place.y;
}

TEST_F(PainterTest, AppliesLooksAndBlendModes) {
  pictures_.Add("thing", 8, 8, 1, Plain({200, 100, 0, 255}));
  pictures_.Load();
  const Colour half{1, 1, 1, 0.5f};
  const struct {
    const char* what;
    Paint paint;
    Pixel seen;
  } cases[] = {
      {"plain", {}, {200, 100, 0, 255}},
      {"faded", {.colour = half}, {125, 75, 25, 255}},
      {"grey", {.look = Look::Grey}, {114, 114, 114, 255}},
      {"silhouette", {.colour = {0, 0, 1, 0.5f}, .look = Look::Silhouette}, {25, 25, 153, 255}},
      {"additive", {.colour = half, .blend = Blend::Additive}, {150, 100, 50, 255}},
      {"multiply", {.blend = Blend::Multiply}, {39, 20, 0, 255}},
      {"multiply, faded", {.colour = half, .blend = Blend::Multiply}, {45, 35, 25, 255}},
  };
  Paper& paper = MakePaper({16, 16}, {0.2f, 0.2f, 0.2f, 1});
  for (const auto& one : cases) {
    paper->Draw(Find("thing"), Matrix(), {4, 4, 8, 8}, one.paint);
    const Pixel seen = paper.Show().At(8, 8);
    EXPECT_NEAR(seen.r, one.seen.r, 2) << one.what;
    EXPECT_NEAR(seen.g, one.seen.g, 2) << one.what;
    EXPECT_NEAR(seen.b, one.seen.b, 2) << one.what;
  }
}

TEST_F(PainterTest, DrawsPartialFillsInEveryShape) {
  pictures_.Add("thing", 8, 8, 1, Plain(kRed));
  pictures_.Load();
  Paper& paper = MakePaper({20, 20});
  // Upper right, lower right, lower left, upper left
  const struct {
    FillShape shape;
    float fill;
    bool seen[4];
  } cases[] = {
      {FillShape::Ring, 0.25f, {true, false, false, false}},   {FillShape::Ring, 0.5f, {true, true, false, false}},
      {FillShape::Ring, 0.75f, {true, true, true, false}},     {FillShape::Ring, 1, {true, true, true, true}},
      {FillShape::FromLeft, 0.5f, {false, false, true, true}}, {FillShape::FromBelow, 0.5f, {false, true, true, false}},
      {FillShape::FromLeft, 0, {false, false, false, false}}};
  for (const auto& one : cases) {
    for (const bool mirrored : {false, true}) {
      paper->Draw(Find("thing"), Matrix(), {0, 0, 20, 20},
                  {.fill = one.fill, .fillShape = one.shape, .mirrored = mirrored});
      const Bitmap shown = paper.Show();
      const Pixel corners[] = {shown.At(14, 5), shown.At(14, 14), shown.At(5, 14), shown.At(5, 5)};
      for (int i = 0; i < 4; ++i) {
        EXPECT_EQ(corners[i], one.seen[i] ? kRed : kBlack)
            << static_cast<int>(one.shape) << " " << one.fill << " at " << i;
      }
    }
  }
}

// Returns the white area of the picture in pixels.
double WhiteArea(const Bitmap& shown) {
  return std::accumulate(shown.pixels.begin(), shown.pixels.end(), 0.0, [](double sum, Pixel p) { return sum + p.r; }) /
         255;
}

TEST_F(PainterTest, ClipsToTheExactShape) {
  Paper& paper = MakePaper({100, 100});
  constexpr double kPi = 3.14159265;
  const struct {
    const char* what;
    std::vector<std::tuple<float, Rect, float>> clips;  // rotation in degrees, box around the middle, radius
    double area;
  } cases[] = {
      {"a rectangle", {{0.0f, {-20, -10, 40, 20}, 0.0f}}, 800},
      {"a turned rectangle", {{30.0f, {-20, -10, 40, 20}, 0.0f}}, 800},
      {"a circle", {{0.0f, {-30, -30, 60, 60}, 30.0f}}, kPi * 900},
      {"round corners", {{45.0f, {-30, -20, 60, 40}, 10.0f}}, 2400 - (4 - kPi) * 100},
      {"a circle within a half", {{0.0f, {-30, -30, 60, 60}, 30.0f}, {0.0f, {0, -50, 50, 100}, 0.0f}}, kPi * 450},
      {"two turned squares", {{0.0f, {-20, -20, 40, 40}, 0.0f}, {45.0f, {-20, -20, 40, 40}, 0.0f}}, 1325.5},
      {"nothing", {{0.0f, {-20, -20, 0, 0}, 0.0f}}, 0},
      {"two that miss each other", {{0.0f, {-40, -40, 20, 20}, 5.0f}, {0.0f, {10, 10, 20, 20}, 5.0f}}, 0},
  };
  for (const auto& one : cases) {
    for (const auto& [turned, box, radius] : one.clips) {
      paper->PushClip(Matrix::Moved({50, 50}) * Matrix::Turned(turned), box, radius);
    }
    paper->Fill(Matrix(), {0, 0, 100, 100}, kWhite, kWhite);
    for (size_t i = 0; i < one.clips.size(); ++i) paper->PopClip();
    EXPECT_NEAR(WhiteArea(paper.Show()), one.area, one.area * 0.01) << one.what;
  }
  paper->Fill(Matrix(), {0, 0, 100, 100}, kWhite, kWhite);
  EXPECT_EQ(WhiteArea(paper.Show()), 100 * 100) << "the clips are gone";
  paper->Fill(Matrix::Moved({50, 50}), {-20, -20, 40, 40}, kWhite, kWhite, 20);
  EXPECT_NEAR(WhiteArea(paper.Show()), kPi * 400, 12) << "a round fill";
}

TEST_F(PainterTest, DrawsAFullBoardInOneCallWithoutAllocating) {
  for (int i = 0; i < 60; ++i) pictures_.Add("item" + ToText(i), 64, 64, 1, Plain(kRed));
  pictures_.Add("cell", 49, 49, 1, Plain(kGreen));
  pictures_.Load();
  Paper& paper = MakePaper({750, 900});
  const auto paint = [&] {
    Painter& painter = paper.Begin();
    painter.PushClip(Matrix(), {5, 5, 740, 890}, 20);
    for (int i = 0; i < 63; ++i) {
      const Rect cell{static_cast<float>(i % 7) * 100, static_cast<float>(i / 7) * 100, 98, 98};
      painter.Draw(Find("cell"), Matrix(), cell);
      if (i < 60) painter.DrawShadow(Find("item" + ToText(i)), Matrix(), cell, {0, 0, 0, 0.4f}, {0, -3}, 2.4f);
      if (i < 60) painter.Draw(Find("item" + ToText(i)), Matrix(), cell, {.look = i % 2 ? Look::Grey : Look::Plain});
      painter.Fill(Matrix(), cell, {1, 1, 1, 0.2f}, kClear, 11);
      painter.Draw(Find("cell"), Matrix(), cell, {.blend = Blend::Additive});
    }
    painter.PopClip();
    const int calls = painter.DrawCalls();
    paper.Renderer().Show(painter);
    return calls;
  };
  EXPECT_EQ(paint(), 1);
  const int before = Allocations();
  paint();
  EXPECT_EQ(Allocations(), before);
}

TEST_F(PainterTest, LogsDamagedFilesOnceAndDrawsTheRest) {
  std::vector<std::string> log;
  Log::Instance().Listeners.Add([&](const std::string& text, const std::string&, LogType) { log.push_back(text); });
  const std::string whole = PackPicture(Bitmap(8, 8));
  std::string boasting = whole;
  boasting[5] = boasting[9] = 0x30;  // claims 12296 pixels a side
  for (const auto& [name, bytes] :
       {std::pair{"damaged", std::string("no picture")}, {"short", whole.substr(0, 20)}, {"boasting", boasting}}) {
    std::ofstream(pictures_.Folder() / (name + std::string(".pix")), std::ios::binary) << bytes;
    pictures_.AddFile(name, name + std::string(".pix"), 1, 8, 8);
  }
  pictures_.AddFile("missing", "missing.pix", 1, 8, 8);
  pictures_.Add("good", 8, 8, 1, Plain(kRed));
  pictures_.Load();
  Paper& paper = MakePaper({8, 8});
  for (int i = 0; i < 3; ++i) {
    for (const char* name : {"good", "damaged", "short", "boasting", "missing"})
      paper->Draw(Find(name), Matrix(), {0, 0, 8, 8});
    EXPECT_EQ(paper.Show().At(4, 4), kRed);
  }
  EXPECT_THAT(log, ElementsAre(HasSubstr("damaged.pix"), HasSubstr("short.pix"), HasSubstr("boasting.pix"),
                               HasSubstr("missing.pix")));
  EXPECT_EQ(Pictures::Instance().Find("unknown"), nullptr);
}

TEST_F(PainterTest, ReadsNoPictureThatClipsHideTogether) {
  std::vector<std::string> log;
  Log::Instance().Listeners.Add([&](const std::string& text, const std::string&, LogType) { log.push_back(text); });
  pictures_.AddFile("room", "unreadable.pix", 1, 8, 8);
  pictures_.Load();
  Paper& paper = MakePaper({100, 100});
  paper->PushClip(Matrix(), {0, 0, 100, 50}, 0);  // a list
  for (const float cardAt : {60.0f, 30.0f}) {
    EXPECT_THAT(log, testing::IsEmpty());
    paper->PushClip(Matrix(), {10, cardAt, 50, 30}, 8);
    paper->Draw(Find("room"), Matrix(), {0, 0, 90, 90});
    paper->PopClip();
  }
  EXPECT_THAT(log, ElementsAre(HasSubstr("unreadable.pix")));
}

TEST_F(PainterTest, ReloadsPicturesAfterTheirPageWasDropped) {
  pictures_.Add("thing", 8, 8, 1, Plain(kRed));
  pictures_.Load();
  Paper& paper = MakePaper({8, 8});
  const auto shown = [&] {
    paper->Draw(Find("thing"), Matrix(), {0, 0, 8, 8});
    return paper.Show().At(4, 4);
  };
  EXPECT_EQ(shown(), kRed);
  Textures& textures = Textures::Instance();
  std::vector<Patch> more{textures.Add(Bitmap(8, 8))};
  while (textures.Lives(more.front().texture)) {
    more.push_back(textures.Add(Bitmap(500, 500)));
    for (const Patch& patch : more) textures.Use(patch);
    EXPECT_EQ(shown(), kRed);
  }
  EXPECT_EQ(shown(), kRed);
}

TEST_F(PainterTest, KeepsPagesWithImagesAddedInThisFrame) {
  Textures& textures = Textures::Instance();
  textures.Add(Bitmap(8, 8));
  textures.EndFrame();
  const Patch added = textures.Add(Bitmap(8, 8));
  for (int i = 0; i < 40; ++i) textures.Add(Bitmap(500, 500));
  EXPECT_TRUE(textures.Lives(added.texture));
}

TEST_F(PainterTest, DropsLargeImagesOnlyWhenNotShown) {
  Textures& textures = Textures::Instance();
  std::vector<Patch> shown;
  for (int i = 0; i < 9; ++i) shown.push_back(textures.Add(Bitmap(1024, 1024)));
  textures.EndFrame();
  textures.Add(Bitmap(1024, 1024));
  const auto use = [&](const Patch& patch) { return textures.Use(patch); };
  EXPECT_TRUE(std::ranges::all_of(shown, use)) << "read twice";
  textures.EndPainting();
  textures.EndFrame();
  EXPECT_TRUE(std::ranges::all_of(shown, use));
  textures.EndFrame();
  textures.EndPainting();
  EXPECT_LT(std::ranges::count_if(shown, use), 9);
}

TEST_F(PainterTest, ColoursMarkedPartsAndDrawsOnlyTheArea) {
  pictures_.Add("plate", 8, 8, 1, Plain(kBlack), {{"marks", {"main", "deep"}}});
  pictures_.Add("plate:main", 8, 8, 1, [](int x, int) { return x < 4 ? Pixel{255, 255, 255, 0} : Pixel{}; });
  pictures_.Add("plate:deep", 8, 8, 1, [](int x, int) { return x < 4 ? Pixel{} : Pixel{255, 255, 255, 0}; });
  pictures_.Add("glowing", 12, 8, 1, Plain(kGreen), {{"w", 4}, {"h", 8}, {"area", {-4, 0, 12, 8}}});
  pictures_.Load();
  Paper& paper = MakePaper({16, 16});
  const Colour marks[] = {{1, 0, 0, 1}, {0, 0, 1, 1}};
  paper->Draw(Find("plate"), Matrix(), {0, 0, 16, 16}, {.marks = marks});
  const Bitmap plate = paper.Show();
  EXPECT_EQ(plate.At(3, 8), kRed);
  EXPECT_EQ(plate.At(12, 8), kBlue);
  paper->Draw(Find("glowing"), Matrix(), {6, 4, 4, 8});
  const Bitmap glow = paper.Show();
  EXPECT_EQ(glow.At(1, 8), kBlack);
  EXPECT_EQ(glow.At(3, 8), kGreen);
  EXPECT_EQ(glow.At(12, 8), kGreen);
}

TEST_F(PainterTest, DrawsPicturesOnTriangles) {
  pictures_.Add("halves", 8, 8, 1, [](int x, int) { return x < 4 ? kRed : kGreen; },
                {{"w", 16}, {"h", 8}, {"area", {8, 0, 8, 8}}});
  pictures_.Load();
  Paper& paper = MakePaper({20, 20});
  const Corner corners[] = {{{0, 16}, {0, 0}},  {{16, 16}, {1, 0}}, {{0, 0}, {0, 1}},
                            {{16, 16}, {1, 0}}, {{16, 0}, {1, 1}},  {{0, 0}, {0, 1}}};
  paper->Draw(&Find("halves"), Matrix(), corners);
  const Bitmap shown = paper.Show();
  EXPECT_EQ(shown.At(5, 12), kBlack) << "its files do not cover this part";
  EXPECT_EQ(shown.At(10, 8), kRed);
  EXPECT_EQ(shown.At(14, 17), kGreen);
  const Corner plain[] = {{{0, 20}, {}, {1, 0, 0, 1}}, {{20, 20}, {}, {1, 0, 0, 1}}, {{0, 0}, {}, {1, 0, 0, 1}}};
  paper->Draw(nullptr, Matrix(), plain);
  EXPECT_EQ(paper.Show().At(3, 3), kRed);
}

}  // namespace
}  // namespace engine
