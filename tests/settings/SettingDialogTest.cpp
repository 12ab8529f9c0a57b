#include <fstream>

#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/store/Settings.h"
#include "engine/ui/graphics/Label.h"
#include "game/core/services/EventManager.h"
#include "game/data/SoundExtension.h"
#include "game/launch/Languages.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"

namespace game {
namespace {

using framework::Language;

class SettingDialogTest : public RoadTest {
 protected:
  static std::string TextOf(const char* name) {
    return engine::World::Instance().FindByName(name)->Get<engine::Label>()->Text();
  }
  void Open() {
    UIExtension::OpenUIForm(UIFormType::SettingDialog);
    hands_->Wait(0.5);
  }
  // Selects a language by its place in the list.
  void Choose(const char* language) {
    hands_->Tap("openlanuagePanel");
    hands_->Wait(0.1);
    hands_->Tap(language);
    WaitForCurtain();
  }
};

TEST_F(SettingDialogTest, LanguageChangeAppliesAtOnceAndPersists) {
  Begin();
  GoHome();
  Open();
  const double before = engine::Clock::Instance().RealTime();
  hands_->Tap("vibrationToggle");
  EXPECT_GE(engine::Sounds::Instance().Latest().back().at, before) << "a switch makes a sound";
  hands_->Tap("soundToggle");
  EXPECT_TRUE(SoundExtension::IsMuted("Sound"));
  Choose("Languages/1");
  EXPECT_EQ(Languages::Current().language, Language::German);
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  Open();
  EXPECT_EQ(TextOf("soundName"), "Töne") << "the page had been open in English before";
  EXPECT_EQ(TextOf("LanguageNow"), "Deutsch");

  Begin();
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  EXPECT_TRUE(SoundExtension::IsMuted("Sound"));
  EXPECT_EQ(Languages::Current().language, Language::German);
}

TEST_F(SettingDialogTest, AccountIsKeptUpToDateButHidden) {
  const auto offers = std::make_shared<int>();  // records are also sent when the game ends, after this test
  Begin();
  GoHome();
  framework::Recorder::Instance().Recorded.Add([offers](const framework::Recorder::Call& call) {
    *offers += call.service == std::string("Host") && call.name == "login_impression";
  });
  const auto replaceAccount = [](const char* id) {
    User().Model().UserID = id;
    EventManager::Instance().NotifyEvent(EventId::AccountReplaced);
  };
  Open();
  replaceAccount("");
  const engine::SceneObject* id =
      UIExtension::GetUIForm(UIFormType::SettingDialog)->Object().FindInChildren("userIdText");
  replaceAccount("u7");
  EXPECT_EQ(id->Get<engine::Label>()->Text(), "ID:u7");
  EXPECT_FALSE(id->ActiveInTree());
  hands_->Wait(2);  // until the records are sent
  EXPECT_EQ(*offers, 2) << "a guest is offered to log in each time";
}

}  // namespace
}  // namespace game
