#include <gmock/gmock.h>

#include <fstream>

#include "AppTest.h"
#include "engine/app/PlayFile.h"
#include "engine/input/Input.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

using testing::AllOf;
using testing::HasSubstr;

class PlayFileTest : public AppTest {
 protected:
  PlayFileTest() {
    AddField(screen_, "Button", {100, 100, 100, 100}, {1, 0, 0, 1}).Add<Button>().SetClick([this] { ++clicks_; });
    AddField(screen_, "Hand Bag", {100, 300, 100, 100});
  }
  void Play(const std::string& text) {
    const std::filesystem::path file = folder_.Path() / "test.play";
    std::ofstream(file) << text;
    PlayFile(file).Run(app_);
  }

  TempFolder folder_;
  int clicks_ = 0;
};

TEST_F(PlayFileTest, PlaysLineByLine) {
  const std::string tree = folder_.Path() / "tree.json", picture = folder_.Path() / "picture.png";
  Play(
      "# a comment\n\n  tap Button\nwait 0.5\ntap 150,150   \nsteps 2\ndrag Hand Bag to 10,10\npress Button\nmove "
      "120,120\nrelease\nclock +3\nclock -1\ntree " +
      tree + "\npicture " + picture + "\nquit\ntap Button\n");
  EXPECT_EQ(clicks_, 3);
  EXPECT_EQ(DateTime::Now().ToText("HH:mm"), "22:30");
  EXPECT_TRUE(std::filesystem::exists(tree));
  const Bitmap seen = LoadForeignPicture(picture);
  EXPECT_EQ(seen.w, 375);
  EXPECT_EQ(seen.h, 812);
  EXPECT_EQ(seen.At(150, 150), (Pixel{255, 0, 0, 255}));
  EXPECT_EQ(seen.At(150, 250), (Pixel{0, 0, 0, 255}));
  EXPECT_TRUE(app_.Ended());
}

TEST_F(PlayFileTest, ReportsTheLineThatFails) {
  const std::pair<const char*, const char*> cases[] = {
      {"jump 3", "there is no step \"jump\""},
      {"await Purse", "no \"Purse\" can be seen"},
      {"wait", "write it as: wait SECONDS"},
      {"back now", "write it as: back"},
      {"wait long", "\"long\" is not a number"},
      {"wait -1", "it must be from 0 to 1,000,000,000"},
      {"wait inf", "it must be from 0 to 1,000,000,000"},
      {"steps -5", "it must be from 0 to 1,000,000,000"},
      {"tap Buton", "no \"Buton\" can be seen"},
      {"drag Button", "write it as: drag SPOT to SPOT"},
      {"picture /nowhere/a.png", "/nowhere/a.png"},
      {"tree /nowhere/a.json", "/nowhere/a.json"},
  };
  for (const auto& [line, reason] : cases) {
    try {
      Play(std::string("# first\ntap Button\n") + line + "\nquit\n");
      ADD_FAILURE() << line << " was done";
    } catch (const std::exception& error) {
      EXPECT_THAT(error.what(), AllOf(HasSubstr("test.play:3: " + std::string(line)), HasSubstr(reason)));
    }
  }
  EXPECT_THROW(PlayFile(folder_.Path() / ""), std::runtime_error) << "a folder";
  EXPECT_EQ(clicks_, 9) << "a line of an unknown form is found before anything is played";
}

}  // namespace
}  // namespace engine
