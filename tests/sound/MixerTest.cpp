#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "engine/sound/Mixer.h"

namespace engine {
namespace {

constexpr int kRate = SoundClip::kRate;

// Returns a clip that rises evenly from 0 to 1/4 on the left and stays at 1/2 on the right.
std::shared_ptr<const SoundClip> Slope(int frames) {
  std::vector<SoundClip::Frame> samples;
  for (int i = 0; i < frames; ++i) samples.push_back({static_cast<int16_t>(int64_t{8192} * i / frames), 16384});
  return std::make_shared<SoundClip>(std::move(samples));
}

class MixerTest : public testing::Test {
 protected:
  std::vector<float> Hear(int frames) {
    std::vector<float> out(2 * frames);
    mixer_.Advance(frames, out.data());
    return out;
  }
  Mixer mixer_;
};

TEST_F(MixerTest, AppliesStartLoopPitchAndVolume) {
  const struct {
    SoundParams params;
    int at;          // index of the frame that is heard
    float expected;  // position in the clip from 0 to 1, or negative for silence
  } cases[] = {
      {{}, 500, 0.5f},
      {{.start = 400.0 / kRate}, 500, 0.9f},
      {{.start = 400.0 / kRate}, 700, -1},
      {{.start = 400.0 / kRate, .loop = true}, 700, 0.1f},
      {{.pitch = 2}, 300, 0.6f},
      {{.pitch = 2}, 600, -1},
      {{.pitch = 0.5f}, 1500, 0.75f},
      {{.loop = true, .pitch = 2}, 600, 0.2f},
      {{.volume = 0.5f}, 800, 0.4f},
      {{.muted = true}, 800, 0},
  };
  for (const auto& one : cases) {
    Mixer mixer;
    mixer.Play(1, Slope(1000), one.params);
    std::vector<float> out(2 * 2000);
    for (int i = 0; i < 20; ++i) mixer.Advance(100, out.data() + static_cast<ptrdiff_t>(200) * i);
    const float expected = std::max(0.0f, one.expected) / 4;
    EXPECT_NEAR(out[2 * one.at], expected, 0.001) << &one - cases;
    EXPECT_EQ(out[2 * one.at + 1] == 0, one.expected < 0 || one.params.muted) << &one - cases;
  }
}

TEST_F(MixerTest, FadesEvenlyButReportsStoppingAtOnce) {
  mixer_.Play(1, Slope(10 * kRate), {.fadeIn = 1});
  Hear(kRate / 2);
  EXPECT_NEAR(Hear(2)[3], 0.25, 0.001);
  Hear(kRate);
  EXPECT_NEAR(Hear(2)[3], 0.5, 0.001);
  mixer_.Stop(1, 2);
  EXPECT_FALSE(mixer_.Playing(1));
  Hear(kRate);
  EXPECT_NEAR(Hear(2)[3], 0.25, 0.001);
  Hear(kRate);
  EXPECT_EQ(Hear(2)[3], 0);
}

TEST_F(MixerTest, MutesWithoutAudibleClicks) {
  mixer_.Play(1, Slope(kRate), {});
  Hear(500);
  mixer_.SetMuted(1, true);
  const std::vector<float> sliding = Hear(500);
  for (size_t i = 3; i < sliding.size(); i += 2) EXPECT_LT(std::abs(sliding[i] - sliding[i - 2]), 0.01);
  EXPECT_EQ(Hear(1)[1], 0);
  EXPECT_TRUE(mixer_.Playing(1));
}

TEST_F(MixerTest, HoldsAndReleasesWithoutAudibleClicks) {
  mixer_.Play(1, Slope(kRate), {});
  std::vector<float> heard = Hear(500);
  for (const bool held : {true, false}) {
    mixer_.Hold(held);
    for (int i = 0; i < 10; ++i) {
      const std::vector<float> next = Hear(500);
      heard.insert(heard.end(), next.begin(), next.end());
    }
    EXPECT_EQ(heard.back() == 0, held);
  }
  for (size_t i = 3; i < heard.size(); i += 2) EXPECT_LT(std::abs(heard[i] - heard[i - 2]), 0.01) << i / 2;
  EXPECT_NEAR(Hear(1)[0], 6000.0f / kRate / 4, 0.001) << "it stood still";
}

TEST_F(MixerTest, SyncsSoundToTheVideo) {
  mixer_.Play(1, Slope(kRate), {});
  Hear(kRate / 10);
  mixer_.SyncTo(1, 0.12);
  EXPECT_NEAR(Hear(1)[0], 0.1 / 4, 0.001) << "nobody hears that";
  mixer_.SyncTo(1, 0.8);
  Hear(100);
  EXPECT_NEAR(Hear(1)[0], 0.8 / 4, 0.001);
}

TEST_F(MixerTest, ReplacesLowestPriorityThenOldestVoice) {
  const auto clip = Slope(kRate);
  const int count = static_cast<int>(Mixer::kMaxVoices);
  for (int i = 1; i <= count; ++i) mixer_.Play(i, clip, {.priority = i == 5 || i == 9 ? 1 : 10});
  mixer_.Play(100, clip, {.priority = 1});
  EXPECT_FALSE(mixer_.Playing(5));
  EXPECT_TRUE(mixer_.Playing(9));
  EXPECT_TRUE(mixer_.Playing(100));
  mixer_.Play(101, clip, {.priority = 0});
  EXPECT_FALSE(mixer_.Playing(101));
  EXPECT_TRUE(mixer_.Playing(9));
}

TEST_F(MixerTest, AdvancesEquallyWithoutOutput) {
  Mixer deaf;
  for (Mixer* mixer : {&mixer_, &deaf}) {
    mixer->Play(1, Slope(1000), {});
    mixer->Play(2, Slope(1000), {.pitch = 2});
    mixer->Play(3, Slope(1000), {.loop = true});
    mixer->Stop(3, 0.5);
  }
  for (int i = 0; i < 12; ++i) {
    Hear(100);
    deaf.Advance(100, nullptr);
    for (int voice = 1; voice <= 3; ++voice) EXPECT_EQ(mixer_.Playing(voice), deaf.Playing(voice)) << voice;
  }
  EXPECT_FALSE(deaf.Playing(1));
}

}  // namespace
}  // namespace engine
