#include <gmock/gmock.h>

#include <cstdlib>
#include <fstream>

#include "builder/Makers.h"

namespace builder {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

// A content folder with nothing but sounds.
class SoundMakerTest : public testing::Test {
 protected:
  SoundMakerTest() {
    std::string name = (fs::temp_directory_path() / "sounds-XXXXXX").string();
    folder_ = mkdtemp(name.data());
    fs::create_directories(folder_ / "content/sound/sounds");
  }
  ~SoundMakerTest() override { fs::remove_all(folder_); }

  std::string Put(const std::string& name, const std::string& text) {
    const fs::path file = folder_ / "content/sound/sounds" / name;
    std::ofstream(file) << text;
    return file.string();
  }

  fs::path folder_;
};

TEST_F(SoundMakerTest, RendersSoundsAndReportsMistakesWithLines) {
  const std::string good = "id 3001\nname knock\nbar .1\nloud -24\npart knock wood room 0\n[]\nknock A4\n";
  Put("3001-knock.txt", good);
  const std::string bad = Put("3002-bad.txt", "id 3002\nname bad\nbar .1\npart one wood\n[]\ntwo A4\n");
  const std::string other = Put("3003-other.txt", good);
  Build build({folder_ / "content", "", folder_ / "out"});
  build.Run({{"sounds", MakeSounds}});
  EXPECT_THAT(build.Mistakes(), ElementsAre(bad + ":6: \"two\" is neither a fact nor a part",
                                            other + ": its id does not match its file name"));
  EXPECT_EQ(ReadText(folder_ / "out/sounds/3001.ogg").substr(0, 4), "OggS");
  EXPECT_FALSE(fs::exists(folder_ / "out/sounds/3002.ogg"));
}

TEST_F(SoundMakerTest, BuildsSoundsWithFaultsAndListsThem) {
  const std::string notes = "name knock\nbar .1\npart knock wood room 0\n[]\nknock A4\n";
  Put("3001-good.txt", "id 3001\nloud -24\n" + notes);
  const std::string loud = Put("3002-loud.txt", "id 3002\nloud 0\n" + notes);
  Build build({folder_ / "content", "", folder_ / "out"});
  build.Run({{"sounds", MakeSounds}});
  EXPECT_THAT(build.Mistakes(), IsEmpty());
  EXPECT_TRUE(fs::exists(folder_ / "out/sounds/3002.ogg"));
  const Json sounds = ReadJson(folder_ / "out/sounds.json");
  EXPECT_EQ(sounds.at("3001"), "");
  EXPECT_THAT(sounds.at("3002").get<std::string>(), StartsWith(loud + ": loudness "));
}

}  // namespace
}  // namespace builder
