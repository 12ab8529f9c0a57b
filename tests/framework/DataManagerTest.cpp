/*
 * Registers small data classes with the DataManager and checks the order in which it loads them,
 * what it does on removal and which calls it refuses. The classes write each Load and Shutdown
 * into a shared diary, which the tests compare with the expected order.
 */
#include <gmock/gmock.h>

#include "FrameworkFixture.h"
#include "framework/Error.h"
#include "framework/data/DataManager.h"

namespace framework {
namespace {

using testing::ElementsAre;

std::vector<std::string> diary;

// The letter makes each instance a type of its own and marks its lines in the diary.
template <char name>
struct Noted : Data {
  void Load() override { diary.push_back(std::string("load ") + name); }
  void Shutdown() override { diary.push_back(std::string("end ") + name); }
};
struct A : Noted<'a'> {};
struct B : Noted<'b'> {};
struct C : Noted<'c'> {};

class DataManagerTest : public FrameworkTest {
 protected:
  // The diary is global, so lines of an earlier test would otherwise remain.
  DataManagerTest() { diary.clear(); }
  template <class F>
  static std::string ErrorOf(F action) {
    try {
      action();
    } catch (const Error& error) {
      return error.what();
    }
    return "";
  }
  DataManager& data_ = Framework::Instance().Get<DataManager>();
};

TEST_F(DataManagerTest, WalksByPriorityAndKeepsTheStatus) {
  data_.AddData<A>();
  data_.AddData<B>(5);
  data_.AddData<C>();
  data_.LoadAll();
  // B has priority 5 and goes first. A and C share the default and keep the order in which they
  // were added.
  EXPECT_THAT(diary, ElementsAre("load b", "load a", "load c"));
  EXPECT_EQ(data_.StatusOf(*data_.GetData<A>()), DataStatus::Loaded);
  diary.clear();
  data_.RemoveData(data_.GetData("B"));
  EXPECT_THAT(diary, ElementsAre("end b"));
  EXPECT_EQ(data_.GetData<B>(), nullptr);
}

TEST_F(DataManagerTest, RefusesWhatItCantKeep) {
  data_.AddData<A>();
  // Has the type of the registered A but is another object. Removal compares the instance as well
  // as the type, so it is refused.
  const A other;
  const B unknown;
  EXPECT_EQ(ErrorOf([&] { data_.AddData(nullptr); }), "Can not add null data");
  EXPECT_EQ(ErrorOf([&] { data_.AddData<A>(); }), "Data Type 'A' is already exist.");
  EXPECT_EQ(ErrorOf([&] { data_.RemoveData(nullptr); }), "Data is invalid.");
  EXPECT_EQ(ErrorOf([&] { data_.RemoveData(&unknown); }), "Data Type 'B' is not exist.");
  EXPECT_EQ(ErrorOf([&] { data_.RemoveData(&other); }), "Data 'A' is not the same instance.");
  EXPECT_EQ(ErrorOf([&] { data_.GetData(""); }), "Param data name invaild.");
}

}  // namespace
}  // namespace framework
