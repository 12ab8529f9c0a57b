#include <map>

#include "StoryTest.h"
#include "engine/base/files/Files.h"
#include "engine/base/run/Clock.h"
#include "framework/data/DataTableComponent.h"
#include "game/core/GameEntry.h"
#include "game/data/rows/StoryRows.h"
#include "game/story/elements/StoryNarattorUI.h"

namespace game {
namespace {

// Reads on automatically and chooses the answers in a given order.
class EveryStoryTest : public StoryTest {
 protected:
  // `answers` has one number for each choice on the way; later choices take the first answer. If a choice comes up
  // again, it gets a different answer. `found_` notes how many answers each choice had.
  bool Read(const std::string& story, const std::vector<int>& answers) {
    constexpr double kFast = 30;
    found_.clear();
    std::map<int, int> visits;
    Play(story);
    StoryConfig::Instance().InteractionMode = StoryConfig::InteractionType::Auto;
    engine::Clock::Instance().SetTimeScale(kFast);
    const bool over = StepUntil([&] {
      if (const int count = Choices(); count > 0) {
        const int visit = visits[Talk()]++;
        if (visit == 0) found_.push_back(count);
        const size_t choice = found_.size() - 1;
        Choose(((choice < answers.size() ? answers[choice] : 0) + visit) % count);
      } else {
        LeaveScreen();
      }
      return ended_ > 0;
    });
    engine::Clock::Instance().SetTimeScale(1);
    return over;
  }

  std::vector<int> found_;

 private:
  static StoryImageSelectionsUI* Pictures() {
    return engine::World::Instance().FindByName("elements")->GetComponentInChildren<StoryImageSelectionsUI>();
  }
  int Choices() {
    if (answered_ == Talk()) return 0;
    if (Pictures()) return 3;
    return static_cast<int>(Answers().size());
  }
  // Goes on where auto-play doesn't: at messages and pages, and at the narrator's words.
  void LeaveScreen() {
    const engine::SceneObject& elements = *engine::World::Instance().FindByName("elements");
    if (Pictures()) return;
    if (auto* button = elements.GetComponentInChildren<engine::Button>()) return button->Click();
    if (elements.GetComponentInChildren<StoryNarattorUI>())
      StoryManager::Find()->Object().GetComponentInChildren<StoryPartUI>()->HandleClickEvent();
  }
  void Choose(int answer) {
    answered_ = Talk();
    if (StoryImageSelectionsUI* pictures = Pictures()) {
      pictures->OnClickSelections(answer);
      pictures->OnConfirmBtnClick();
    } else {
      Answers()[answer]->Object().Get<engine::Button>()->Click();
    }
    StepUntil([this] { return answered_ != Talk() || ended_ > 0; });
    answered_ = 0;
  }

  int answered_ = 0;
};

// The last place would light up for a moment, empty.
TEST_F(EveryStoryTest, SkippingShowsNoOtherPlace) {
  Play("Story/01_Jane/Chapter1/Part1");
  for (const char* button : {"skipButton", "YesBtn"}) {
    hands_.Await(button);
    hands_.Tap(button);
  }
  ASSERT_TRUE(StepUntil([this] { return ended_ > 0; }));
  EXPECT_EQ(StoryManager::Find()->CurrentScene, 1);
}

TEST_F(EveryStoryTest, EndsOnEveryPathWithoutErrors) {
  std::vector<std::string> stories;
  for (const DRStoryTaskDB* row : GameEntry::DataTable().Table<DRStoryTaskDB>()->All()) {
    stories.push_back(row->StoryAssetsPath);
  }
  for (const DRMBranchStory* row : GameEntry::DataTable().Table<DRMBranchStory>()->All()) {
    if (!row->StoryAssetsPath.empty()) stories.push_back(row->StoryAssetsPath);
  }
  EXPECT_EQ(stories.size(), 22u);
  for (const std::string& story : stories) {
    SCOPED_TRACE(story);
    std::vector<int> answers;
    do {
      constexpr int kPlenty = 1000;
      User().AddDiamond(kPlenty - Gems(), UseDiamondExtParameters());
      ASSERT_TRUE(Read(story, answers)) << "stuck at talk " << Talk();
      EXPECT_EQ(ended_, 1);
      // Next path: the last choice with another answer takes that one
      answers.resize(found_.size());
      while (!answers.empty() && answers.back() + 1 == found_[answers.size() - 1]) answers.pop_back();
      if (!answers.empty()) ++answers.back();
    } while (!answers.empty());
    EXPECT_THAT(std::exchange(complaints_, {}), testing::IsEmpty());
  }
}

}  // namespace
}  // namespace game
