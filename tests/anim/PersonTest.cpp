/*
 * Checks how a drawn person is put together from skins and how its small animations change it.
 * Cast turns a look (who, face, pose, clothes) into an ordered list of skin names, in which later
 * choices replace earlier ones. Person adds what its animations currently put on, such as lids
 * while blinking or a mouth while talking. The tests read these names or the resulting pictures
 * rather than pixels, using the small cast in kPersons.
 */
#include <fstream>
#include <set>
#include <string>

#include "anim/AnimTest.h"
#include "engine/anim/person/Person.h"
#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

// Persons override the general parts: mila holds a tray where others hold a letter, and pip laughs
// unless told otherwise. The replaces entries make a top and a dress exclude each other. The bones
// of pip are scaled so that the crop test has something to calculate.
constexpr auto kPersons = R"({
  "view": [0, 0, 700, 1240],
  "crops": {"full": {"box": [0, 0, 700, 1240]}, "head": {"box": [-100, -300, 200, 300], "from": "neck"}},
  "replaces": {"dress": ["top"], "top": ["dress"]},
  "bones": [{"name": "root", "at": [350, 1000]}, {"name": "head", "at": [350, 400], "parent": "root"}],
  "slots": [{"name": "top", "bone": "root"}, {"name": "dress", "bone": "root"}, {"name": "eyes", "bone": "head"},
            {"name": "lids", "bone": "head"}, {"name": "mouth", "bone": "head"}, {"name": "front-hand", "bone": "root"}],
  "faces": {"calm": {"eyes": "open", "lids": "open", "mouth": "calm"},
            "laugh": {"eyes": "open", "lids": "happy", "mouth": "laugh", "skins": ["blush/strong"]}},
  "poses": {"idle": {"skins": ["front-hand/relax"]}, "hold": {"skins": ["front-hand/grip", "held/letter"]}},
  "persons": {
    "mila": {"eyes": "lash", "skins": ["body/woman", "dress/plain"], "poses": {"hold": {"skins": ["front-hand/grip", "held/tray"]}}},
    "pip": {"eyes": "plain", "face": "laugh", "headroom": 20, "skins": ["top/coat"],
            "bones": {"root": {"scale": [0.5, 0.5]}, "head": {"scale": [2, 2]}}}},
  "skins": {"lids/lash-half": {"pictures": {}}, "eyes/open": {"pictures": {}}, "top/red": {"pictures": {"top": "red"}}, "dress/new": {"pictures": {"dress": "new"}}},
  "animations": {
    "breathe": {"seconds": 3.6, "loop": true},
    "blink": {"seconds": 0.2, "lids": [[0, "half"], [0.1, "closed"], [0.17, null]]},
    "talk": {"seconds": 1, "loop": true, "mouth": [[0, "talk-1"], [0.5, null]]},
    "change": {"seconds": 0.7, "stars": {"skin": "spark/star", "count": 9, "seconds": 0.6, "reach": [70, 150], "size": [1, 2], "turn": 90}}}})";

/// Shows what its animations put on.
class Watched : public Person {
 public:
  // Puts a space after each name, and returns an empty text while no animation puts anything on.
  // Expected values therefore end with a space.
  std::string Moving() const {
    SkinList worn;
    AddTo(worn);
    std::string all;
    for (const std::string* skin : worn) all += *skin + " ";
    return all;
  }
  // Null if nothing is drawn in the slot. The name is copied to a static because the outfit ends
  // with the call, so a result is good only until the next call.
  const std::string* Picture(const std::string& slot) const {
    const engine::Outfit outfit = Outfit({});
    static std::string shown;
    const std::string* picture = outfit.skin.Picture(Rig()->FindSlot(slot), outfit.colours);
    return picture ? &(shown = *picture) : nullptr;
  }
};

class PersonTest : public AnimTest {
 protected:
  PersonTest() {
    std::ofstream(folder_.Path() / "persons.json") << kPersons;
    Files::Instance().SetRoots(folder_.Path(), folder_.Path());
  }
  static std::string Joined(const std::vector<std::string>& words) {
    std::string all;
    for (const std::string& word : words) all += word + " ";
    return all;
  }
  /// What its animations put on within so many steps.
  static std::set<std::string> Watch(Watched& person, int steps) {
    // Late frames run before each look at the person, and the step comes after it, so the state at
    // the start is seen too.
    std::set<std::string> seen;
    for (; steps > 0; --steps) {
      World::Instance().RunLateFrames();
      seen.insert(person.Moving());
      Step();
    }
    return seen;
  }

  TempFolder folder_;
};

TEST_F(PersonTest, WearsFacePoseAndClothesInOrder) {
  // SkinList holds pointers, so these strings need names and must live as long as the cases.
  const std::string half = "lids/half", open = "front-hand/open";
  const struct {
    Appearance look;
    SkinList moving;
    std::string worn;
  } cases[] = {
      {{"mila"}, {}, "body/woman dress/plain eyes/open lids/open mouth/calm front-hand/relax "},
      {{"mila", "laugh", "hold"},
       {&half, &open},
       "body/woman dress/plain eyes/open lids/lash-half mouth/laugh blush/strong front-hand/grip held/tray "
       "front-hand/open "},
      {{"pip", "", "hold", {"dress/new"}},
       {},
       "eyes/open lids/happy mouth/laugh blush/strong front-hand/grip held/letter dress/new "},
      {{"mila", "", "", {"top/red", "front-hand/bag"}},
       {&open},
       "body/woman eyes/open lids/open mouth/calm top/red front-hand/bag "},
  };
  // In the second case the half lids take the place of the happy ones and become lash-half, the
  // variant for mila's eyes, whereas the open hand is added after the grip. In the third, the
  // dress removes pip's coat. In the last, the chosen bag wins over both the hand of the pose and
  // the moving hand.
  for (const auto& one : cases) EXPECT_EQ(Joined(Cast::Instance().SkinsOf(one.look, one.moving)), one.worn);
}

TEST_F(PersonTest, PortraitsHangOnTheNeckOfEverybody) {
  // The neck is the place of the head bone, (350, 400), so the box starts at (350 - 100, 400 -
  // 300).
  EXPECT_EQ(Cast::Instance().CropBox("mila", "head"), (Rect{250, 100, 200, 300}));
  // Half the scale at the root brings the neck to 1000 - 600 * 0.5 = 700, and 0.5 * 2 gives the
  // head its normal size. The box would be (250, 400, 200, 300); the headroom of 20 extends it
  // upwards and adds 10 on either side.
  EXPECT_EQ(Cast::Instance().CropBox("pip", "head"), (Rect{240, 380, 220, 320}));
  EXPECT_EQ(Cast::Instance().CropBox("pip", "full"), (Rect{0, 0, 700, 1240}));
}

TEST_F(PersonTest, BlinksNowAndThenButNotWithHappyLids) {
  Watched& mila = object_.Add<Watched>();
  mila.SetUp("person/mila");
  const std::set<std::string> blinks{"", "lids/half ", "lids/closed "};
  EXPECT_EQ(Watch(mila, 400), blinks);
  mila.SetFace("laugh");
  // A blink may be under way when the face changes. It lasts 0.2 s, or 11 steps, so it is over
  // before the next check.
  Watch(mila, 15);
  EXPECT_EQ(Watch(mila, 400), std::set<std::string>{""});
}

TEST_F(PersonTest, MovesTheMouthOnlyWhileTalking) {
  Watched& pip = object_.Add<Watched>();
  // The laughing face has happy lids and does not blink, so only the mouth can show up in the set.
  pip.SetUp("pip?face=laugh");
  pip.SetTalking(true);
  EXPECT_EQ(Watch(pip, 200), (std::set<std::string>{"", "mouth/talk-1 "}));
  // Brings the total to 228 steps, about 4.15 s. Counted from SetTalking, the loop of 1 s is then
  // in its first half, with the mouth open, so the end of talking must close it at once.
  Watch(pip, 28);
  pip.SetTalking(false);
  EXPECT_EQ(Watch(pip, 100), std::set<std::string>{""});
}

TEST_F(PersonTest, PutsOnePieceOnInPlaceOfWhatItReplaces) {
  Watched& mila = object_.Add<Watched>();
  mila.SetUp("mila?skins=top/red");
  ASSERT_TRUE(mila.Picture("top"));
  mila.PutOn("dress/new");
  // The old piece stays on while the change begins. It is swapped within the next 6 steps, long
  // before the animation of 0.7 s ends.
  Watch(mila, 2);
  EXPECT_TRUE(mila.Picture("top"));
  Watch(mila, 6);
  EXPECT_FALSE(mila.Picture("top"));
  EXPECT_EQ(*mila.Picture("dress"), "new");
}

TEST_F(PersonTest, CopiesOfATemplateLiveOnTheirOwn) {
  object_.Add<Watched>().SetUp("mila?skins=top/red");
  Watched& copy = *object_.CopyTo(scene_).Get<Watched>();
  object_.Destroy();
  // Destroyed objects are freed at the end of a step, so only now does the copy have to manage
  // without its template.
  Step();
  EXPECT_EQ(*copy.Picture("top"), "red");
  // More than one state means that the copy blinks by itself.
  EXPECT_GT(Watch(copy, 400).size(), 1u);
}

TEST_F(PersonTest, LogsNamesThatDoNotExist) {
  std::string logged;
  Log::Instance().Listeners.Add([&](const std::string& text, const std::string&, LogType) { logged += text + "\n"; });
  Watched& mila = object_.Add<Watched>();
  mila.SetUp("mila?face=angry&skins=top/blue,top/red&crop=feet");
  // Each unknown name is logged and skipped, and the valid ones in the same text still apply, as
  // top/red shows.
  EXPECT_EQ(logged,
            "There is no face \"angry\" for a person.\nThere is no skin \"top/blue\" for a person.\n"
            "There is no crop \"feet\" for a person.\n");
  EXPECT_EQ(*mila.Picture("top"), "red");
  mila.SetWho("nobody");
  // An unknown person leaves the present one in place.
  EXPECT_EQ(mila.Who(), "mila");
}

}  // namespace
}  // namespace engine
