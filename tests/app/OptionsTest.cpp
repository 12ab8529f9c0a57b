#include <gmock/gmock.h>

#include "engine/app/Options.h"

namespace engine {
namespace {

using testing::HasSubstr;

TEST(OptionsTest, AreParsedFromTheCommandLine) {
  const Options options =
      Options::Parse({"--headless", "--seconds", "2.5", "--seed", "12", "--size", "750x1624", "--time",
                      "2024-05-01 20:30", "--data", "saves", "--set", "language=German", "--set", "country="});
  EXPECT_TRUE(options.headless);
  EXPECT_EQ(options.seconds, 2.5);
  EXPECT_EQ(options.seed, 12u);
  EXPECT_EQ(options.size, (Vec2{750, 1624}));
  EXPECT_EQ(options.time->ToIso(), "2024-05-01T20:30:00");
  EXPECT_EQ(options.data, "saves");
  EXPECT_EQ(options.Setting("language"), "German");
  EXPECT_EQ(options.Setting("version"), "2.20.00");
}

TEST(OptionsTest, BotAndFormRunsLeaveTheSaveAlone) {
  EXPECT_FALSE(Options::Parse({}).data.empty());
  for (const std::vector<std::string>& words : {std::vector<std::string>{"--bot"}, {"--form", "gallery"}}) {
    EXPECT_TRUE(Options::Parse(words).data.empty()) << words[0];
  }
}

TEST(OptionsTest, ExplainInvalidArguments) {
  const std::pair<std::vector<std::string>, const char*> cases[] = {
      {{"--quick"}, "there is no option \"--quick\""},
      {{"--seed"}, "--seed needs N"},
      {{"--seed", "-1"}, "--seed: \"-1\""},
      {{"--seconds", "nan"}, "--seconds: \"nan\""},
      {{"--size", "375"}, "--size: \"375\""},
      {{"--size", "0x812"}, "--size: \"0\""},
      {{"--size", "9999x10"}, "8192"},
      {{"--time", "yesterday"}, "--time: \"yesterday\""},
      {{"--play", "/nowhere/a.play"}, "there is no \"/nowhere/a.play\""},
      {{"--content", "/nowhere"}, "there is no \"/nowhere\""},
      {{"--set", "language"}, "name=value"},
      {{"--set", "colour=red"}, "there is no setting \"colour\""},
      {{"--set", "test=yes"}, "test can't be \"yes\""},
      {{"--headless"}, "--headless needs an end"},
  };
  for (const auto& [words, reason] : cases) {
    try {
      Options::Parse(words);
      ADD_FAILURE() << words[0] << " was taken";
    } catch (const OptionError& error) {
      EXPECT_THAT(error.what(), HasSubstr(reason));
    }
  }
}

}  // namespace
}  // namespace engine
