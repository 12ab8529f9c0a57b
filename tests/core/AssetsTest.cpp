#include <limits>

#include "GameTest.h"
#include "engine/base/text/Json.h"
#include "framework/Framework.h"
#include "game/core/assets/AssetFileInfo.h"
#include "game/core/assets/LocalResourceComponent.h"
#include "game/core/assets/ObjectTemplates.h"
#include "game/core/assets/XMLParser.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/figure/PrefabPoolManager.h"

namespace game {
namespace {

using framework::LoadAssetCallbacks;
using testing::ElementsAre;
using testing::HasSubstr;

TEST(XMLParser, ToleratesSloppyButNotBrokenMarkup) {
  const XMLNode root = ParseXML(
      "<?xml version=\"1.0\"?><!DOCTYPE x --><!-- <no> -->\n<shop>\n"
      "<cake name=\"Mint > Tea\" price ='3' sold />text<cake sold></cake><![CDATA[a & ]] <b]]></shop>lost");
  const XMLNode& shop = root.GetNodeList("shop")->front();
  const XMLNodeList& cakes = *shop.GetNodeList("cake");
  ASSERT_EQ(cakes.size(), 2u);
  EXPECT_EQ(cakes.front().GetStringAttribute("name"), "Mint > Tea");
  EXPECT_EQ(cakes.front().GetStringAttribute("price"), "3");
  EXPECT_EQ(cakes.front().GetValue("sold"), nullptr) << "an attribute without a value is not a text";
  EXPECT_EQ(*cakes.back().GetValue("sold"), "");
  EXPECT_EQ(cakes.back().GetStringAttribute("sold", "no"), "no");
  EXPECT_EQ(*shop.GetValue("_text"), "a & ]] <b");
  EXPECT_EQ(*root.GetValue("_text"), "\n");
  EXPECT_EQ(*ParseXML("").GetValue("_text"), "");
  EXPECT_NE(ParseXML("<a/><b/>").GetNodeList("a/")->front().GetNodeList("b/"), nullptr)
      << "without a space, the tag doesn't end";

  const XMLNode odd = ParseXML("<a n=\"12\" f=\"1.5\" w=\"word\" ><![CDATA[1 <!-- no -->& 2]]><?no?></a>");
  const XMLNode* a = odd.SelectSingleNode("a");
  ASSERT_NE(a, nullptr);
  EXPECT_EQ(*a->GetValue("_text"), "1 & 2") << "comments count inside character data, too";
  EXPECT_EQ(a->GetIntAttribute("n"), 12);
  EXPECT_EQ(a->GetFloatAttribute("f"), 1.5f);
  for (const char* none : {"w", "x"}) EXPECT_EQ(a->GetIntAttribute(none, 7), 7) << none;
  EXPECT_EQ(odd.SelectSingleNode("b"), nullptr);

  std::string deep;
  for (int i = 0; i < 100'000; ++i) deep += "<a>";
  for (const std::string& bad : {std::string("</a>"), std::string("<a b=\"1\"><b>"), deep}) {
    EXPECT_THROW(ParseXML(bad), std::runtime_error) << bad.substr(0, 20);
  }
}

TEST(AssetTable, FindsAssetsByTheirExactId) {
  AssetTable& table = AssetTable::Instance();
  EXPECT_EQ(table.AssetInfoByAssetID(7), nullptr);
  AssetTableXMLProvider::Init(
      "<AssetTable>"
      "<AssetInfo AID=\"7\" NWE=\"Main\" GID=\"a-b\" BDN=\"ui\\a/b\" RPA=\"Assets/GameMain/Resources/Atlas\" "
      "EXT=\"PNG\" />"
      "<AssetInfo AID=\"7\" NWE=\"Second\" />"
      "<AssetInfo AID=\"08\" NWE=\"Eight\" />"
      "<AssetInfo AID=\"9\" NWE=\"Main\" RPA=\"Assets/GameMain/ArtResources/UI\" EXT=\"cake\" ></AssetInfo>"
      "</AssetTable>");
  const AssetInfo& main = *table.AssetInfoByAssetID(7);
  EXPECT_EQ(main.ProjectPath(), "Assets/GameMain/Resources/Atlas/Main.png");
  EXPECT_EQ(main.ResourcePath(), "Atlas/Main");
  EXPECT_EQ(main.guid + main.bundleName, "abui_a_b");
  EXPECT_EQ(table.AssetInfoByAssetID(8), nullptr);
  EXPECT_EQ(table.AssetInfoByAssetID(9)->ProjectPath(), "Assets/GameMain/ArtResources/UI/Main");
  EXPECT_EQ(table.AssetInfoByAssetID(9)->ResourcePath(), "Assets/GameMain/ArtResources/UI/Main");
  const std::string ten = "<AssetTable><AssetInfo AID=\"10\" /><AssetInfo AID=\"7\" NWE=\"Newer\" /></AssetTable>";
  AssetTableXMLProvider::Init(ten);
  EXPECT_EQ(table.AssetInfoByAssetID(10), nullptr) << "the table is read only once";

  AssetTableXMLProvider newer(ten);
  table.RegisterProvider(newer);
  EXPECT_EQ(table.AssetInfoByAssetID(7)->nameWithoutExtension, "Newer");
  EXPECT_THROW(table.RegisterProvider(newer), framework::Error);
  table.RegisterReadonlyProvider(newer);
  table.UnregisterProvider(newer);
  EXPECT_FALSE(table.IsRegisterProvider(newer));
  EXPECT_EQ(table.AssetInfoByAssetID(7)->nameWithoutExtension, "Newer") << "it is still among the others";
  table.UnregisterProvider(newer);
  EXPECT_EQ(table.AssetInfoByAssetID(7)->nameWithoutExtension, "Main");
  EXPECT_THROW(table.UnregisterProvider(newer), framework::Error);
  engine::EndRun();
}

TEST(AssetFileInfo, ReadsIdAndBundleFromTheName) {
  const AssetFileInfo page(AssetFileInfo::AssetsRoot() +
                           "\\GameMain\\ArtResources\\UI\\Start\\UILaunchPage#10999.prefab");
  EXPECT_EQ(page.OriginPath(), "Assets/GameMain/ArtResources/UI/Start/UILaunchPage#10999.prefab");
  EXPECT_EQ(page.AssetID(), 10999);
  EXPECT_EQ(page.Notes() + "." + page.AssetExtension(), "UILaunchPage.prefab");
  EXPECT_EQ(page.SigleBundleName(), "UI_Start_UILaunchPage#10999");
  EXPECT_EQ(AssetFileInfo("Assets/Scenes/Home#x.unit").AssetID(), -1);
  EXPECT_EQ(AssetFileInfo("Assets/Scenes/Home#4.unit").MultiBundleName(), "") << "it is no resource";
  engine::EndRun();
}

TEST(AssetUtility, OnlyPlayerSpecificTablesHaveASuffix) {
  const std::string root = "Assets/GameMain/ArtResources/";
  EXPECT_EQ(AssetUtility::GetDataTableAsset("MergeItem", true, "_iaa_152"),
            root + "DataTables_iaa_152/MergeItem.bytes");
  EXPECT_EQ(AssetUtility::GetDataTableAsset("Scene", false, "_iaa_152"), root + "DataTables/Scene.txt");
  EXPECT_EQ(AssetUtility::GetConfigAsset("GlobalConfig", false, "_152"), root + "DataTables/GlobalConfig.csv");
  EXPECT_EQ(AssetUtility::GetDictionaryAsset("uiText_English", true), root + "Localization/uiText_English.bytes");
}

class AssetsTest : public GameTest {
 protected:
  void Load(const std::string& name) {
    LoadAssetCallbacks callbacks;
    callbacks.success = [this](const std::string&, const framework::AssetRef& asset, float, const engine::Value&) {
      answers_.push_back(asset->Bytes());
    };
    callbacks.failure = [this](const std::string&, framework::LoadResourceStatus, const std::string& why,
                               const engine::Value&) { answers_.push_back(why); };
    GameEntry::Resource().LoadAsset(name, static_cast<int>(answers_.size()), std::move(callbacks));
  }
  std::vector<std::string> Answers() { return std::exchange(answers_, {}); }

  std::vector<std::string> answers_;
};

TEST_F(AssetsTest, LoadsOneAssetPerStepInOrder) {
  WriteContent("a.txt", "cake");
  WriteContent("b.txt", "tea");
  for (const char* name : {"Assets/a.txt", "Assets/none.txt", "Assets/b.txt"}) Load(name);
  EXPECT_THAT(Answers(), ElementsAre()) << "the answer comes in a later step";
  Step();
  EXPECT_THAT(Answers(), ElementsAre("cake"));
  Step(2);
  EXPECT_THAT(Answers(), ElementsAre("Can not load this asset from asset database.", "tea"));
  Load("a.txt");
  Load("");
  EXPECT_THAT(Answers(), ElementsAre("Asset name 'a.txt' is invalid.", "Asset name is invalid."));
}

TEST_F(AssetsTest, DelayedRequestsLetOthersPass) {
  WriteContent("a.txt", "cake");
  WriteContent("b.txt", "tea");
  auto& local = *framework::Framework::Instance().Object().Get<LocalResourceComponent>();
  local.MinLoadAssetRandomDelaySeconds = local.MaxLoadAssetRandomDelaySeconds = 0.1f;
  Load("Assets/a.txt");
  local.MinLoadAssetRandomDelaySeconds = local.MaxLoadAssetRandomDelaySeconds = 0;
  Load("Assets/b.txt");
  Step();
  EXPECT_THAT(Answers(), ElementsAre("tea"));
  Step(7);
  EXPECT_THAT(Answers(), ElementsAre("cake"));
}

TEST_F(AssetsTest, OnlyCachedAssetsKeepTheirContent) {
  auto& local = *framework::Framework::Instance().Object().Get<LocalResourceComponent>();
  for (const bool cached : {true, false}) {
    local.EnableCachedAssets = cached;
    for (const char* text : {"cake", "tea"}) {
      WriteContent("a.txt", text);
      Load("Assets/a.txt");
      Step();
    }
  }
  EXPECT_THAT(Answers(), ElementsAre("cake", "cake", "cake", "tea"));
}

TEST_F(AssetsTest, LoadsBinariesAtOnceAndReportsReaderExceptions) {
  WriteContent("a.bytes", "cake");
  framework::LoadBinaryCallbacks callbacks;
  callbacks.success = [](const std::string&, const std::string& bytes, float, const engine::Value&) {
    throw std::runtime_error("no " + bytes);
  };
  callbacks.failure = [this](const std::string&, framework::LoadResourceStatus, const std::string& why,
                             const engine::Value&) { answers_.push_back(why); };
  framework::IResourceManager& resources = GameEntry::Resource().Manager();
  resources.LoadBinary("Assets/a.bytes", callbacks);
  resources.LoadBinary("Assets/b.bytes", callbacks);
  EXPECT_THAT(Answers(), ElementsAre("no cake", HasSubstr("b.bytes")));
  EXPECT_THAT([&] { resources.AssetCount(); }, testing::ThrowsMessage<framework::NotSupported>("AssetCount"));
}

TEST_F(AssetsTest, KeepsOneCharacterAndOneDryer) {
  struct Template : PoolPrefabBase {
    void OnSpawn() override { ++spawned; }
    int spawned = 0;
  };
  int made = 0;
  for (const char* folder : {"persons", "DressUp/Emma/Common", "DressUp/Freddie/Common"}) {
    ObjectTemplates::Instance().Add(folder, [&](const std::string& path) {
      ++made;
      auto object = engine::SceneObject::Make(path);
      object->Add<Template>();
      return object;
    });
  }
  PrefabPoolManager& pool = PrefabPoolManager::Instance();
  EXPECT_THROW(pool.SpawnObj(6001), std::out_of_range);
  LoadTable<DRCharacters>({{.Id = 1, .PrefabID = 6001, .PrefabPath = "persons/mila"}});
  pool.Init();
  const engine::Ref<PoolPrefabBase> person = pool.SpawnObj(6001);
  const engine::Ref<PoolPrefabBase> machine = pool.SpawnObj(PrefabPoolManager::kDryMachine);
  const engine::Ref<PoolPrefabBase> other = pool.SpawnObj(PrefabPoolManager::kMaleDryMachine);
  EXPECT_FALSE(machine) << "the other machine has replaced it";
  EXPECT_TRUE(person && person->Object().Active());

  pool.DespawnObj(*other);
  EXPECT_FALSE(other->Object().Active());
  EXPECT_EQ(&pool.SpawnObj(PrefabPoolManager::kMaleDryMachine), other.Get());
  EXPECT_TRUE(other->Object().Active());
  EXPECT_EQ(static_cast<Template&>(*other).spawned, 2);
  EXPECT_EQ(made, 3);
}

TEST_F(AssetsTest, APoolReusesItsObjects) {
  constexpr int kLamp = 7, kFirstOtherId = std::numeric_limits<int>::min() + 1;
  engine::SceneObject& root = engine::World::Instance().Root();
  auto& lamp = root.AddChild("Lamp").Add<ActivatablePoolPrefabBase>();
  auto& other = root.AddChild("Other").Add<ActivatablePoolPrefabBase>();
  PrefabPoolManager& pool = PrefabPoolManager::Instance();
  EXPECT_FALSE(pool.CreatePool(kLamp, lamp, 1, false));
  EXPECT_TRUE(pool.CreatePool(kLamp, other, 0, true)) << "the id is taken";
  EXPECT_EQ(other.AssetId(), kFirstOtherId);
  EXPECT_EQ(other.Object().Parent(), &pool.Object());
  EXPECT_EQ(lamp.Object().Parent(), &root);
  EXPECT_FALSE(pool.Spawn(8));

  const engine::Ref<PoolPrefabBase> first = pool.Spawn(kLamp), second = pool.Spawn(kLamp);
  ASSERT_NE(first, second);
  EXPECT_TRUE(first->Object().Active());
  EXPECT_EQ(first->Object().Parent(), &pool.Object());
  EXPECT_EQ(second->Object().Parent(), pool.Object().Parent());
  pool.Despawn(*first);
  pool.Despawn(*first);
  EXPECT_FALSE(first->Object().Active());
  EXPECT_EQ(pool.Spawn(kLamp), first.Get());
  EXPECT_NE(pool.Spawn(kLamp), first.Get());
  EXPECT_EQ(pool.GetTotalCount(), 3);
  pool.Despawn(*second);
  pool.Purge();
  EXPECT_FALSE(second);
  EXPECT_EQ(pool.GetTotalCount(), 2);
  pool.Clear();
  EXPECT_FALSE(pool.IsInPool(kLamp));
  EXPECT_TRUE(first);
}

TEST_F(AssetsTest, APoolReportsObjectsThatWereDestroyed) {
  engine::SceneObject& root = engine::World::Instance().Root();
  PrefabPool pool(root.AddChild("Lamp").Add<ActivatablePoolPrefabBase>(), 2, root.AddChild("Home"), false);
  const engine::Ref<PoolPrefabBase> used = pool.New(), lost = pool.New();
  pool.Delete(*used);
  pool.Delete(*lost);
  lost->Object().DestroyNow();
  EXPECT_EQ(&pool.New(), used.Get());
  EXPECT_THAT(complaints_, ElementsAre("Pool instance is null: Lamp T2-U0:F2"));
}

TEST_F(AssetsTest, PreloadsAlwaysCallBack) {
  LoadTable<DRStoryTaskDB>({{.Id = 1, .StoryAssetsPath = "-1"}, {.Id = 2, .StoryAssetsPath = "Story/none.asset"}});
  int answers = 0;
  for (const int chapter : {1, 2, 3}) {
    PrefabPoolManager::Instance().PreloadStoryPartAsset(chapter, [&] { ++answers; });
  }
  EXPECT_EQ(answers, 0);
  Step(3);
  EXPECT_EQ(answers, 3);
}

}  // namespace
}  // namespace game
