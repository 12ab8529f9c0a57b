#include "dressup/DressTest.h"
#include "engine/ui/graphics/Label.h"
#include "game/data/FindRow.h"
#include "game/dressup/special/SpecialTaskDialog.h"

namespace game {
namespace {

using testing::ElementsAre;

// Tasks with a screen of their own. The ids are from the game's content.
class SpecialTasksTest : public DressTest {
 protected:
  SpecialTasksTest() {
    Begin();
    GoHome();
  }
  static CharacterModel& Look() { return User().Model().CurrentCharacter; }

  void Open(int task) {
    gone_ = false;
    SpecialTaskDialog::Open({DressUpManager::ModelOf(*FindRow<DRTaskList>(task)), [this] { gone_ = true; }});
    ASSERT_TRUE(StepUntil([] { return SpecialTaskDialog::Shown(); }));
    hands_->Wait(0.7);
  }
  // Returns how many looks the screen offers.
  static size_t Offered() { return engine::FindVisible("CollectionCell").size(); }
  void Finish() {
    hands_->Tap("ConfrimBtn");
    ASSERT_TRUE(StepUntil([this] {
      if (UIExtension::HasUIForm(UIFormType::TaskFeedback)) hands_->Tap("187,300");
      return gone_;
    }));
  }
  void Do(int task, int choice) {
    ASSERT_NO_FATAL_FAILURE(Open(task));
    hands_->Tap("CollectionCell[" + std::to_string(choice) + "]");
    hands_->Wait(0.5);
    ASSERT_NO_FATAL_FAILURE(Finish());
  }
  static bool Shows(const char* layer) {
    return SpecialTaskDialog::Shown()->Object().GetComponentInChildren<engine::Scenery>()->Shows(layer);
  }

  bool gone_ = false;
};

TEST_F(SpecialTasksTest, DinnerPlaceDeterminesTheTableDecorations) {
  Do(402, 1);
  EXPECT_EQ(Look().DinnerScenesSkin, "garden");
  Do(407, 1);
  ASSERT_NO_FATAL_FAILURE(Open(412));
  EXPECT_EQ(Offered(), 2u);
  EXPECT_TRUE(Shows("place/garden"));
  hands_->Tap("CollectionCell[1]");
  hands_->Wait(0.1);
  hands_->Tap("CollectionCell[0]");
  hands_->Wait(0.1);
  EXPECT_TRUE(Shows("rose/along-the-path"));
  EXPECT_TRUE(Shows("candle/along-the-path"));
  ASSERT_NO_FATAL_FAILURE(Finish());
  EXPECT_EQ(Look().DinnerRoseSkin, "rose/along-the-path");
}

TEST_F(SpecialTasksTest, DinnerWithoutAPlaceClosesByItself) {
  ASSERT_NO_FATAL_FAILURE(Open(407));
  EXPECT_EQ(Offered(), 0u);
  EXPECT_TRUE(StepUntil([this] { return gone_; }));
}

TEST_F(SpecialTasksTest, LitPumpkinShowsTheCarvedFace) {
  Do(606, 2);
  ASSERT_NO_FATAL_FAILURE(Open(611));
  EXPECT_EQ(Offered(), 1u);
  EXPECT_TRUE(Shows("face/needle"));
  ASSERT_NO_FATAL_FAILURE(Finish());
  EXPECT_EQ(Look().pumkinLightSkin, "lit/needle");

  for (const int ofAnotherTask : {7, -1}) {
    Look().pumkinShapeType = ofAnotherTask;
    ASSERT_NO_FATAL_FAILURE(Open(611));
    EXPECT_EQ(Offered(), 1u);
    ASSERT_NO_FATAL_FAILURE(Finish());
  }
}

TEST_F(SpecialTasksTest, FaceMaskUsesTheLatestMixture) {
  Do(502, 0);
  Do(502, 2);
  ASSERT_NO_FATAL_FAILURE(Open(505));
  EXPECT_EQ(Offered(), 1u);
  ASSERT_NO_FATAL_FAILURE(Finish());
  ASSERT_NO_FATAL_FAILURE(Open(509));
  EXPECT_TRUE(Shows("Mask/RaspberryMask"));
  ASSERT_NO_FATAL_FAILURE(Finish());
  EXPECT_TRUE(Dressed().HasSkinPath("face-mark/face-mark5-04")) << "her face is clean";
}

TEST_F(SpecialTasksTest, FirstTapHidesTheHintFingerForGood) {
  ASSERT_NO_FATAL_FAILURE(Open(501));
  EXPECT_FALSE(engine::FindVisible("FingerAnimator").empty());
  hands_->Tap("ClickGameObj[1]");
  hands_->Wait(0.1);
  EXPECT_TRUE(engine::FindVisible("FingerAnimator").empty());
  EXPECT_FALSE(SpecialTaskDialog::WasDone(*FindRow<DRTaskList>(501)));
  Begin();
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  WaitForCurtain();
  ASSERT_NO_FATAL_FAILURE(Open(501));
  EXPECT_TRUE(engine::FindVisible("FingerAnimator").empty());
  EXPECT_EQ(engine::FindVisible("ClickGameObj").size(), 5u) << "the task starts again with all remedies";
}

}  // namespace
}  // namespace game
