#include "Road.h"
#include "engine/base/files/Files.h"
#include "engine/base/files/Zip.h"
#include "engine/base/text/Json.h"
#include "engine/draw/pixels/PackedPicture.h"
#include "engine/sound/Sounds.h"
#include "framework/data/DataTable.h"
#include "framework/resources/Asset.h"
#include "game/data/rows/StoryRows.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/patch/DownloadBundleUI.h"
#include "game/launch/patch/ResBundleInfoManager.h"
#include "game/player/saving/ProxyManager.h"
#include "support/HttpServer.h"

namespace game {
namespace {

using testing::Contains;
using testing::HasSubstr;

std::string Zipped(const std::vector<std::pair<std::string, std::string>>& files) {
  const TempFolder folder;
  engine::WriteZip(folder.Path() / "bundle.zip", files);
  return engine::Folder(folder).Read("bundle.zip").value_or("");
}
// Returns a zip file with a single text.
std::string Zipped(const char* name, const std::string& text) {
  return Zipped({{name, text}});
}

class PatchTest : public RoadTest {
 protected:
  // The content host's answers, by the end of the path. Everything else is not found.
  std::map<std::string, HttpServer::Answer> files_;
  HttpServer server_{[this](const HttpServer::Request& request) {
    for (const auto& [path, answer] : files_) {
      if (request.path.ends_with(path)) return answer;
    }
    return HttpServer::Answer{404};
  }};

  ResBundleListData entry_;
  void Offer() { files_["res_version.json"].body = engine::ToJson(ResBundleVersionInfo{true, {entry_}}); }
  void OfferBundles(int version, const std::vector<std::string>& names) {
    entry_ = {.app_version_min = 1, .app_version_max = 99999, .resource_version = version};
    for (const std::string& name : names) {
      entry_.data.push_back(
          {.resource_filename = name, .resource_url = server_.Address("/" + std::to_string(version) + name)});
    }
    Offer();
  }
  void OfferFiles(int version, const std::string& text) {
    files_[std::to_string(version) + "AssetsRelation"].body = "letters\n";
    files_[std::to_string(version) + "letters"].body = Zipped("Letters/first.txt", text);
  }
  // Starts the game, waits for the first page and closes the game.
  std::string Start() {
    std::string letter = StartAndCrash();
    EXPECT_TRUE(StepUntil([] { return GameEntry::Procedure().Get<ProcedurePreload>()->HasPreload(); }));
    app_->Quit();
    return letter;
  }
  std::string StartAndCrash() {
    Begin({{"patches", server_.Address()}});
    EXPECT_TRUE(Reaches<ProcedurePreload>());
    const framework::AssetRef letter = framework::Assets::Instance().Find("Letters/first");
    return letter ? letter->Bytes() : "";
  }
  static const engine::WritableFolder& Saved() { return engine::Files::Instance().Saved(); }
  static int LocalVersion() { return ResBundleInfoManager::Instance().GetLocalVersion(); }
};

TEST_F(PatchTest, NewerBundlesAreDownloadedOnceAndUsed) {
  OfferBundles(22001, {"AssetsRelation", "letters"});
  OfferFiles(22001, "Dear Mila");
  EXPECT_EQ(Start(), "Dear Mila");
  EXPECT_EQ(LocalVersion(), 22001);

  OfferFiles(22001, "downloaded again");
  EXPECT_EQ(Start(), "Dear Mila");
  OfferBundles(22002, {"AssetsRelation", "letters"});
  OfferFiles(22002, "Dear Bram");
  EXPECT_EQ(Start(), "Dear Bram");
}

TEST_F(PatchTest, IncompleteUpdateKeepsTheOldBundles) {
  OfferBundles(22001, {"AssetsRelation", "letters"});
  OfferFiles(22001, "Dear Mila");
  EXPECT_EQ(Start(), "Dear Mila");
  OfferBundles(22002, {"AssetsRelation", "letters", "missing"});
  OfferFiles(22002, "Dear Bram");
  EXPECT_EQ(Start(), "Dear Mila") << "one file is missing, so nothing changes";
  EXPECT_EQ(LocalVersion(), 22001);
}

TEST_F(PatchTest, ReusesUnchangedBundles) {
  OfferBundles(22001, {"AssetsRelation", "letters"});
  OfferFiles(22001, "Dear Mila");
  EXPECT_EQ(Start(), "Dear Mila");
  entry_.resource_version = 22002;
  entry_.data[0].resource_url = server_.Address("/22002AssetsRelation");
  files_["22002AssetsRelation"].body = "letters\n";
  files_.erase("22001letters");
  Offer();
  Saved().Write("bundles/21999/letters.dat", "half of an earlier download");
  EXPECT_EQ(Start(), "Dear Mila");
  EXPECT_EQ(LocalVersion(), 22002);
  app_.reset();
  const engine::Folder files(data_.Path() / "files");
  EXPECT_THAT(files.List("bundles"),
              testing::ElementsAre("bundles/22002/AssetsRelation.dat", "bundles/22002/letters.dat",
                                   "bundles/22002/unpacked/Letters/first.txt", "bundles/local_version.json"));
}

// Otherwise these files would stay for good, because their addresses are known.
TEST_F(PatchTest, RejectsIncompleteOrDamagedBundles) {
  const std::string whole = Zipped("Letters/first.txt", "Dear Mila"), cut = whole.substr(0, whole.size() / 2);
  const auto size = static_cast<int64_t>(whole.size());
  const struct {
    const char* what;
    std::string received;
    int64_t size;
  } cases[] = {{"cut", cut, 0},
               {"shorter than it should be", whole, size + 1},
               {"longer than it should be", whole + std::string(100'000, ' '), size}};
  for (const auto& [what, received, listed] : cases) {
    OfferBundles(22001, {"AssetsRelation", "letters"});
    OfferFiles(22001, "");
    files_["22001letters"].body = received;
    entry_.data[1].resource_size = listed;
    Offer();
    EXPECT_EQ(Start(), "") << what;
    EXPECT_EQ(LocalVersion(), 0) << what;
    EXPECT_THAT(Saved().List("bundles"), testing::IsEmpty()) << what;
  }
  files_["22001letters"].body = whole;
  Offer();
  EXPECT_EQ(Start(), "Dear Mila") << "downloaded again";

  ASSERT_TRUE(Saved().Write("bundles/22001/letters.dat", cut));
  EXPECT_EQ(Start(), "") << "the file was damaged after its download";
  EXPECT_EQ(Start(), "Dear Mila") << "the next start downloads it again";
}

TEST_F(PatchTest, DoesNotRetryBundlesThatCannotBeUnpacked) {
  OfferBundles(22001, {"AssetsRelation", "letters"});
  OfferFiles(22001, "");
  files_["22001letters"].body = Zipped({{"Letters", "a file"}, {"Letters/first.txt", "and a folder"}});
  EXPECT_EQ(Start(), "");
  OfferFiles(22001, "Dear Mila");
  EXPECT_EQ(Start(), "");
  EXPECT_EQ(LocalVersion(), 22001);
  OfferBundles(22002, {"AssetsRelation", "letters"});
  OfferFiles(22002, "");
  files_["22002letters"].body = Zipped({{"Letters/first.txt", "Dear Bram"}, {"layouts/UIMainForm.json", "no page"}});
  EXPECT_EQ(Start(), "") << "the home page would be missing";
}

// Includes files that were read for the first picture before the host had answered.
TEST_F(PatchTest, BundlesReplacePicturesLayoutsAndSounds) {
  engine::Bitmap red(8, 8);
  std::ranges::fill(red.pixels, engine::Pixel{255, 0, 0, 255});
  const engine::Folder content(content_);
  std::string canvas = *content.Read("layouts/LaunchCanvas.json");
  const std::string logo = R"("name": "Logo")";
  canvas.replace(canvas.find(logo), logo.size(), R"("name": "NewLogo")");
  OfferBundles(22001, {"AssetsRelation", "letters"});
  OfferFiles(22001, "");
  files_["22001letters"].body = Zipped({{"pictures/logo@2x.pix", engine::PackPicture(red)},
                                        {"layouts/LaunchCanvas.json", canvas},
                                        {"sounds/new.ogg", *content.Read("sounds/1001.ogg")}});
  StartAndCrash();
  EXPECT_TRUE(Sees("NewLogo", 0));
  const engine::Bitmap seen = app_->Picture();
  EXPECT_EQ(seen.At(seen.w / 2, seen.h * 150 / 812), (engine::Pixel{255, 0, 0, 255}));
  EXPECT_GT(engine::Sounds::Instance().Length("new"), 0);
}

TEST_F(PatchTest, DiscardsBundlesThatBreakTheLaunch) {
  framework::DataTable<DRTaskList> robbed("");
  robbed.AddRow([](void* row) { *static_cast<DRTaskList*>(row) = {.Id = 1, .UnlockCost = -500}; });
  const auto fail = [this] { EXPECT_TRUE(StepUntil([this] { return !app_->Failure().empty(); })); };
  const auto closeHome = [this] {
    EXPECT_TRUE(Sees("UIMainForm"));
    hands_->Wait(4);
    app_->Quit();
  };
  const struct {
    const char* what;
    std::string file, bytes;
    std::function<void()> ends;
  } cases[] = {{"a table", "DataTables/AssetTable.xml", "no list", fail},
               {"a task that pays", "DataTables/TaskList.bytes", robbed.ToBinary(), fail},
               {"the colours", "tokens.json", "{}", fail},
               {"a home page with nothing to press", "layouts/UIMainForm.json", "{}", closeHome},
               {"it crashes or hangs, and is killed", "Letters/second.txt", "Dear Noor", [] {}},
               {"it hangs, and is closed", "Letters/second.txt", "Dear Noor", [this] { app_->Quit(); }}};
  int version = 22001;
  for (const auto& [what, file, bytes, ends] : cases) {
    SCOPED_TRACE(what);
    OfferBundles(version, {"AssetsRelation", "letters"});
    OfferFiles(version, "");
    files_[std::to_string(version) + "letters"].body = Zipped({{"Letters/first.txt", "Dear Mila"}, {file, bytes}});
    Begin({{"patches", server_.Address()}});
    ProxyManager::Instance().SetHasData(true);
    StepUntil([this] { return app_->Ended() || GameEntry::Procedure().Current<ProcedurePreload>(); });
    ends();
    EXPECT_EQ(Start(), "");
    EXPECT_EQ(LocalVersion(), version) << "the version is kept, so it isn't downloaded again";
    ++version;
  }
  OfferBundles(version, {"AssetsRelation", "letters"});
  OfferFiles(version, "Dear Bram");
  EXPECT_EQ(Start(), "Dear Bram") << "a newer version is used";
}

TEST_F(PatchTest, KeepsBundlesOnceThePlayerReachesHome) {
  OfferBundles(22001, {"AssetsRelation", "letters"});
  OfferFiles(22001, "Dear Mila");
  Begin({{"patches", server_.Address()}});
  GoHome();
  EXPECT_EQ(StartAndCrash(), "Dear Mila") << "a later crash doesn't discard the bundles";
}

TEST_F(PatchTest, LaunchPageOpensAfterTheDownload) {
  OfferBundles(22001, {"AssetsRelation", "letters"});
  OfferFiles(22001, "Dear Mila");
  Begin({{"patches", server_.Address()}});
  hands_->Step(2);
  EXPECT_TRUE(StepUntil([] {
    EXPECT_FALSE(engine::FindVisible("LaunchCanvas").empty());
    const bool isLoaded = GameEntry::Procedure().Current<ProcedurePreload>();
    return isLoaded || !engine::FindVisible("LaunchPage").empty();
  }));
  EXPECT_EQ(LocalVersion(), 22001);
  EXPECT_TRUE(Sees("LaunchPage", 0.1));
}

TEST_F(PatchTest, SlowDownloadShowsItsProgress) {
  Begin();
  DownloadBundleUI& download = DownloadBundleUI::Instance();
  download.Show();
  download.UpdateProgress(0.4f);
  ASSERT_TRUE(Sees("DownloadBundleUI", 1.5));
  hands_->Wait(1);
  EXPECT_EQ(engine::FindVisible("DownloadBundleUI/Text")[0].object->Get<engine::Label>()->Text(),
            "Download Resources ...(40%)");
  download.Hide();
  hands_->Step();
  EXPECT_TRUE(engine::FindVisible("DownloadBundleUI").empty());
}

TEST_F(PatchTest, GameStartsWhateverTheHostAnswers) {
  OfferFiles(22001, "Dear Mila");
  const std::pair<const char*, HttpServer::Answer> answers[] = {
      {"nothing", {404}},
      {"no JSON", {200, "<html>"}},
      {"switched off",
       {200, R"({"enabled": false, "lstInfo": [{"app_version_max": 99999, "resource_version": 22001}]})"}},
      {"for other versions",
       {200, R"({"enabled": true, "lstInfo": [{"app_version_max": 100, "resource_version": 22001}]})"}},
  };
  for (const auto& [name, answer] : answers) {
    files_["res_version.json"] = answer;
    EXPECT_EQ(Start(), "") << name;
  }
  OfferBundles(22000, {"AssetsRelation", "letters"});
  EXPECT_EQ(Start(), "") << "the bundles are not newer than the app";
  files_["res_version.json"].hangs = true;
  EXPECT_EQ(Start(), "") << "the host doesn't answer";
}

TEST_F(PatchTest, RejectsBundleNamesOutsideTheFolder) {
  const std::string names[] = {"../game", "/tmp/game", "a/b", "a\\b", "..", ""};
  for (const std::string& name : names) {
    OfferBundles(22001, {name});
    Start();
    EXPECT_THAT(complaints_, Contains(HasSubstr("'" + name + "' is refused")));
  }
  EXPECT_EQ(LocalVersion(), 0);

  OfferBundles(22001, {"AssetsRelation"});
  files_["22001AssetsRelation"].body = "../../evil\n";
  Saved().Write("evil.dat", Zipped("Letters/first.txt", "evil"));
  EXPECT_EQ(Start(), "") << "the list of bundles can't lead out of the folder either";
}

}  // namespace
}  // namespace game
