#include <gmock/gmock.h>
#include <theora/codec.h>

#include <algorithm>
#include <fstream>
#include <random>
#include <thread>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/base/run/Clock.h"
#include "engine/film/Film.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "support/Complaints.h"
#include "support/Folders.h"
#include "support/TempFolder.h"
#include "support/TestFilm.h"
#include "support/TestOptions.h"

namespace engine {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr Pixel kRed{200, 30, 30, 255}, kGreen{30, 200, 30, 255}, kBlue{30, 30, 200, 255};
const auto kBeep = SourceFolder() / "tests/sound/beep.ogg";

class FilmTest : public testing::Test {
 protected:
  FilmTest() {
    NoteComplaints(complaints_);
    SceneObject& page = World::Instance().AddScene("Page");
    page.Add<Canvas>().FitScreen({375, 812});
    film_ = page.AddChild("Film").Add<Film>();
    film_->Object().Place().SetSize({375, 812});
    hands_.Step();
  }

  // Returns the colour in the middle of the page: "red", "green", "blue" or "nothing".
  std::string Seen() {
    const Bitmap page = app_.Picture();
    const Pixel pixel = page.At(page.w / 2, page.h / 2);
    const auto near = [&](const Pixel& other) {
      return std::abs(pixel.r - other.r) + std::abs(pixel.g - other.g) + std::abs(pixel.b - other.b) < 20;
    };
    return near(kRed) ? "red" : near(kGreen) ? "green" : near(kBlue) ? "blue" : "nothing";
  }

  TempFolder content_;
  std::vector<std::string> complaints_;
  App app_{TestOptions(content_)};
  Hands hands_{app_};
  Ref<Film> film_;
};

TEST_F(FilmTest, ShowsTheRightFrameAtEveryMoment) {
  for (const int perSecond : {12, 24, 112}) {
    SCOPED_TRACE(perSecond);
    TestFilm film{.perSecond = perSecond};
    for (int i = 0; i < perSecond; ++i) film.pictures.push_back(i % 3 == 0 ? kRed : i % 3 == 1 ? kGreen : kBlue);
    film.Put(content_, "colours");
    film_->Play("colours", false);
    for (int step = 1; step <= 54; ++step) {
      hands_.Step();
      const int picture = static_cast<int>(step * Clock::kHeadlessStep * perSecond);
      ASSERT_EQ(Seen(), picture % 3 == 0 ? "red" : picture % 3 == 1 ? "green" : "blue") << step;
    }
    hands_.Step(5);
    EXPECT_FALSE(film_->Playing());
    EXPECT_NE(Seen(), "nothing") << "the last picture stays";
    film_->Stop();
    EXPECT_EQ(Seen(), "nothing");
  }
  EXPECT_THAT(complaints_, IsEmpty());
}

TEST_F(FilmTest, PlaysSoundOnlyWhenRequested) {
  TestFilm{.pictures = std::vector<Pixel>(25, kRed), .sound = kBeep}.Put(content_, "loud");
  TestFilm{.pictures = std::vector<Pixel>(25, kRed)}.Put(content_, "silent");
  const Sounds& sounds = Sounds::Instance();
  film_->Play("loud", false);
  film_->Play("silent", true);
  EXPECT_THAT(sounds.Latest(), IsEmpty());
  film_->Play("loud", true);
  ASSERT_EQ(sounds.Latest().size(), 1u);
  EXPECT_EQ(sounds.Latest()[0].name, "films/loud.ogv");
  constexpr Sounds::Id kFirst = 1;
  hands_.Wait(0.4);
  EXPECT_TRUE(sounds.Playing(kFirst));
  film_->Object().SetActive(false);
  EXPECT_FALSE(sounds.Playing(kFirst));
  EXPECT_FALSE(film_->Playing());
  EXPECT_THAT(complaints_, IsEmpty());
}

TEST_F(FilmTest, ReadsSoundInterleavedWithVideo) {
  TestFilm{.pictures = std::vector<Pixel>(25, kRed), .sound = kBeep}.Put(content_, "loud");
  const SoundClip alone(kBeep, false), within(content_.Path() / "films/loud.ogv", false);
  for (const SoundClip* clip : {&alone, &within}) {
    while (static_cast<int64_t>(clip->Ready().size()) < clip->Length()) std::this_thread::yield();
  }
  const auto same = [](const SoundClip::Frame& a, const SoundClip::Frame& b) { return a.left == b.left; };
  EXPECT_TRUE(std::ranges::equal(alone.Ready(), within.Ready(), same));
}

TEST_F(FilmTest, CanBeReplacedOrDestroyedWhilePlaying) {
  TestFilm{.pictures = std::vector<Pixel>(25, kRed)}.Put(content_, "red");
  TestFilm{.pictures = std::vector<Pixel>(25, kBlue)}.Put(content_, "blue");
  film_->Play("red", false);
  film_->Play("blue", false);
  hands_.Step();
  EXPECT_EQ(Seen(), "blue");
  film_->Play("red", false);
  film_->Object().Destroy();
  hands_.Step(3);
  EXPECT_EQ(Seen(), "nothing");
  SceneObject& other = World::Instance().AddScene("Other");
  other.Add<Film>().Play("red", false);  // still playing when the program ends
}

TEST_F(FilmTest, ReportsFileErrorsOnce) {
  const std::string whole = TestFilm{.pictures = std::vector<Pixel>(25, kGreen)}.Make();
  const size_t nearTheEnd = whole.find("OggS", whole.size() - 200);
  std::string holed = whole;
  holed.erase(nearTheEnd, whole.find("OggS", nearTheEnd + 1) - nearTheEnd);
  const struct {
    std::string file, complaint, seen;
  } cases[] = {
      {"no film at all", "can't be played: it is not an OGG film", "nothing"},
      {whole.substr(0, 1000), "can't be played: the end is missing", "nothing"},
      {whole.substr(0, nearTheEnd + 10), "the end is missing", "green"},
      {holed, "a part is missing", "green"},
      {TestFilm{.pictures = {kRed}, .w = 1142, .h = 100}.Make(), "it is larger than the screen", "nothing"},
  };
  for (const auto& [file, complaint, seen] : cases) {
    std::filesystem::create_directories(content_.Path() / "films");
    std::ofstream(content_.Path() / "films/bad.ogv", std::ios::binary) << file;
    film_->Play("bad", true);
    hands_.Wait(1.2);
    EXPECT_THAT(std::exchange(complaints_, {}), ElementsAre(AllOf(HasSubstr("films/bad.ogv"), HasSubstr(complaint))));
    EXPECT_EQ(Seen(), seen) << complaint;
  }
  film_->Play("missing", true);
  EXPECT_THAT(complaints_, ElementsAre("The film films/missing.ogv can't be played: there is no such file"));
}

// The pages have valid checksums but random content. Version 1.2 alpha of the library, on Debian 13, frees the tables
// of a corrupt header twice, so there the header stays as it is.
TEST_F(FilmTest, NeverReadsPastTheEndOfCorruptFiles) {
  const std::string whole = TestFilm{.pictures = {kRed, kGreen, kBlue, kRed, kGreen, kBlue}}.Make();
  const bool isAlpha = std::string_view(th_version_string()).find("alpha") != std::string_view::npos;
  const size_t first = isAlpha ? TestFilm{}.Make().size() : 0;
  std::mt19937 random(1);
  const auto file = content_.Path() / "bad.ogv";
  int refused = 0;
  for (int variant = 0; variant < 200; ++variant) {
    std::string bytes = whole;
    for (int wounds = 0; wounds < 3; ++wounds)
      bytes[first + random() % (bytes.size() - first)] = static_cast<char>(random());
    std::ofstream(file, std::ios::binary) << WithTrueChecksums(bytes);
    try {
      FilmFile film(file);
      while (film.Next(0)) {
      }
    } catch (const std::runtime_error&) {
      ++refused;
    }
  }
  EXPECT_GT(refused, 0);
}

}  // namespace
}  // namespace engine
