/*
 * Checks that MaskView sizes its hole by the design resolution of each method and that closing can
 * be interrupted.
 */
#include "GameTest.h"
#include "engine/ui/graphics/Block.h"
#include "game/ui/widgets/MaskView.h"

namespace game {
namespace {

class MaskViewTest : public GameTest {};

TEST_F(MaskViewTest, HolesFollowTheDesignOfTheirTargets) {
  engine::SceneObject& page = engine::World::Instance().AddScene("Page").AddChild("Page");
  auto& mask = page.AddChild("Mask").Add<MaskView>();
  engine::SceneObject& button = page.AddChild("Button");
  button.Place().SetSizeDelta({72, 144});
  const auto hole = [&] { return mask.Object().Get<engine::Block>()->Hole()->box; };
  mask.ShowArea720(button, 0, 0, 0);
  // Turns the hole's share of the screen back into a size, for a design of 720 by 1440. The later
  // checks measure against it.
  const engine::Vec2 size{hole().w * 720, hole().h * 1440};
  const auto expectHole = [&](double width, double height) {
    constexpr double kPixel = 5e-3;  // edges lie between pixels
    EXPECT_NEAR(hole().w / size.x * 1280, width, kPixel);
    EXPECT_NEAR(hole().h / size.y * 1920, height, kPixel);
  };
  mask.ShowArea(button, 0, 0, 0);
  expectHole(1, 1);
  EXPECT_GT(mask.Object().Get<engine::Block>()->Hole()->radius, 0);
  mask.ShowAreaForPlay(button);
  // 2/3 of a 1280th is a 1920th, and 1.5 times a 1920th is a 1280th: here the design is 1920 by
  // 1280, in landscape.
  expectHole(2.0 / 3, 1.5);
  mask.placeHolder1 = &button;
  mask.Show();
  expectHole(1.2, 1);
  mask.ShowBlock({});
  EXPECT_NEAR(hole().w, hole().h, 0.1);

  mask.Close(true);
  Wait(0.1);
  EXPECT_TRUE(mask.Object().Active());
  Wait(0.4);
  EXPECT_FALSE(mask.Object().Active());

  mask.Show();
  mask.Close(true);
  Wait(0.1);
  mask.Show();
  Wait(0.4);
  EXPECT_TRUE(mask.Object().Active()) << "it was shown again while it closed";
}

}  // namespace
}  // namespace game
