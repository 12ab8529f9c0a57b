#include "engine/ui/controls/InputField.h"
#include "forms/FormsTest.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/settings/email/EmailGatherDialog.h"

namespace game {
namespace {

TEST_F(FormsTest, ValidEmailGrantsFreeLivesOnce) {
  bool thanked = false;
  ASSERT_TRUE(EmailGatherDialog::Ask([&] { thanked = true; }));
  hands_.Wait(0.5);
  auto* input = engine::World::Instance().FindByName("m_eamilInput")->Get<engine::InputField>();
  for (const char* wrong : {"", "mila", "mila@example", "mila@example.h", "mila @example.org", "@example.org",
                            "mila@tea-room.org", "mila@example.harbour"}) {
    SCOPED_TRACE(wrong);
    input->SetText(wrong);
    hands_.Tap("SubmitBtn");
    hands_.Wait(0.3);
    EXPECT_TRUE(UIExtension::HasUIForm<EmailGatherDialog>());
    EXPECT_EQ(LiveCDManager::Instance().GetNoConsumeTime(), 0);
  }
  input->SetText("alexandra.montgomery-fitzgerald.of-the-lantern-shop@example.com");
  const auto* shown = input->Object().FindInChildren("Text")->Get<engine::Label>();
  EXPECT_TRUE(shown->Text().ends_with("@example.com|"));
  EXPECT_LE(shown->TextSize().x, shown->Object().Place().Width()) << "a long address stays inside the field";
  input->SetText("  mila-of_the.shop@tearoom.example.town ");
  hands_.Tap("SubmitBtn");
  hands_.Wait(1);
  EXPECT_NEAR(static_cast<double>(LiveCDManager::Instance().GetNoConsumeTime()), 1800, 2);
  hands_.Tap("ClaimBtn");
  hands_.Wait(2);
  EXPECT_TRUE(thanked);
  EXPECT_FALSE(EmailGatherDialog::Ask({}));
}

}  // namespace
}  // namespace game
