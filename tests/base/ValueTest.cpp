/*
 * Checks which conversions a Value allows, that it returns objects only as the type they were
 * stored as, and that Args answers for missing positions instead of failing.
 */
#include <gtest/gtest.h>

#include "engine/base/values/Value.h"

namespace engine {
namespace {

struct Task {
  virtual ~Task() = default;
};
struct PassTask : Task {};
enum class Colour { Red, Green };

TEST(Value, ConvertsOnlyToCompatibleTypes) {
  EXPECT_EQ(Value(Colour::Green).Get<int>(), 1);
  EXPECT_EQ(Value(1).Get<Colour>(), Colour::Green);
  // Whole numbers convert to fractions, but 2.5 would lose its half as an int.
  EXPECT_EQ(Value(2).Get<float>(), 2.0f);
  EXPECT_EQ(Value(2.5).Get<int>(), std::nullopt);
  EXPECT_EQ(Value("1").Get<int>(), std::nullopt);
  EXPECT_EQ(Value(true).Get<int>(), std::nullopt);
  EXPECT_EQ(Value("text").Get<std::string>(), "text");
  EXPECT_TRUE(Value(std::shared_ptr<Task>()).None());
}

TEST(Value, ReturnsObjectsOnlyAsTheirStoredType) {
  const auto task = std::make_shared<PassTask>();
  EXPECT_EQ(Value(task).Object<PassTask>(), task);
  // Neither the base class nor the real type of the object counts, only the pointer type that was
  // stored, apart from const. Equality, however, compares the objects.
  EXPECT_EQ(Value(task).Object<Task>(), nullptr);
  EXPECT_EQ(Value(std::shared_ptr<Task>(task)).Object<PassTask>(), nullptr);
  EXPECT_EQ(Value(std::shared_ptr<const PassTask>(task)).Object<PassTask>(), task);
  EXPECT_EQ(Value(task), Value(std::shared_ptr<Task>(task)));
}

TEST(Args, MissingArgumentsAreNone) {
  Args args{1, "two"};
  // Setting position 3 makes the count 4 and leaves a gap at 2.
  args.Set(3, 4);
  EXPECT_EQ(args.Count(), 4);
  EXPECT_TRUE(args[2].None());
  EXPECT_TRUE(args[-1].None());
  EXPECT_EQ(args.Get(9, 5), 5);
  EXPECT_EQ(args.Get<int>(1), std::nullopt);
}

}  // namespace
}  // namespace engine
