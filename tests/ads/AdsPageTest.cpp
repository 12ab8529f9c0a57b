#include <gmock/gmock.h>

#include "engine/app/Hands.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/FrameworkFixture.h"
#include "game/gallery/AdsPage.h"

namespace {

/// The page of the gallery as a visitor uses it, without its pictures.
class AdsPageTest : public FrameworkTest {
 protected:
  AdsPageTest() {
    for (const char* folder : {"gallery/pages", "outside"}) {
      const std::filesystem::path to = folder_.Path() / "layouts", from = SOURCE_FOLDER "/content/layouts";
      std::filesystem::copy(from / folder, to, std::filesystem::copy_options::recursive);
    }
    engine::SceneObject& scene = engine::World::Instance().AddScene("Page");
    scene.Add<engine::Canvas>().FitScreen({375, 812});
    scene.Adopt(engine::Layouts::Instance().Make<game::AdsPage>("ads"));
    Step(2);
  }
  /// Taps, waits, and reads what the feature has heard since.
  std::string After(const char* button, double seconds) {
    const size_t before = Heard().size();
    hands_.Tap(button);
    hands_.Wait(seconds);
    return Heard().substr(before);
  }
  static std::string Heard() { return engine::World::Instance().FindByName("Heard")->Get<engine::Label>()->Text(); }

  engine::Hands hands_{*app_};
};

}  // namespace

TEST_F(AdsPageTest, AFilmCanBeWatchedLeftEarlyAndFail) {
  EXPECT_EQ(After("WatchBtn", 1), "asked, shown");
  EXPECT_EQ(After("CloseBtn", 1), ", closed") << "left early";
  EXPECT_EQ(After("WatchBtn", 5), "\nasked, shown");
  EXPECT_EQ(After("ThanksBtn", 1), ", rewarded, closed");
}

TEST_F(AdsPageTest, TroubleCanBeSwitchedOn) {
  hands_.Tap("ShowsNothing");
  EXPECT_EQ(After("WatchBtn", 2), "asked, failed");
  hands_.Tap("FindsNothing");
  hands_.Wait(1);
  EXPECT_EQ(After("WatchBtn", 1), "\nasked, failed") << "this one was found before";
  EXPECT_EQ(After("WatchBtn", 1), "\nasked, none found");
}
