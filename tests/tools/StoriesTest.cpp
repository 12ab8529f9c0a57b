#include <gmock/gmock.h>

#include "TemporaryContent.h"
#include "builder/Makers.h"
#include "builder/stories/StoryReport.h"
#include "engine/base/text/Json.h"
#include "game/story/script/StoryPart.h"
#include "support/TestFilm.h"

namespace builder {
namespace {

using ::testing::Contains;
using ::testing::ElementsAre;
using ::testing::EndsWith;
using ::testing::HasSubstr;
using ::testing::IsEmpty;
using ::testing::StartsWith;

class StoriesTest : public ::testing::Test {
 protected:
  StoriesTest() {
    content_.Write("stories/names.txt",
                   "person MILA: 1 #4F8FC9 person/mila; 27\nperson BRAM: 2 person/bram; 30\nvoice NARRATOR: nobody\n"
                   "face calm smile\npose idle hold\nplace shop: day ours\nmusic tea: quick\nsound honk: short\n"
                   "picture letter: A page.\n");
    content_.Write("sound/music/1007-tea.txt", "");
    content_.Write("sound/sounds/2055-honk.txt", "");
    content_.Write("tables/StoryTaskDB.csv", "Id\n30001\n");
    content_.Write("tasks/chapters.json", R"([{"character": 1, "comes": ["hair/hair1-00"]}])");
  }
  TemporaryContent::Result Build(const std::string& script, const char* file = "stories/chapter1.txt") const {
    content_.Write(file, script);
    return content_.Run({"stories", MakeStories});
  }

  TemporaryContent content_;
};

TEST_F(StoriesTest, ReportsAllMistakesWithTheirLines) {
  const std::string begin = "chapter 1 A\nscene shop day, music tea\nstand MILA left\n";
  const std::pair<const char*, const char*> cases[] = {
      {"BRAM: He is not here.", "BRAM speaks but is not in the scene"},
      {"NOOR: Who is that?", "names.txt has no character called NOOR"},
      {"MILA [angry]: What face?", "no face, pose or manner \"angry\""},
      {"MILA [page]: All mine!", "[page] is only for voices without a name, such as NARRATOR"},
      {"sound bang", "no sound \"bang\""},
      {"show nothing", "no picture \"nothing\""},
      {"paper ferry", "no paper \"ferry\""},
      {"film ferry", "no film \"ferry\""},
      {"scene cellar, music tea", "no place \"cellar\""},
      {"scene shop foggy, music tea", "shop has no mood \"foggy\""},
      {"scene shop, music rock", "no music \"rock\""},
      {"MILA:", "not one of the lines in stories/format.md: MILA:"},
      {"MILA: No", "2 letters"},
      {"dance", "not one of the lines in stories/format.md: dance"},
      {"> An answer to nothing", "a choice needs a spoken line right above it"},
      {"hide", "nothing is shown"},
      {"goto goose", "a jump needs a line above it"},
      {">10 For gems", "players have no gems yet in chapter 1"},
  };
  for (const auto& [line, mistake] : cases) {
    const auto result = Build(begin + line + "\nsound bang\n");
    ASSERT_GE(result.mistakes.size(), 1u) << line;
    EXPECT_THAT(result.mistakes.front(), StartsWith(std::string("stories/chapter1.txt:4:1: ") + mistake));
    EXPECT_THAT(result.mistakes.back(), StartsWith("stories/chapter1.txt:5:1: "));
  }
  EXPECT_THAT(Build("chapter 1 A\nscene shop foggy, music tea\nstand MILA left\nMILA: So late?\n").mistakes,
              ElementsAre(StartsWith("stories/chapter1.txt:2:1: ")))
      << "what comes after a faulty scene is not blamed";
  EXPECT_THAT(
      Build(begin + "phone BRAM\nBRAM: Well?\nscene shop day, music tea\nstand MILA left\nMILA [smile]: Ah...\n")
          .mistakes,
      ElementsAre("stories/chapter1.txt:6:1: \"phone\" needs an \"end\" before this scene"));
  const std::pair<const char*, const char*> inWrongPlaces[] = {
      {"MILA: Which one?\nleaf\n", "\"leaf\" needs a choice after it"},
      {"MILA: Which one?\n> One.\n> Two.\n> Three.\n> Four.\n", "two or three answers"},
      {"pair MILA, BRAM\nMILA: Well?\npause 1\n> One.\n> Two.\n", "a choice needs a spoken line right above it"},
      {"phone BRAM\nBRAM: Well?\npause 1\nend\n", "no pause is allowed while phone is open"},
      {"phone BRAM\nBRAM: Well?\nMILA [page]: Well!\nend\n", "a message has no \"page\""},
  };
  for (const auto& [lines, mistake] : inWrongPlaces) {
    EXPECT_THAT(Build(begin + lines).mistakes, Contains(HasSubstr(mistake)));
  }
  EXPECT_THAT(Build(begin + "MILA: Which one?\n> This one.\n>10 That one.\n", "stories/branch1/0.txt").mistakes,
              Contains(HasSubstr("the paid answer above needs a \"pop\"")));
}

TEST_F(StoriesTest, AnswersRejoinUnlessTheyJump) {
  const auto result = Build(
      "chapter 1 A\nscene shop day, music tea\nstand MILA left\nlabel again\nMILA: One or two?\n> One.\n"
      "| MILA: That was one.\n| goto again\n>10 Two.\n| pop Bravo!\n| MILA: That was two.\n> Three.\nMILA: "
      "Together.\n",
      "stories/branch1/0.txt");
  EXPECT_THAT(result.mistakes, IsEmpty());
  game::StoryPart part;
  engine::FromJson(ReadText(content_.Out("Story/Letters/Letter0.json")), part);
  const std::vector<game::StoryTalk>& talks = part.scenes.at(0).talks;
  ASSERT_EQ(talks.size(), 5u);
  std::vector<int> leads;
  for (const game::StorySelection& answer : talks[0].selections) leads.push_back(answer.nextTalk);
  EXPECT_THAT(leads, ElementsAre(2, 3, 4));
  EXPECT_EQ(talks[1].nextTalk, 1);
  EXPECT_EQ(talks[2].nextTalk, 4);
  EXPECT_EQ(talks[0].selections[1].diamondCost, 10);
}

TEST_F(StoriesTest, RestoresTheSceneAfterFullPageContent) {
  const auto seenIn = [this](const std::string& lines) {
    const auto result = Build("chapter 1 A\nscene shop day, music tea\npair MILA, BRAM\n" + lines);
    EXPECT_THAT(result.mistakes, IsEmpty());
    game::StoryPart part;
    engine::FromJson(ReadText(content_.Out("Story/01_Jane/Chapter1/Part1.json")), part);
    std::string seen;
    for (const game::StoryTalk& talk : part.scenes.at(0).talks) {
      seen += std::to_string(talk.Speaker()) + (talk.shownPicture.empty() ? ". " : " and the letter. ");
    }
    return seen;
  };
  EXPECT_EQ(seenIn("show letter\nMILA: Look at that.\nNARRATOR [page]: Two winters ago.\nMILA: We are both back.\n"),
            "2 and the letter. 1 and the letter. 0. 2 and the letter. 1 and the letter. 0. ");
  EXPECT_EQ(seenIn("MILA: Which one?\n> [letter] The first.\n| MILA: That one!\n> [letter] The other.\n"
                   "| MILA: That one?\nMILA: We are both back.\n"),
            "2. 1. 0. 2. 1. 2. 1. 1. 0. ")
      << "after each answer";
}

TEST_F(StoriesTest, ReportsJumpsThatLeadNowhere) {
  const std::pair<const char*, const char*> cases[] = {
      {"goto goose\nlabel duck\nMILA: Here, for ducks.\n", "no label \"goose\" for the jump in line 5"},
      {"goto duck\nMILA: Is anybody here?\nlabel duck\nMILA: A duck!\n", "the story never gets to line 6"},
      {"label duck\nMILA: A duck!\n> Feed it.\n| goto duck\n> Pat it.\n| goto duck\n",
       "the story never ends after line 4"},
  };
  for (const auto& [lines, mistake] : cases) {
    const auto result =
        Build(std::string("chapter 1 A\nscene shop day, music tea\nstand MILA left\nMILA: Where am I?\n") + lines);
    EXPECT_THAT(result.mistakes, ElementsAre(EndsWith(mistake)));
  }
}

TEST_F(StoriesTest, DescribesStoriesToWriters) {
  content_.Write("stories/chapter1.txt",
                 "chapter 1 A\nscene shop day, music tea\nstand MILA left\nMILA: Which is yours?\n> The left lamp..\n"
                 "| pause 4\n> Which is yours?\n");
  content_.Write("stories/languages/German.csv", "text|German\nWhich is yours?|Welche?\nOver and out.|Ende.\n");
  const builder::Build build({content_.Folder(), "", ""});
  EXPECT_EQ(DescribeStories(build),
            "chapter1.txt      7 to  11 s   1 lines  1 A\n"
            "languages/German.csv: no translation of \"The left lamp..\"\n"
            "languages/German.csv: no story contains \"Over and out.\"\n");
  EXPECT_EQ(LinesOf("MILA", build), "chapter1.txt:4: Which is yours?\n");
}

TEST_F(StoriesTest, ChecksFilmShapeAndSetsItsLength) {
  const TestFilm film{.pictures = std::vector<engine::Pixel>(30), .perSecond = 20};
  content_.Write("stories/films/ferry.ogv", film.Make());
  const Maker films{"films", MakeFilms};
  EXPECT_THAT(content_.Run(films).mistakes, IsEmpty());
  EXPECT_EQ(ReadText(content_.Out("films/ferry.ogv")), film.Make());
  EXPECT_THAT(Build("chapter 1 A\nscene shop day, music tea\nfilm ferry\n").mistakes, IsEmpty());
  game::StoryPart part;
  engine::FromJson(ReadText(content_.Out("Story/01_Jane/Chapter1/Part1.json")), part);
  const game::StoryTalk& talk = part.scenes.at(0).talks.at(0);
  EXPECT_EQ(talk.foreground->videoClipPath, "ferry");
  EXPECT_FLOAT_EQ(talk.autoEndTime, 1.5f);

  content_.Write("stories/films/wide.ogv", TestFilm{.pictures = film.pictures, .w = 160, .h = 90}.Make());
  content_.Write("stories/films/text.ogv", "A ferry arrives.");
  EXPECT_THAT(content_.Run(films).mistakes,
              ElementsAre("stories/films/text.ogv: can't be played: it is not an OGG film",
                          StartsWith("stories/films/wide.ogv: can't be played: it must have the shape of the page")));
}

}  // namespace
}  // namespace builder
