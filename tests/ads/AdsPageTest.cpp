#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/scene/World.h"
#include "engine/ui/graphics/Label.h"
#include "game/Start.h"
#include "game/gallery/Gallery.h"
#include "support/Folders.h"
#include "support/TestOptions.h"

namespace {

// The gallery's page about ads, used as a visitor would.
class AdsPageTest : public testing::Test {
 protected:
  AdsPageTest() {
    game::Start(app_);
    auto& gallery = *engine::World::Instance().FindByClass<game::Gallery>();
    while (std::string_view("ads") != game::Gallery::Pages()[gallery.Page()].layout) gallery.Next();
    hands_.Step(2);
  }
  // Taps the button, waits, and returns what the feature has reported since.
  std::string After(const char* button, double seconds) {
    const size_t before = Heard().size();
    hands_.Tap(button);
    hands_.Wait(seconds);
    return Heard().substr(before);
  }
  static std::string Heard() { return engine::World::Instance().FindByName("Heard")->Get<engine::Label>()->Text(); }

 private:
  static engine::Options Options() {
    engine::Options options = TestOptions(GameContent());
    options.form = "gallery";
    return options;
  }

 protected:
  engine::App app_{Options()};
  engine::Hands hands_{app_};
};

}  // namespace

TEST_F(AdsPageTest, ShowsWatchedAbandonedAndFailedAds) {
  EXPECT_EQ(After("WatchBtn", 2), "asked, shown");
  EXPECT_EQ(After("CloseBtn", 1), ", closed") << "left early";
  EXPECT_EQ(After("WatchBtn", 5), "\nasked, shown");
  EXPECT_EQ(After("ThanksBtn", 1), ", rewarded, closed");

  hands_.Tap("ShowsNothing");
  EXPECT_EQ(After("WatchBtn", 2), "\nasked, failed");
  hands_.Tap("FindsNothing");
  EXPECT_EQ(After("WatchBtn", 2), "\nasked, failed") << "this one was found before";
  EXPECT_EQ(After("WatchBtn", 2), "\nasked, none found");
}
