#include <gtest/gtest.h>

#include <string>

#include "engine/input/Input.h"

namespace engine {
namespace {

class InputTest : public testing::Test {
 protected:
  ~InputTest() override { EndRun(); }
  // Runs one step and returns its input, such as "down held Began 10".
  std::string Step() {
    input_.Step();
    static constexpr const char* kPhases[] = {"Began", "Moved", "Still", "Ended", "Cancelled"};
    std::string all;
    if (input_.Down()) all += "down ";
    if (input_.Held()) all += "held ";
    if (input_.Up()) all += "up ";
    if (input_.Touch()) all += kPhases[static_cast<int>(input_.Touch()->phase)] + std::string(" ");
    return all + std::to_string(static_cast<int>(input_.Position().x));
  }
  Input& input_ = Input::Instance();
};

TEST_F(InputTest, AQuickTapLastsTwoSteps) {
  input_.PointerMoved({10, 0});
  input_.ButtonChanged(true);
  input_.PointerMoved({20, 0});
  input_.ButtonChanged(false);
  input_.PointerMoved({30, 0});
  EXPECT_EQ(Step(), "down held Began 10");
  EXPECT_EQ(Step(), "up Ended 20");
  EXPECT_TRUE(input_.Waiting());
  EXPECT_EQ(Step(), "30");
  EXPECT_FALSE(input_.Waiting());
}

TEST_F(InputTest, PressedMouseButtonActsAsATouch) {
  input_.ButtonChanged(true);
  EXPECT_EQ(Step(), "down held Began 0");
  EXPECT_EQ(Step(), "held Still 0");
  input_.PointerMoved({5, 0});
  input_.PointerMoved({9, 0});
  EXPECT_EQ(Step(), "held Moved 9");
  EXPECT_EQ(input_.Touch()->movement, (Vec2{9, 0}));
  input_.Cancel();
  EXPECT_EQ(Step(), "Cancelled 9");
  input_.ButtonChanged(false);
  EXPECT_EQ(Step(), "9");
}

TEST_F(InputTest, KeysAndWheelLastOneStep) {
  input_.KeyPressed("Escape");
  input_.Wheel(1);
  input_.Wheel(2);
  Step();
  EXPECT_TRUE(input_.Back());
  EXPECT_EQ(input_.WheelNotches(), 3);
  Step();
  EXPECT_FALSE(input_.Back());
  EXPECT_EQ(input_.WheelNotches(), 0);
}

}  // namespace
}  // namespace engine
