#include "GameTest.h"
#include "engine/sound/Sounds.h"
#include "engine/store/Settings.h"
#include "game/data/SoundExtension.h"
#include "game/data/rows/StartRows.h"

namespace game {
namespace {

using testing::ElementsAre;

class SoundTest : public GameTest {
 protected:
  SoundTest() {
    LoadTable<DRSound>({{.Id = 1001, .AssetId = 7, .SoundGroup = "Music", .Loop = true},
                        {.Id = 2017, .AssetId = 8, .SoundGroup = "Sound", .Volume = 0.8f, .Pitch = 2},
                        {.Id = 2018, .AssetId = 9, .SoundGroup = "Sound"}});
    AddAssets({{7, "song"}, {8, "click"}}, "sounds", "ogg");
  }
  static std::vector<std::string> Played() {
    std::vector<std::string> names;
    for (const auto& sound : engine::Sounds::Instance().Latest()) names.push_back(sound.name);
    return names;
  }
};

TEST_F(SoundTest, ThrottlesRepeatsOfTheSameSound) {
  EXPECT_TRUE(SoundExtension::PlaySound(2017));
  Wait(0.018);
  EXPECT_FALSE(SoundExtension::PlaySound(2017));
  Wait(0.018);
  EXPECT_TRUE(SoundExtension::PlaySound(2017));
  Wait(0.018);
  EXPECT_FALSE(SoundExtension::PlaySound(2018)) << "its asset does not exist";
  EXPECT_TRUE(SoundExtension::PlaySound(2017)) << "another sound was requested in between";
  EXPECT_THAT(Played(), ElementsAre("click", "click", "click"));
  EXPECT_EQ(engine::Sounds::Instance().Latest().back().params.pitch, 2);
}

TEST_F(SoundTest, FadesInMusicAndSkipsMissingFiles) {
  EXPECT_TRUE(SoundExtension::PlayMusic(1001));
  EXPECT_EQ(engine::Sounds::Instance().Latest().back().params.fadeIn, 1);
  EXPECT_FALSE(SoundExtension::PlayMusic(1002));
  EXPECT_THAT(Played(), ElementsAre("song"));
}

TEST_F(SoundTest, SavesOnlyPermanentMuting) {
  engine::Settings& settings = engine::Settings::Instance();
  SoundExtension::Mute("Music", true, true);
  EXPECT_TRUE(SoundExtension::IsMuted("Music"));
  EXPECT_FALSE(settings.GetBool("Setting.MusicMuted"));
  SoundExtension::Mute("Music", true);
  EXPECT_TRUE(settings.GetBool("Setting.MusicMuted"));
  SoundExtension::Mute("Drums", false);
  SoundExtension::SetVolume("Drums", 1);
  EXPECT_TRUE(SoundExtension::IsMuted("Drums"));
  EXPECT_EQ(SoundExtension::GetVolume("Drums"), 0);
  EXPECT_FALSE(settings.Has("Setting.DrumsVolume"));
}

}  // namespace
}  // namespace game
