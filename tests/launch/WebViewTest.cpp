#include "Road.h"
#include "framework/outside/Outside.h"
#include "framework/outside/script/Recorder.h"
#include "game/launch/ProcedurePreload.h"
#include "game/scenes/Site.h"
#include "game/scenes/web/WebViewController.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::StartsWith;

class WebViewTest : public RoadTest {
 protected:
  WebViewTest() {
    Begin();
    Reaches<ProcedurePreload>();
  }
  static framework::WebPage& Page() { return framework::Outside::Instance().WebPage(); }
  static int Count(const char* name) { return framework::Recorder::Instance().Count("WebPage", name); }
  // Returns the script that ran in the page after this message, or "".
  static std::string Answer(const std::string& path, const std::map<std::string, std::string>& arguments) {
    const int before = Count("run");
    Page().Message(path, arguments);
    return Count("run") == before ? "" : framework::Recorder::Instance().Last("WebPage", "run")->Get("script");
  }
};

TEST_F(WebViewTest, AnswersRequestsFromOwnPages) {
  WebViewController::Instance().openWebView(Site::Address("/feedback/index.html?lang=English"), "Loading");
  const std::string player = Answer("getUserInfo", {{"callbackId", "window_1"}});
  EXPECT_THAT(player, StartsWith(R"(window_1({"auth_token":"auth_token=)"));
  EXPECT_THAT(player, HasSubstr(R"("version":"22000","source":"Loading",)"));
  EXPECT_EQ(Answer("getABTest", {{"key", "any"}}), "getABTestCb(0);");
  EXPECT_EQ(Answer("getABTest", {}), "") << "no key";
  EXPECT_EQ(Answer("dance", {}), "");

  Page().Message("close", {});
  Page().Message("close", {});
  EXPECT_EQ(Count("close"), 1);
}

TEST_F(WebViewTest, TellsOnceThatThePageHasClosed) {
  WebViewController& view = WebViewController::Instance();
  int told = 0;
  view.onCloseWebView = [&told] { ++told; };
  view.openWebView(Site::Address("/feedback/index.html"), "Loading");
  Page().LoadFailed(404, "no such page");
  EXPECT_EQ(told, 0) << "the player has not closed it yet";
  for (int i = 0; i < 2; ++i) hands_->Back();
  EXPECT_EQ(told, 1);
}

TEST_F(WebViewTest, HidesPlayerDataFromOtherSites) {
  WebViewController::Instance().openWebView(Site::Address("/feedback/index.html"), "Loading");
  for (const char* script : {"", "alert(1);x", "a.b", "1a"}) {
    EXPECT_EQ(Answer("getUserInfo", {{"callbackId", script}}), "") << script;
  }
  for (const std::string& elsewhere : {std::string("https://other.example/"), Site::Address(".other.example/")}) {
    Page().SetAddress(elsewhere);
    EXPECT_EQ(Answer("getUserInfo", {{"callbackId", "take"}}), "") << elsewhere;
  }
}

}  // namespace
}  // namespace game
