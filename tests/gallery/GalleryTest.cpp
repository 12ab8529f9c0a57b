#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/base/run/Clock.h"
#include "engine/scene/World.h"
#include "engine/ui/graphics/Label.h"
#include "gallery/PictureComparison.h"
#include "game/Start.h"
#include "game/gallery/Gallery.h"
#include "game/ui/flights/FlightLayer.h"
#include "support/Complaints.h"
#include "support/Folders.h"
#include "support/TestOptions.h"

namespace game {
namespace {

namespace fs = std::filesystem;

engine::Options WithoutDisplay() {
  engine::Options options = TestOptions(GameContent());
  options.form = "gallery";
  options.size = {750, 1624};
  return options;
}

// Returns the share of a page's pixels that may differ. On pages with large breathing characters or glittering water,
// the approved picture shows a different moment. Newer versions of librsvg draw the thin lines in the store's piles of
// gems a little differently.
double Allowed(std::string_view page) {
  constexpr double kNoise = 0.0005, kThinLines = 0.0015, kMovement = 0.0025;
  if (page == "store") return kThinLines;
  for (const char* moving : {"launch", "launch-consent", "pass", "race", "story", "question"}) {
    if (page == moving) return kMovement;
  }
  return kNoise;
}

// Compares each page with its last approved picture. Nothing may be more than one unit out of place.
TEST(GalleryTest, PagesMatchTheirApprovedPictures) {
  constexpr int kPixelsOfUnit = 2;
  const fs::path approved = SourceFolder() / "tests/gallery/approved";
  const fs::path marked = BuildFolder() / "gallery";
  fs::create_directories(marked);

  engine::App app(WithoutDisplay());
  Start(app);
  Gallery& gallery = *engine::World::Instance().FindByClass<Gallery>();
  gallery.HoldStill();
  engine::Clock::Instance().SetTimeScale(0);
  for (size_t i = 0; i < Gallery::Pages().size(); ++i) {
    const std::string name = Gallery::Pages()[i].layout;
    if (!fs::exists(approved / (name + ".jpg"))) continue;
    gallery.Show(static_cast<int>(i));
    app.Step();
    const engine::Bitmap picture = app.Picture();
    const PictureDifference difference =
        Compare(picture, engine::LoadForeignPicture(approved / (name + ".jpg")), kPixelsOfUnit);
    if (difference.wrongShare < Allowed(name)) continue;
    engine::SavePicture(difference.marked, marked / (name + ".png"));
    engine::SavePicture(picture, marked / (name + "-ours.png"));
    ADD_FAILURE() << name << ": " << difference.wrongShare * 100 << " % of the picture looks different, marked red in "
                  << (marked / (name + ".png")).string();
  }
}

// Every page opens without warnings and reacts to the visitor.
TEST(GalleryTest, PagesOpenCleanlyAndReactToInput) {
  engine::App app(WithoutDisplay());
  std::vector<std::string> complaints;
  NoteComplaints(complaints);
  Start(app);
  engine::Hands hands(app);
  const Gallery& gallery = *engine::World::Instance().FindByClass<Gallery>();
  for (size_t i = 0; i < Gallery::Pages().size(); ++i) {
    hands.Key("Right");
    hands.Step(2);
  }
  EXPECT_EQ(gallery.Page(), 0);
  EXPECT_THAT(complaints, testing::IsEmpty());

  while (std::string_view("store") != Gallery::Pages()[gallery.Page()].layout) hands.Key("Right");
  hands.Tap("DiamondToggle");
  EXPECT_TRUE(engine::World::Instance().FindByName("DiamondTab"));
  EXPECT_FALSE(engine::World::Instance().FindByName("DollarTab"));

  while (std::string_view("reward") != Gallery::Pages()[gallery.Page()].layout) hands.Key("Right");
  hands.Step(60);
  hands.Tap("RewardBtn");
  EXPECT_GT(FlightLayer().ChildCount(), 0);
  hands.Step(120);
  EXPECT_EQ(FlightLayer().ChildCount(), 0);
}

// German is a third longer, so the icon moves aside, and text that is too long for its button shrinks.
TEST(GalleryTest, IconAndTextStayInTheMiddleOfTheirButton) {
  engine::App app(WithoutDisplay());
  Start(app);
  auto& gallery = *engine::World::Instance().FindByClass<Gallery>();
  while (std::string_view("energy") != Gallery::Pages()[gallery.Page()].layout) gallery.Next();
  engine::SceneObject& button = *engine::World::Instance().FindByName("AdButton");
  const engine::Place& icon = button.Find("Icon")->Place();
  engine::Label& label = *button.Find("Text")->Get<engine::Label>();
  for (const char* text : {"Ja", "Gratis!", "Kostenlos ansehen und sammeln"}) {
    label.SetText(text);
    app.Step();
    const float left = icon.Local().x - icon.Width() / 2;
    const float right = label.Object().Place().Local().x + label.Object().Place().Width() / 2;
    EXPECT_NEAR(left, -right, 0.1) << text;
    EXPECT_LT(right, button.Place().Width() / 2) << text;
  }
}

}  // namespace
}  // namespace game
