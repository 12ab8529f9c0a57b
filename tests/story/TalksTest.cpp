#include "StoryTest.h"
#include "engine/app/VisibleObject.h"
#include "engine/base/text/Format.h"
#include "engine/sound/AudioSource.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"
#include "game/story/pendants/StoryLiveStreamUI.h"
#include "game/story/player/ChosenPictures.h"
#include "game/story/player/StoryUndertake.h"

namespace game {
namespace {

constexpr auto kLine = R"("foreground":{},"dialog":{"type":2,"text":")";

std::string Line(int id, const std::string& text, const std::string& more = "") {
  return "{\"id\":" + std::to_string(id) + "," + kLine + text + "\"}" + more + "}";
}

using TalksTest = StoryTest;

TEST_F(TalksTest, FirstTapCompletesTheLineSecondContinues) {
  const std::string first = "A line that takes its time, letter by letter.";
  PlayTalks(Line(1, first) + "," + Line(2, "Short."));
  ASSERT_TRUE(StepUntil([] { return !Text("content").empty(); }));
  EXPECT_NE(Text("content"), first);
  Tap();
  EXPECT_EQ(Text("content"), first);
  EXPECT_EQ(Talk(), 1);
  Tap();
  ASSERT_TRUE(StepUntil([] { return Talk() == 2; }, 1));
  EXPECT_TRUE(StoryManager::Find()->IsInCurrTalk(0, 1));
  EXPECT_FALSE(StoryManager::Find()->IsInCurrTalk(0, 0));
  EXPECT_EQ(ended_, 0);
  ASSERT_TRUE(StepUntil([this] {
    Tap();
    return ended_ > 0;
  }));
  hands_.Wait(2);
  EXPECT_EQ(ended_, 1);
}

TEST_F(TalksTest, OnlyTheSpeakerIsVisible) {
  const auto line = [](int id, int person, StoryTalk::Position side) {
    return engine::Format(
        R"({"id":{0},"foreground":{"character":{1},"status":"calm"},"position":{2},"dialog":{"text":"Yes."}})", id,
        person, static_cast<int>(side));
  };
  PlayTalks(line(1, 1, StoryTalk::Left) + "," + line(2, 1, StoryTalk::Right) + "," + line(3, 2, StoryTalk::Right));
  const auto middle = [] {
    const auto persons = engine::FindVisible("characterImage");
    return persons.size() == 1 ? persons[0].box.x + persons[0].box.w / 2 : 0;
  };
  hands_.Wait(1.5);
  const float left = middle();
  EXPECT_LT(left, 187);
  Tap();
  hands_.Wait(0.2);
  EXPECT_EQ(Talk(), 2);
  EXPECT_EQ(middle(), left) << "who goes on speaking stays";
  Tap();
  hands_.Wait(0.2);
  EXPECT_EQ(Talk(), 2) << "the next speaker waits until this one is gone";
  hands_.Wait(0.5);
  EXPECT_EQ(Talk(), 3);
  EXPECT_EQ(middle(), 375 - left);
}

TEST_F(TalksTest, WhoWasOnlyHeardIsSeenInTheirNextLine) {
  PlayTalks(R"({"id":1,"foreground":{"character":1},"dialog":{"text":"Hello?","type":5}},)"
            R"({"id":2,"foreground":{"character":1,"status":"calm"},"dialog":{"text":"Here I am."}})");
  hands_.Wait(1.5);
  EXPECT_THAT(engine::FindVisible("characterImage"), testing::IsEmpty());
  Tap();
  hands_.Wait(0.2);
  EXPECT_EQ(Talk(), 2);
  const auto persons = engine::FindVisible("characterImage");
  ASSERT_EQ(persons.size(), 1u);
  EXPECT_LT(persons[0].box.x + persons[0].box.w / 2, 187) << "at the left";
}

TEST_F(TalksTest, PlaysTheRightMusicAfterQuickSceneChanges) {
  engine::Settings::Instance().SetBool("Setting.MusicMuted", false);
  const auto scene = [](int id, const std::string& music) {
    return R"(]},{"id":)" + std::to_string(id) + R"(,"background":"room/shop","bgm":")" + music + R"(","talks":[)" +
           Line(id, "Next.");
  };
  PlayTalks(Line(1, "Next.") + scene(2, "1006") + scene(3, "1008") + scene(4, "1011") + "," +
            Line(5, "A long last line that nobody taps away."));
  ASSERT_TRUE(StepUntil([this] {
    Tap();
    return Talk() == 5;
  }));
  hands_.Wait(3);
  std::string playing;
  for (const char* name : {"bgm", "oldBgm"}) {
    const auto* source = engine::World::Instance().FindByName(name)->Get<engine::AudioSource>();
    if (source->Playing()) playing += source->Clip();
  }
  EXPECT_EQ(playing, "1011");
}

TEST_F(TalksTest, AcceptsAndChargesOnlyOneAnswer) {
  const std::string answers =
      R"(,"hasSelection":true,"selectionsOffsetY":172,"selections":[{"text":"Pay","coinCost":50,"nextTalk":3},)"
      R"({"text":"Pay too","diamondCost":30,"nextTalk":2},{"text":"Free","nextTalk":2}])";
  const auto begin = [&] {
    PlayTalks(Line(1, "Well?", answers) + "," + Line(2, "Free.") + "," + Line(3, "Paid."));
    ASSERT_TRUE(StepUntil([] { return Answers().size() == 3; }));
    hands_.Wait(0.3);
  };
  begin();
  const int gems = Gems();
  for (StorySelectionUI* answer : Answers()) answer->Object().Get<engine::Button>()->Click();
  hands_.Wait(0.5);
  for (StorySelectionUI* answer : Answers()) answer->Object().Get<engine::Button>()->Click();
  ASSERT_TRUE(StepUntil([] { return Talk() != 1; }, 5));
  EXPECT_EQ(Talk(), 3);
  EXPECT_EQ(Gems(), gems - StorySelection::kPrice);

  User().AddDiamond(-Gems(), UseDiamondExtParameters());
  begin();
  Answers()[0]->Object().Get<engine::Button>()->Click();
  hands_.Wait(2);
  EXPECT_EQ(Talk(), 1) << "a player who can't pay may choose another answer";
  Answers()[2]->Object().Get<engine::Button>()->Click();
  ASSERT_TRUE(StepUntil([] { return Talk() == 2; }, 5));
}

TEST_F(TalksTest, AnswersLeaveWhenTheTimeIsUp) {
  PlayTalks(Line(1, "Well?", R"(,"isAutoEnd":true,"autoEndTime":2,"hasSelection":true,"selections":[{"text":"Yes"}])") +
            "," + Line(2, "Too late."));
  ASSERT_TRUE(StepUntil([] { return Answers().size() == 1; }));
  ASSERT_TRUE(StepUntil([] { return Talk() == 2; }, 4));
  hands_.Step();
  EXPECT_THAT(Answers(), testing::IsEmpty());
}

TEST_F(TalksTest, TestersPayNothingAndSkipWithoutAQuestion) {
  const std::string answer =
      R"(,"hasSelection":true,"selectionsOffsetY":172,"selections":[{"text":"Pay","diamondCost":10}])";
  const std::string skips =
      R"(]}],"skipAreaList":[{"start":{"scene":1,"talk":2},"end":{"scene":1,"talk":4}}],"x":[{"y":[)";
  const int gems = Gems();
  testMode_ = StoryConfig::Instance().TestModel = true;
  PlayTalks(Line(1, "Well?", answer) + "," + Line(2, "Two.") + "," + Line(3, "Three.") + "," + Line(4, "Four.") +
            skips);
  ASSERT_TRUE(StepUntil([] { return Answers().size() == 1; }));
  Answers()[0]->Press();
  ASSERT_TRUE(StepUntil([] { return Talk() == 2; }, 5));
  EXPECT_EQ(Gems(), gems);
  hands_.Await("skipButton");
  hands_.Tap("skipButton");
  EXPECT_TRUE(StepUntil([] { return Talk() == 4; }, 1));
}

// Whoever clicks twice while an answer appears wants to read on.
TEST_F(TalksTest, DoubleClicksBuyNoNewAnswer) {
  const std::string answers =
      R"(,"hasSelection":true,"selectionsOffsetY":172,"selections":[{"text":"Pay","coinCost":50}])";
  for (const double pause : {0.1, 0.3, 0.5, 0.6}) {
    SCOPED_TRACE(pause);
    PlayTalks(Line(1, "Well?", answers) + "," + Line(2, "Good."));
    ASSERT_TRUE(StepUntil([] { return Answers().size() == 1; }));
    hands_.Wait(pause);
    const int gems = Gems();
    for (int click = 0; click < 2; ++click) hands_.Tap("187,670");
    hands_.Wait(2);
    EXPECT_EQ(Gems(), gems);
    hands_.Tap("187,670");
    EXPECT_EQ(Gems(), gems - StorySelection::kPrice) << "a later click counts";
    ASSERT_TRUE(StepUntil([this] {
      Tap();
      return ended_ > 0;
    }));
  }
}

TEST_F(TalksTest, RapidTapsChooseNoAnswer) {
  PlayTalks(
      Line(1, "Well?", R"(,"hasSelection":true,"selectionsOffsetY":172,"selections":[{"text":"Pay","coinCost":50}])") +
      "," + Line(2, "Good."));
  const int gems = Gems();
  const auto keepTapping = [this] {
    hands_.Tap("187,670");
    hands_.Wait(0.1);
    return Talk() == 2;
  };
  EXPECT_FALSE(StepUntil(keepTapping, 1));
  EXPECT_EQ(Gems(), gems);
  hands_.Tap("187,300");
  hands_.Wait(0.1);
  ASSERT_FALSE(keepTapping());
  EXPECT_EQ(Gems(), gems - StorySelection::kPrice) << "a tap that comes from elsewhere counts";
}

TEST_F(TalksTest, PaidAnswersStayFreeUntilTheStoryEnds) {
  const std::string answers =
      R"(,"hasSelection":true,"selectionsOffsetY":172,"selections":[{"textLocalizationId":300902,"diamondCost":10},)"
      R"({"text":"Free"}])";
  const auto choose = [&] {
    PlayTalks(Line(1, "Well?", answers) + "," + Line(2, "Good."));
    ASSERT_TRUE(StepUntil([] { return Talk() == 1 && Answers().size() == 2; }));
    Answers()[0]->Object().Get<engine::Button>()->Click();
    ASSERT_TRUE(StepUntil([] { return Talk() == 2; }, 5));
  };
  const int gems = Gems();
  choose();
  choose();
  EXPECT_EQ(Gems(), gems - StorySelection::kPrice);
  ASSERT_TRUE(StepUntil([this] {
    Tap();
    return ended_ > 0;
  }));
  choose();
  EXPECT_EQ(Gems(), gems - 2 * StorySelection::kPrice);
}

TEST_F(TalksTest, EachTalkEndsOnlyOnce) {
  // The time runs out while the player taps, skips and stops, all at once
  const std::string hasty = R"(,"isAutoEnd":true,"autoEndTime":1)";
  const std::string mila = R"({"id":1,"foreground":{"character":1},"dialog":{"text":"Go."})" + hasty + "}";
  PlayTalks(mila + "," + Line(2, "One.") + "," + Line(3, "Two.") + "," + Line(4, "Three."));
  hands_.Wait(0.98);
  Tap();
  StoryManager::StopStory();
  Tap();
  hands_.Wait(0.5);
  EXPECT_EQ(Talk(), 2);
  StoryManager::StopStory();
  hands_.Wait(1);
  EXPECT_EQ(Talk(), 3);
}

TEST_F(TalksTest, AbandoningAnUnfinishedLineCausesNoErrors) {
  const std::string near = R"("foreground":{"type":2,"character":1,"closeUp":"person/mila","closeUpLiveTime":2})";
  PlayTalks(R"({"id":1,)" + near + R"(,"dialog":{"text":"Nobody reads this to its end, for it is far too long."},)" +
            R"("isAutoEnd":true,"autoEndTime":1},)" + R"({"id":2,)" + near + "}," + Line(3, "Three."));
  hands_.Await("autoPlayButton");
  hands_.Tap("autoPlayButton");
  ASSERT_TRUE(StepUntil([] { return Talk() == 2; }, 3));
  Tap();
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(TalksTest, ATalkThatEndsAtOnceShowsNoLine) {
  PlayTalks(R"({"id":1,"foreground":{"character":1,"status":"calm"},"dialog":{"text":"Too late."},)"
            R"("button":{"show":true,"showDelay":0.1}},{"id":2,"isAutoEnd":true,"autoEndTime":9})");
  hands_.Wait(0.05);
  StoryManager::StopStory();
  hands_.Wait(0.2);
  EXPECT_THAT(engine::FindVisible("buttonUI"), testing::IsEmpty());
  hands_.Wait(1);
  EXPECT_EQ(Talk(), 2);
  EXPECT_THAT(engine::FindVisible("bgImg"), testing::IsEmpty());
}

TEST_F(TalksTest, SkipAsksOnceThenJumpsToAreaEnd) {
  const std::string skips =
      R"(]}],"skipAreaList":[{"start":{"scene":1,"talk":1},"end":{"scene":1,"talk":4}}],"x":[{"y":[)";
  const std::string stream =
      R"(,"pendantList":[{"obj":"StoryLiveStreamUI","liveStreaming":{"totalBullets":[{},{},{},{},{}]}}])";
  const std::string talks =
      Line(1, "One.", stream) + "," + Line(2, "Two.") + "," + Line(3, "Three.") + "," + Line(4, "Four.");
  PlayTalks(talks + skips);
  hands_.Await("skipButton");
  hands_.Tap("autoPlayButton");
  hands_.Tap("skipButton");
  hands_.Await("NoBtn");
  hands_.Wait(4);
  EXPECT_EQ(Talk(), 1) << "the story doesn't go on behind the question";
  hands_.Tap("NoBtn");
  ASSERT_TRUE(StepUntil([] { return Talk() == 2; }, 2));
  EXPECT_FALSE(engine::FindVisible("StoryLiveStreamUI").empty());
  hands_.Tap("skipButton");
  ASSERT_TRUE(StepUntil([] { return Talk() == 4; }, 3));
  hands_.Step();
  EXPECT_TRUE(engine::FindVisible("skipButton").empty());
  EXPECT_TRUE(engine::FindVisible("StoryLiveStreamUI").empty()) << "the live stream belongs to the skipped scene";
}

TEST_F(TalksTest, RemembersTheChosenPicture) {
  using namespace ChosenPictures;
  EXPECT_EQ(InsteadOf("room/cake-tower"), "room/cake-tower") << "nothing was chosen yet";
  Remember("room/cake-boat");
  EXPECT_EQ(InsteadOf("room/cake-tower"), "room/cake-boat");
  EXPECT_EQ(InsteadOf("room/far-light"), "room/far-light");
}

TEST_F(TalksTest, CharactersWearWhatWasSavedForAChapter) {
  StoryPart part;
  part.characters = {{.characterID = 1, .statusList = {{"calm", "person/mila", "dress/base"}}}};
  part.undertakeTestData = {{.character = 1}};
  const auto wearing = [](const char* dress) {
    CharacterModel look;
    look.SetSkin(ChangeSectionType::DressUp, 1, dress);
    return look;
  };
  part.undertakeTestData[0].characterModel = wearing("hat/tested");
  User().Model().CurrentCharacter = wearing("hat/present");
  User().AddCharacterInChapter(2, wearing("hat/second"));
  const struct {
    int chapter;
    std::vector<int> backups;
    const char* picture;
  } cases[] = {{2, {}, "person/mila&skins=dress/base,hat/second"},
               {3, {4, 2}, "person/mila&skins=dress/base,hat/second"},
               {3, {4}, "person/mila"},
               {0, {}, "person/mila&skins=dress/base,hat/present"}};
  StoryForeground mila{.character = 1, .status = "calm", .needUndertake = true};
  for (const auto& one : cases) {
    mila.undertakeChapterId = one.chapter;
    mila.backupUndertakeChapterIdList = one.backups;
    EXPECT_EQ(StoryUndertake::PictureOf(part, mila), one.picture);
  }
  StoryConfig::Instance().TestModel = true;
  EXPECT_EQ(StoryUndertake::PictureOf(part, mila), "person/mila&skins=dress/base,hat/tested");
}

TEST_F(TalksTest, ScenesShowTheTableBookedForDinner) {
  const StoryScene scene{.needUndertakeBackground = true, .undertakeBgPrefab = "room/table", .undertakeBgCharacter = 1};
  User().Model().CurrentCharacter.DinnerScenesSkin = "garden";
  User().Model().CurrentCharacter.DinnerWineSkin = "drink/none";
  auto& room = *engine::World::Instance().FindByName("background")->Get<engine::Scenery>();
  StoryUndertake::Furnish(room, {}, scene);
  EXPECT_TRUE(room.Shows("place/garden"));
}

TEST_F(TalksTest, SwipesBetweenLargePictureChoices) {
  std::string pictures;
  for (const int talk : {2, 3, 4}) {
    pictures += (pictures.empty() ? "" : ",") + std::string(R"({"Image":"room/cake-boat","nextTalk":)") +
                std::to_string(talk) + "}";
  }
  PlayTalks(
      R"({"id":1,"foreground":{"type":1,"prefab":"StorySpecialImageSelectionsUI","prefabData":{"imageSelections":)"
      R"({"Selections":[)" +
      pictures + "]}}}}," + Line(2, "One.") + "," + Line(3, "Two.") + "," + Line(4, "Three."));
  hands_.Await("ScrollContent");
  hands_.Wait(1);
  const auto shown = [] {
    const engine::SceneObject& strip = *engine::World::Instance().FindByName("ScrollContent");
    return -strip.Place().Anchored().x / strip.Child(0).Place().Width();
  };
  EXPECT_EQ(shown(), 1) << "the middle picture is shown first";
  hands_.Tap("autoPlayButton");
  hands_.Step();
  EXPECT_TRUE(engine::FindVisible("ConfirmBtn").empty()) << "a tap on another button is no choice";
  for (const float next : {2, 2}) {
    hands_.Drag("300,300", "80,300");
    hands_.Wait(0.6);
    EXPECT_EQ(shown(), next);
  }
  hands_.Press("300,300");
  hands_.Move("306,300");
  hands_.Release();
  hands_.Wait(0.6);
  EXPECT_EQ(shown(), 2) << "the finger only slipped";
  hands_.Tap("ConfirmBtn");
  EXPECT_TRUE(StepUntil([] { return Talk() == 4; }, 3));
}

TEST_F(TalksTest, LetterboxSpansTalksAndEndsWithTheScene) {
  const std::string strip = R"("isAutoEnd":true,"autoEndTime":2,"regionalLook":{"showRegionalLook":true,"height":320,)"
                            R"("enterType":1,"exitType":1}})";
  const std::string skips =
      R"(]},{"id":2,"background":"room/shop","transition":1,"talks":[)" + Line(3, "Here.") +
      R"(]}],"skipAreaList":[{"start":{"scene":1,"talk":1},"end":{"scene":2,"talk":3}}],"x":[{"y":[)";
  engine::Preferences::Instance().SetInt("has_shown_story_skip_hint_dlg", 1);
  PlayTalks(R"({"id":1,)" + strip + R"(,{"id":2,)" + strip + skips);
  const auto bar = [] {
    const auto bars = engine::FindVisible("topMask");
    return bars.empty() ? 0 : bars.front().box.h;
  };
  hands_.Await("skipButton");
  hands_.Wait(0.3);
  EXPECT_EQ(engine::FindVisible("topMask").at(0).box.y, 0) << "the bar grows out of the page's edge";
  hands_.Wait(0.7);
  const float grown = bar();
  EXPECT_EQ(grown, (812 - 320) / 2);
  ASSERT_TRUE(StepUntil([] { return Talk() == 2; }, 2));
  hands_.Step();
  EXPECT_EQ(bar(), grown);
  hands_.Tap("skipButton");
  hands_.Wait(0.4);
  EXPECT_EQ(bar(), 0) << "the next scene has no bars";
}

TEST_F(TalksTest, AutoPlayEndsALineOneSecondAfterItIsShown) {
  PlayTalks(Line(1, "One.") + "," + Line(2, "Two."));
  hands_.Await("autoPlayButton");
  hands_.Wait(2);
  hands_.Tap("autoPlayButton");
  hands_.Wait(0.5);
  hands_.Tap("autoPlayButton");
  EXPECT_EQ(Talk(), 1);
  hands_.Wait(0.6);
  EXPECT_EQ(Talk(), 2) << "a wait that has begun goes on";
  hands_.Wait(4);
  EXPECT_EQ(Talk(), 2);
}

TEST_F(TalksTest, ALineWithAButtonAlsoEndsAfterATap) {
  PlayTalks(Line(1, "One.", R"(,"button":{"show":true,"buttonText":"Go"})") + "," + Line(2, "Two."));
  hands_.Await("buttonUI/button");
  hands_.Wait(1);
  Tap();
  EXPECT_TRUE(StepUntil([] { return Talk() == 2; }, 1));
}

TEST_F(TalksTest, LiveStreamsKeepTheirRhythmAndTenComments) {
  const std::string list = R"({"bulletList":[{"content":"One"},{"content":"Two"}]})";
  const std::string stream =
      R"(,"pendantList":[{"obj":"StoryLiveStreamUI","liveStreaming":{"totalBullets":[)" + list + "," + list + "]}}]";
  PlayTalks(Line(1, "One.", stream) + "," + Line(2, "Two."));
  const auto comments = [] { return engine::World::Instance().Root().GetBelow<StoryBulletUI>().size(); };
  hands_.Wait(1.9);
  EXPECT_EQ(comments(), 5u);
  Tap();
  hands_.Wait(0.5);
  EXPECT_EQ(Talk(), 2);
  EXPECT_EQ(comments(), 6u);
  hands_.Wait(20);
  EXPECT_EQ(comments(), 10u);
}

TEST_F(TalksTest, ReportsAndSkipsScreensWithoutData) {
  PlayTalks(
      R"({"id":1,"foreground":{"type":1,"prefab":"StoryMessageUI"}},{"id":2,"foreground":{"type":1,"prefab":"None"}},)" +
      Line(3, "Here."));
  EXPECT_TRUE(StepUntil([] { return Talk() == 3; }, 3));
  EXPECT_THAT(complaints_, testing::SizeIs(2));
}

}  // namespace
}  // namespace game
