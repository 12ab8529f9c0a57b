/*
 * Checks how assets are found, and how configs, dictionaries, scenes and downloads are loaded and
 * reported. A test writes its files with WriteContent, starts a load and calls Step, since results
 * arrive in later steps and not inside the call. ContentTest subscribes to the events and collects
 * them in told_, so the tests can compare the reports and their order with the state of the
 * component. Small line readers stand in as helpers for configs and dictionaries.
 */
#include <gmock/gmock.h>

#include <set>

#include "FrameworkFixture.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "framework/Error.h"
#include "framework/data/ConfigComponent.h"
#include "framework/flow/EventComponent.h"
#include "framework/language/Language.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/resources/AssetPaths.h"
#include "framework/resources/DownloadComponent.h"
#include "framework/resources/scenes/SceneComponent.h"
#include "framework/resources/scenes/SceneLoading.h"

using framework::Error;
using framework::EventKind;
using testing::ElementsAre;
using testing::ThrowsMessage;

TEST(AssetPaths, EverySpellingFindsTheFile) {
  const std::set<std::string> files{"DataTables/Scene.bytes", "DataTables/MergeItem.bytes",
                                    "DataTables_iaa/MergeItem.bytes", "story/part1.json",
                                    "Localization/uiText_English.csv"};
  // The search asks this function whether a file exists, so the set above takes the place of a
  // disk. No match becomes an empty string.
  const auto find = [&](std::string_view name) {
    return framework::FindAssetFile(name, [&](const std::string& file) { return files.contains(file); }).value_or("");
  };
  const std::string root = "Assets/GameMain/ArtResources/";
  // A name may lack its root or extension or have a different one, and Story/Part1 still finds the
  // file in small letters. The folder DataTables_iaa_207 isn't in the set, so that name falls back
  // to plain DataTables, not to DataTables_iaa. Missing.bytes is in neither folder and finds
  // nothing.
  const std::pair<std::string, std::string> cases[] = {
      {root + "DataTables/Scene.bytes", "DataTables/Scene.bytes"},
      {"DataTables/Scene", "DataTables/Scene.bytes"},
      {"Assets/GameMain/Resources/Story/Part1.asset", "story/part1.json"},
      {root + "DataTables_iaa/MergeItem.bytes", "DataTables_iaa/MergeItem.bytes"},
      {root + "DataTables_iaa_207/MergeItem.bytes", "DataTables/MergeItem.bytes"},
      {root + "DataTables_iaa/Missing.bytes", ""},
      {"Localization/uiText_English", "Localization/uiText_English.csv"},
      {"", ""},
  };
  for (const auto& [name, file] : cases) EXPECT_EQ(find(name), file) << name;
}

namespace {

class ContentTest : public FrameworkTest {
 protected:
  ContentTest() {
    for (const EventKind kind : {EventKind::ConfigLoaded, EventKind::DictionaryLoaded, EventKind::SceneLoaded,
                                 EventKind::SceneUnloaded, EventKind::SceneFailed}) {
      Part<framework::EventComponent>().Subscribe(kind, engine::On<&ContentTest::Hear>(this));
    }
    // Failures go to a method of their own, which notes the error text with a prefix, so a test
    // can tell them from successes in the same list.
    for (const EventKind kind : {EventKind::ConfigFailed, EventKind::DictionaryFailed}) {
      Part<framework::EventComponent>().Subscribe(kind, engine::On<&ContentTest::HearFailure>(this));
    }
  }

 public:
  void Hear(const framework::Event& event) { told_.push_back(event.asset); }
  void HearFailure(const framework::Event& event) { told_.push_back("failed: " + event.error); }

 protected:
  std::vector<std::string> told_;
};

// A minimal reader for lines of the form "name=value".
template <class Helper>
struct LineHelper : Helper {
  explicit LineHelper(std::function<bool(const std::string&, const std::string&)> add) : add(std::move(add)) {}
  // Stops at the first line that has no equals sign or that add refuses, and returns false.
  // Entries added before that line stay, as nothing here takes them back.
  bool Read(const framework::FileContent& content) {
    if (content.kind != framework::FileContent::Kind::Text) return false;
    for (const std::string& line : engine::Split(content.data, '\n')) {
      // Only the first equals sign divides the line, so "a=b=c" would give the name "a" and the
      // value "b=c".
      const size_t equals = line.find('=');
      if (equals == line.npos || !add(line.substr(0, equals), line.substr(equals + 1))) return false;
    }
    return true;
  }
  std::function<bool(const std::string&, const std::string&)> add;
};
struct ConfigLines : LineHelper<framework::IConfigHelper> {
  using LineHelper::LineHelper;
  bool ParseConfig(const framework::FileContent& content, const engine::Value&) override { return Read(content); }
};
struct DictionaryLines : LineHelper<framework::ILocalizationHelper> {
  using LineHelper::LineHelper;
  bool ParseDictionary(const framework::FileContent& content, const engine::Value&) override { return Read(content); }
};

}  // namespace

TEST_F(ContentTest, ConfigKeepsEntriesBeforeABadLine) {
  auto& config = Part<framework::ConfigComponent>();
  config.SetHelper(std::make_unique<ConfigLines>([&](const std::string& name, const std::string& value) {
    // Returns false for a name that already exists, which ends the reading at that line.
    return config.AddConfig(name, false, engine::ParseOr(value, 0), 0, value);
  }));
  // The second line repeats a name and is refused. The 5 of the first line therefore stands, and
  // Scene.Home after it is never read, which is why asking for it throws below.
  WriteContent("DataTables/GlobalConfig.csv", "Scene.Story=5\nScene.Story=6\nScene.Home=3");
  config.Load("GlobalConfig", "Assets/GameMain/ArtResources/DataTables/GlobalConfig.csv", 100);
  Step(2);
  EXPECT_THAT(told_, ElementsAre("failed: Can not parse config 'GlobalConfig'."));
  EXPECT_EQ(config.GetInt("Scene.Story"), 5);
  EXPECT_EQ(config.GetInt(""), 0);
  EXPECT_THAT([&] { config.GetInt("Scene.Home"); }, ThrowsMessage<Error>("Config name 'Scene.Home' is not exist."));
}

TEST_F(ContentTest, FailedDictionaryKeepsTheCurrentTexts) {
  auto& words = Part<framework::LocalizationComponent>();
  EXPECT_EQ(words.Language(), framework::Language::German) << "that of the options";
  words.SetHelper(std::make_unique<DictionaryLines>(
      [&](const std::string& key, const std::string& text) { return words.AddRawString(key, text); }));
  words.AddRawString("1", "Hello {0}");
  // A key keeps its first text; adding it again is refused and changes nothing.
  EXPECT_FALSE(words.AddRawString("1", "again"));
  EXPECT_EQ(words.GetString("1", "Mila"), "Hello Mila");
  EXPECT_EQ(words.GetString("2"), "<NoKey>2");
  EXPECT_THAT([&] { words.GetString(""); }, ThrowsMessage<Error>("Key is invalid."));

  // The removal shows only once another dictionary has loaded. After Bad.csv fails, key 1 still
  // reads "Hello {0}", and after German.csv has loaded, key 1 is gone. Otherwise a failed change
  // of language would leave the player with bare keys.
  words.RemoveAllRawStrings();
  WriteContent("Localization/Bad.csv", "no equals sign");
  WriteContent("Localization/German.csv", "2=Hallo");
  words.Load("Bad", "Assets/GameMain/ArtResources/Localization/Bad.csv", 100);
  Step(2);
  EXPECT_EQ(words.GetString("1"), "Hello {0}");
  words.Load("German", "Assets/GameMain/ArtResources/Localization/German.csv", 100);
  Step(2);
  EXPECT_EQ(words.GetString("2"), "Hallo");
  EXPECT_EQ(words.GetString("1"), "<NoKey>1");
}

TEST_F(ContentTest, SceneCountsAsLoadedOnlyWhileItExists) {
  const std::string story = "Assets/Scenes/StoryScene.scene";
  // The scene is built from this layout. Finding its one part below shows that the content has
  // loaded, not just an empty scene.
  WriteContent("layouts/StoryScene.json", R"({"parts": [{"name": "StoryManager", "x": 0, "y": 0, "w": 1, "h": 1}]})");
  auto& scenes = Part<framework::SceneComponent>();
  scenes.Load(story, 0);
  // Load only starts the work. A scene is listed from the step in which it exists.
  EXPECT_THAT(scenes.LoadedSceneAssetNames(), testing::IsEmpty());
  Step(2);
  EXPECT_THAT(scenes.LoadedSceneAssetNames(), ElementsAre(story));
  EXPECT_THAT(told_, ElementsAre(story));
  engine::SceneObject* scene = engine::World::Instance().Scene(framework::SceneName(story));
  ASSERT_NE(scene, nullptr);
  EXPECT_NE(scene->Find("StoryManager"), nullptr);

  scenes.Unload(story);
  EXPECT_THAT(scenes.LoadedSceneAssetNames(), testing::IsEmpty()) << "gone when the call returns";
  EXPECT_EQ(engine::World::Instance().Scene("StoryScene"), nullptr);
  // The scene has gone at once, but the report of it waits for the next step. Until then, told_
  // holds only the report of the load.
  EXPECT_EQ(told_.size(), 1u);
  Step();
  EXPECT_EQ(told_.size(), 2u);
}

TEST_F(ContentTest, EveryDownloadReportsOnceUnlessRemoved) {
  // Both outcomes land in told_ with the path of the file, so one list shows the order and would
  // show a double report.
  for (const EventKind kind : {EventKind::DownloadDone, EventKind::DownloadFailed}) {
    Part<framework::EventComponent>().Subscribe(kind, engine::On<&ContentTest::Hear>(this));
  }
  auto& downloads = Part<framework::DownloadComponent>();
  // Added out of order on purpose: the reports must come from the highest priority to the lowest,
  // not in the order of adding.
  for (const int priority : {1, 4, 2, 3}) {
    downloads.AddDownload((folder_.Path() / std::to_string(priority)).string(), "https://nowhere.invalid/", priority);
  }
  Step(8);
  const auto file = [&](int priority) { return (folder_.Path() / std::to_string(priority)).string(); };
  EXPECT_THAT(told_, ElementsAre(file(4), file(3), file(2), file(1))) << "there is no network";
  downloads.AddDownload(file(5), "https://nowhere.invalid/", 1);
  // Removes the download before a step could handle it. It must then report neither success nor
  // failure, so the count stays at 4.
  downloads.RemoveAllDownloads();
  Step(8);
  EXPECT_EQ(told_.size(), 4u);
}
