#include "StoryTest.h"
#include "engine/base/files/Files.h"
#include "engine/film/Film.h"
#include "engine/sound/Sounds.h"
#include "support/LinkedContent.h"
#include "support/TestFilm.h"

namespace game {
namespace {

constexpr engine::Pixel kRed{230, 10, 10, 255}, kBlue{10, 10, 230, 255};

// Stories with two films of two seconds, "red" and "blue".
class FilmsTest : public StoryTest {
 protected:
  FilmsTest() {
    std::filesystem::remove(content_.Path() / "films");
    const auto beep = SourceFolder() / "tests/sound/beep.ogg";
    TestFilm{.pictures = std::vector(50, kRed), .sound = beep}.Put(content_, "red");
    TestFilm{.pictures = std::vector(50, kBlue)}.Put(content_, "blue");
    engine::Files& files = engine::Files::Instance();
    files.SetRoots(content_, files.Saved().Root());
    engine::Settings::Instance().SetBool("Setting.MusicMuted", false);
  }

  static std::string Film(int id, const std::string& name) {
    return "{\"id\":" + std::to_string(id) + R"(,"foreground":{"type":3,"videoClipPath":")" + name +
           R"("},"isAutoEnd":true,"autoEndTime":2})";
  }
  static std::string Line(int id) {
    return "{\"id\":" + std::to_string(id) + R"(,"foreground":{},"dialog":{"type":2,"text":"A line."}})";
  }
  // Returns the colour in the middle of the page, above the speaker.
  std::string Seen() {
    const engine::Bitmap page = app_.Picture();
    const auto [r, g, b, a] = page.At(page.w / 2, page.h / 3);
    if (std::max({r, g, b}) < 20) return "darkness";
    return r > 3 * std::max(g, b) ? "red" : b > 3 * std::max(r, g) ? "blue" : "the place";
  }
  static bool Heard(const std::string& file) {
    const auto& latest = engine::Sounds::Instance().Latest();
    return std::any_of(latest.begin(), latest.end(), [&](const auto& one) { return one.name == file; });
  }

  LinkedContent content_;
};

TEST_F(FilmsTest, PlayWithSoundUntilTheirTalkEnds) {
  PlayTalks(Film(1, "red") + "," + Film(2, "blue") + "," + Line(3));
  hands_.Wait(0.1);
  EXPECT_EQ(Seen(), "red");
  EXPECT_TRUE(Heard("films/red.ogv"));
  Tap();
  hands_.Wait(1.5);
  EXPECT_EQ(Seen(), "red");
  hands_.Wait(0.5);
  EXPECT_EQ(Seen(), "blue");
  hands_.Wait(2);
  EXPECT_EQ(Seen(), "the place");
  EXPECT_EQ(Talk(), 3);
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(FilmsTest, StayVisibleUntilTheSceneTransitionUnlessSkipped) {
  const std::string nextScene = R"(]},{"id":2,"background":"room/shop","transition":1,"talks":[)";
  const std::string skips =
      R"(]}],"skipAreaList":[{"start":{"scene":1,"talk":1},"end":{"scene":2,"talk":2}}],"x":[{"y":[)";
  for (const bool skipped : {false, true}) {
    PlayTalks(Film(1, "red") + nextScene + Line(2) + skips);
    hands_.Wait(skipped ? 1 : 2);
    if (skipped) EventManager::Instance().NotifyEvent(EventId::StorySkipRequested);
    EXPECT_EQ(Seen(), skipped ? "the place" : "red");
    ASSERT_TRUE(StepUntil([this] { return Seen() == "darkness"; }, 1));
    ASSERT_TRUE(StepUntil([] { return Talk() == 2; }, 3));
    hands_.Wait(0.3);
    EXPECT_EQ(Seen(), "the place");
  }
}

TEST_F(FilmsTest, ReportsAndSkipsMissingFilms) {
  PlayTalks(Film(1, "green") + "," + Line(2));
  EXPECT_TRUE(StepUntil([] { return Talk() == 2; }, 3));
  EXPECT_THAT(complaints_, testing::ElementsAre(testing::HasSubstr("films/green.ogv")));
}

TEST_F(FilmsTest, PageMayCloseDuringAFilm) {
  PlayTalks(Film(1, "red"));
  hands_.Wait(0.5);
  engine::World::Instance().RemoveScene("StoryScene");
  hands_.Wait(0.5);
  EXPECT_NE(Seen(), "red");
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

}  // namespace
}  // namespace game
