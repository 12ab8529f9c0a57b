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
  const float width = hole().w, height = hole().h;
  mask.ShowArea(button, 0, 0, 0);
  EXPECT_NEAR(hole().w / width, 720.0 / 1280, 1e-3);
  EXPECT_NEAR(hole().h / height, 1440.0 / 1920, 1e-3);
  EXPECT_GT(mask.Object().Get<engine::Block>()->Hole()->radius, 0);

  mask.ShowAreaForPlay(button);
  EXPECT_NEAR(hole().w / width, 720.0 / 1280 * 2 / 3, 1e-3);
  EXPECT_NEAR(hole().h / height, 1440.0 / 1920 * 1.5, 1e-3);
  mask.placeHolder1 = &button;
  mask.Show();
  EXPECT_NEAR(hole().w / width, 720.0 / 1280 * 1.2, 1e-3);
  EXPECT_NEAR(hole().h / height, 1440.0 / 1920, 1e-3);
  mask.ShowBlock({});
  EXPECT_NEAR(hole().w, hole().h, 1e-3);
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
