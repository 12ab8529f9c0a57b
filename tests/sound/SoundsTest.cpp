#include <gmock/gmock.h>

#include <fstream>
#include <thread>

#include "engine/base/files/Files.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Sounds.h"
#include "support/Folders.h"
#include "support/TempFolder.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

const std::filesystem::path kBeep = SourceFolder() / "tests/sound/beep.ogg";

// A content folder with "beep", which lasts half a second, and a damaged sound.
class SoundsTest : public testing::Test {
 protected:
  SoundsTest() {
    std::filesystem::create_directory(content_.Path() / "sounds");
    std::filesystem::copy_file(kBeep, content_.Path() / "sounds/beep.ogg");
    std::ofstream(content_.Path() / "sounds/noise.ogg") << "this is no sound";
    Files::Instance().SetRoots(content_, content_);
    Log::Instance().Listeners.Add(
        [this](const std::string& text, const std::string&, LogType) { log_.push_back(text); });
    Clock::Instance().AdvanceOnlyInSteps();
  }
  ~SoundsTest() override { EndRun(); }
  void Wait(double seconds) {
    for (double time = 0; time < seconds - 0.001; time += Clock::kHeadlessStep) {
      Clock::Instance().BeginStep(Clock::kHeadlessStep, Clock::kHeadlessStep);
      Sounds::Instance().Step(Clock::kHeadlessStep);
      Timers::Instance().Run();
    }
  }

  TempFolder content_;
  std::vector<std::string> log_;
};

TEST_F(SoundsTest, LastAsLongAsTheirFile) {
  Sounds& sounds = Sounds::Instance();
  EXPECT_NEAR(sounds.Length("beep"), 0.5, 0.001);
  Wait(1);
  const Sounds::Id beep = sounds.Play("beep", {.volume = 0.7f});
  Wait(0.45);
  EXPECT_TRUE(sounds.Playing(beep));
  Wait(0.1);
  EXPECT_FALSE(sounds.Playing(beep));
  ASSERT_EQ(sounds.Latest().size(), 1u);
  EXPECT_EQ(sounds.Latest()[0].name, "beep");
  EXPECT_EQ(sounds.Latest()[0].params.volume, 0.7f);
  EXPECT_NEAR(sounds.Latest()[0].at, 1, 0.001);
}

// Otherwise two guests who are ready at once would be louder than a new level.
TEST_F(SoundsTest, PlaysTheSameSoundOnceInAStep) {
  Sounds& sounds = Sounds::Instance();
  const Sounds::Id first = sounds.Play("beep"), second = sounds.Play("beep"),
                   higher = sounds.Play("beep", {.pitch = 2});
  sounds.Stop(higher);
  const Sounds::Id again = sounds.Play("beep", {.pitch = 2});
  const Sounds::Id loops[] = {sounds.Play("beep", {.loop = true}), sounds.Play("beep", {.loop = true})};
  Wait(0.1);
  const Sounds::Id later = sounds.Play("beep");
  EXPECT_FALSE(sounds.Playing(second));
  for (const Sounds::Id heard : {first, again, loops[0], loops[1], later}) EXPECT_TRUE(sounds.Playing(heard)) << heard;
}

TEST_F(SoundsTest, ReportsUnplayableSoundsOnce) {
  for (const char* name : {"missing", "noise", "missing", "noise", "../beep"}) {
    EXPECT_FALSE(Sounds::Instance().Playing(Sounds::Instance().Play(name)));
  }
  EXPECT_EQ(Sounds::Instance().Length("noise"), 0);
  EXPECT_THAT(log_, ElementsAre(HasSubstr("sounds/missing.ogg can't be played: there is no such file"),
                                HasSubstr("sounds/noise.ogg can't be played: it is not an OGG sound"),
                                HasSubstr("sounds/../beep.ogg")));
}

TEST_F(SoundsTest, DecodesClipsInTheBackground) {
  const SoundClip clip(kBeep, false);
  while (static_cast<int64_t>(clip.Ready().size()) < clip.Length()) std::this_thread::yield();
  int highest = 0;
  for (const SoundClip::Frame& frame : clip.Ready()) highest = std::max<int>(highest, frame.right);
  EXPECT_NEAR(highest / 32768.0, 0.5, 0.02);
}

TEST_F(SoundsTest, SourcePlaysOnlyWhileItsObjectIsActive) {
  SceneObject& object = World::Instance().AddScene("Cat");
  AudioSource& source = object.Add<AudioSource>();
  source.Play();
  EXPECT_FALSE(source.Playing()) << "no clip";
  source.SetClip("beep");
  source.SetLoop(true);
  source.PlayAfter(0.3);
  Wait(0.2);
  EXPECT_FALSE(source.Playing());
  Wait(0.9);
  EXPECT_TRUE(source.Playing());
  EXPECT_FALSE(object.CopyTo(World::Instance().Root()).Get<AudioSource>()->Playing());
  object.SetActive(false);
  EXPECT_FALSE(source.Playing());
  source.Play();
  EXPECT_FALSE(source.Playing()) << "hidden";
  EXPECT_EQ(Sounds::Instance().Latest().size(), 1u);
}

}  // namespace
}  // namespace engine
