#include "dressup/DressTest.h"
#include "game/dressup/wardrobe/WardrobeManager.h"

namespace game {
namespace {

using namespace WardrobeManager;

constexpr int kMila = 23;

TEST_F(DressTest, Look) {
  Begin();
  GoHome();
  User().AddCoin(500, true, kOtherCoins);
  User().AddDiamond(500, {});
  UnlockPart({11, 12, 13, 21, 22, 23, 31, 32, 33, 41, 42, 43, 61, 62, 71, 72, 73, 81, 91, 101}, UnlockPartState::None);
  UnlockPart({6131, 6121, 6051, 24}, UnlockPartState::Own);
  UnlockCharacters(kMila);
  UIExtension::OpenUIForm(UIFormType::WardrobeOneForm, {}, true);
  int n = 0;
  const auto snap = [&] { hands_->Picture("/tmp/wd/" + std::to_string(++n) + ".png"); };
  hands_->Wait(0.7);
  snap();
  hands_->Wait(2);
  snap();
  hands_->Tap("Mila");
  hands_->Wait(1);
  snap();
  hands_->Tap("EnterClothes");
  hands_->Wait(1);
  snap();
  hands_->Tap("DressItem[0]");
  hands_->Wait(1);
  snap();
  hands_->Tap("BuyForGems");
  hands_->Wait(0.3);
  snap();
  hands_->Wait(2);
  snap();
  hands_->Tap("MakeUpBtn");
  hands_->Wait(1);
  snap();
  hands_->Tap("RoomBtn");
  hands_->Wait(1);
  hands_->Tap("DressItem[1]");
  hands_->Wait(1);
  snap();
  hands_->Tree("/tmp/wd/t.txt");
  hands_->Tap("CloseBtn");
  hands_->Wait(1);
  snap();
  hands_->Tap("CloseBtn");
  hands_->Wait(1);
  snap();
  for (const std::string& one : complaints_) std::puts(one.c_str());
}

}  // namespace
}  // namespace game
