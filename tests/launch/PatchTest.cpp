#include <zip.h>

#include "Road.h"
#include "engine/base/files/Files.h"
#include "engine/base/text/Json.h"
#include "framework/resources/Asset.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/patch/ResBundleInfoManager.h"
#include "support/HttpServer.h"

namespace game {
namespace {

using testing::Contains;
using testing::HasSubstr;

/// A zip file with one text.
std::string Zipped(const char* name, const std::string& text) {
  const TempFolder folder;
  const std::filesystem::path file = folder.Path() / "bundle.zip";
  zip_t* archive = zip_open(file.c_str(), ZIP_CREATE, nullptr);
  zip_file_add(archive, name, zip_source_buffer(archive, text.data(), text.size(), 0), 0);
  zip_close(archive);
  return engine::Folder(folder).Read("bundle.zip").value_or("");
}

class PatchTest : public RoadTest {
 protected:
  /// What the content host answers, by the end of the path; everything else is not there.
  std::map<std::string, HttpServer::Answer> files_;
  HttpServer server_{[this](const HttpServer::Question& question) {
    for (const auto& [path, answer] : files_) {
      if (question.path.ends_with(path)) return answer;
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
  std::string Start() {
    Begin({{"patches", server_.Address()}});
    EXPECT_TRUE(Reaches<ProcedurePreload>());
    const framework::AssetRef letter = framework::Assets::Instance().Find("Letters/first");
    return letter ? letter->Bytes() : "";
  }
  static const engine::OwnFolder& Saved() { return engine::Files::Instance().Saved(); }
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

TEST_F(PatchTest, AHalfOfIsNothing) {
  OfferBundles(22001, {"AssetsRelation", "letters"});
  OfferFiles(22001, "Dear Mila");
  EXPECT_EQ(Start(), "Dear Mila");
  OfferBundles(22002, {"AssetsRelation", "letters", "missing"});
  OfferFiles(22002, "Dear Bram");
  EXPECT_EQ(Start(), "Dear Mila") << "one file could not be had: all stays as it was";
  EXPECT_EQ(LocalVersion(), 22001);
}

TEST_F(PatchTest, WhatHasNotChangedIsTakenOver) {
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
  EXPECT_THAT(Saved().List("bundles"), testing::ElementsAre("bundles/22002/AssetsRelation.dat",
                                                            "bundles/22002/letters.dat", "bundles/local_version.json"));
}

/// Each of them would otherwise stay for ever: its address is known.
TEST_F(PatchTest, ABundleThatIsNotWholeIsNone) {
  const std::string whole = Zipped("Letters/first.txt", "Dear Mila"), cut = whole.substr(0, whole.size() / 2);
  const auto size = static_cast<int64_t>(whole.size());
  const struct {
    const char* what;
    std::string comes;
    int64_t size;
    std::string md5;
  } cases[] = {{"cut", cut, 0, ""},
               {"shorter than it should be", whole, size + 1, ""},
               {"longer than it should be", whole + std::string(100'000, ' '), size, ""},
               {"another one", whole, size, "0123"}};
  for (const auto& [what, comes, listed, md5] : cases) {
    OfferBundles(22001, {"AssetsRelation", "letters"});
    OfferFiles(22001, "");
    files_["22001letters"].body = comes;
    entry_.data[1].resource_size = listed;
    entry_.data[1].resource_md5 = md5;
    Offer();
    EXPECT_EQ(Start(), "") << what;
    EXPECT_EQ(LocalVersion(), 0) << what;
    EXPECT_THAT(Saved().List("bundles"), testing::IsEmpty()) << what;
  }
  files_["22001letters"].body = whole;
  entry_.data[1].resource_md5 = "";
  Offer();
  EXPECT_EQ(Start(), "Dear Mila") << "asked for again";

  ASSERT_TRUE(Saved().Write("bundles/22001/letters.dat", cut));
  EXPECT_EQ(Start(), "") << "damaged since";
  EXPECT_EQ(Start(), "Dear Mila") << "and mended";
}

TEST_F(PatchTest, ASetWithWhichTheGameCannotStartIsGivenUp) {
  OfferBundles(22001, {"AssetsRelation", "letters"});
  OfferFiles(22001, "");
  files_["22001letters"].body = Zipped("DataTables/AssetTable.xml", "no list");
  Begin({{"patches", server_.Address()}});
  EXPECT_TRUE(StepUntil([this] { return !app_->Failure().empty(); }));
  Start();
  EXPECT_TRUE(Sees("PlayButton"));
  EXPECT_EQ(LocalVersion(), 22001) << "or it would be downloaded again";
}

TEST_F(PatchTest, WhateverTheHostSaysTheGameStarts) {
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
  EXPECT_EQ(Start(), "") << "no newer than the app";
  files_["res_version.json"].hangs = true;
  EXPECT_EQ(Start(), "") << "no answer";
}

TEST_F(PatchTest, NamesThatLeadElsewhereAreRefused) {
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
  EXPECT_EQ(Start(), "") << "also where the list of bundles leads there";
}

}  // namespace
}  // namespace game
