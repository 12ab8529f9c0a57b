#include "engine/app/VisibleObject.h"
#include "forms/FormsTest.h"
#include "game/match/dialogs/MagicWandGuideDialog.h"

namespace game {

TEST_F(FormsTest, AFreeWandFliesToItsButton) {
  using Dialog = MagicWandGuideDialog;
  engine::SceneObject& button = engine::World::Instance().Root().AddChild("MagicWandBtn");
  button.Place().SetWorld({-1, -7});
  int closed = 0;
  UIExtension::OpenUIForm(UIFormType::MagicWandGuideDialog,
                          std::make_shared<Dialog::Data>(Dialog::Data{button, [&] { ++closed; }}));
  hands_.Wait(1);
  hands_.Tap("187,420");
  hands_.Wait(0.4);
  ASSERT_EQ(engine::FindVisible("magicWand").size(), 1u);
  engine::SceneObject& wand = *engine::FindVisible("magicWand").front().object;
  EXPECT_NEAR(wand.Place().World().x, 0, 0.1) << "a tap doesn't hurry the wand";
  hands_.Wait(1.4);
  EXPECT_NEAR(wand.Place().World().x, -1, 0.01);
  EXPECT_NEAR(wand.Place().World().y, -7, 0.01);
  hands_.Wait(0.5);
  EXPECT_FALSE(UIExtension::HasUIForm<MagicWandGuideDialog>());
  EXPECT_EQ(closed, 1);
}

}  // namespace game
