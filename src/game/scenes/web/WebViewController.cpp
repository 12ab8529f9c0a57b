/*
 * Opens web pages, reacts to their messages and answers by calling their JavaScript functions. A
 * message from the page reaches OnMessage(), which looks it up in kMessages and runs its handler;
 * answers go back through Answer(). The listeners for the page are added once, in OnCreated(),
 * while the one for Escape is added on opening and removed by OnClose(). `open_` and
 * `listensToBackKey_` are separate because a page can be hidden while the listener stays.
 */
#include "game/scenes/web/WebViewController.h"

#include <algorithm>
#include <cctype>

#include "engine/app/App.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Json.h"
#include "framework/language/Language.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/outside/Outside.h"
#include "game/analytics/Usage.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/GameEntry.h"
#include "game/core/input/InputManager.h"
#include "game/core/net/NetManager.h"
#include "game/core/services/NativeSample.h"
#include "game/core/utils/AppUtility.h"
#include "game/scenes/Site.h"
#include "game/shop/grants/PremiumUserManager.h"

namespace game {
namespace {

framework::WebPage& Page() {
  return framework::Outside::Instance().WebPage();
}

// Turns "1.2.10" into "1210".
std::string WithoutDots(std::string version) {
  std::erase(version, '.');
  return version;
}

// Returns whether the text is a plain function name. Anything else could smuggle in a script.
bool IsFunctionName(const std::string& text) {
  // Takes unsigned char because std::isalnum() is undefined for negative values, which a plain
  // char can have. "cb_1" passes; "1cb", "a.b" and "f()" do not.
  const auto fits = [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '$'; };
  return !text.empty() && !std::isdigit(static_cast<unsigned char>(text[0])) &&
         std::all_of(text.begin(), text.end(), fits);
}

void Record(const std::string& path, const std::string& fields) {
  Properties properties = WebViewController::DeserializeStringToDictionary(fields);
  // Logging has to come before the next line, which moves the properties away.
  engine::Log::Info(WebViewController::SerializeDictionaryToJsonString(properties));
  Usage::Record(path, std::move(properties));
}

}  // namespace

// A message that pages can send. It is ignored if one of its arguments is missing.
struct WebViewController::Message {
  const char* path;
  std::initializer_list<const char*> needs;
  void (*handle)(WebViewController& view, const Arguments& arguments);
};

// Handlers may use at() without checking, because OnMessage() calls them only if the arguments
// listed in the middle are present. A handler that reads another argument must list it there too.
const WebViewController::Message WebViewController::kMessages[] = {
    {"close", {}, [](WebViewController& view, const Arguments&) { view.OnClose(); }},
    {"loading",
     {"ishide"},
     [](WebViewController&, const Arguments& arguments) {
       // Any value other than "true" shows the loading sign.
       if (arguments.at("ishide") == "true") return NativeSample::dismissNativeLoading();
       NativeSample::showNativeLoading();
     }},
    {"toast",
     {"text"},
     [](WebViewController&, const Arguments& arguments) {
       NativeSample::showNativeToast(arguments.at("text"));
       engine::Log::Info(arguments.at("text"));
     }},
    {"event_record",
     {"dic", "path"},
     [](WebViewController&, const Arguments& arguments) { Record(arguments.at("path"), arguments.at("dic")); }},
    {"getUserInfo",
     {"callbackId"},
     [](WebViewController& view, const Arguments& arguments) { view.AnswerWithPlayer(arguments.at("callbackId")); }},
    {"getRedeemInfo",
     {"callbackId"},
     [](WebViewController& view, const Arguments& arguments) { view.AnswerWithPlayer(arguments.at("callbackId")); }},
    {"getABTest", {"key"}, [](WebViewController& view, const Arguments&) { view.Answer("getABTestCb", "0"); }},
};

Properties WebViewController::DeserializeStringToDictionary(const std::string& jsonStr) {
  Properties dictionary;
  if (!jsonStr.empty()) engine::FromJson(jsonStr, dictionary, "a record of the web page", engine::JsonFrom::Outside);
  return dictionary;
}

std::string WebViewController::SerializeDictionaryToJsonString(const Properties& dictionary) {
  return dictionary.Empty() ? "" : engine::ToJson(dictionary);
}

void WebViewController::OnCreated() {
  Page().Message.Add(engine::On<&WebViewController::OnMessage>(this));
  Page().LoadFailed.Add(engine::On<&WebViewController::OnLoadFailed>(this));
  Page().CloseRequested.Add(engine::On<&WebViewController::OnClose>(this));
}

void WebViewController::openWebView(const std::string& url, const std::string& source) {
  if (!framework::Outside::Instance().Device().CheckNetworkState()) {
    // The page won't open, so its callback is dropped without a call. Otherwise it would be told
    // about the closing of some later page.
    onCloseWebView = {};
    return NativeSample::showNativeToast("Oops! There is no Internet connection.");
  }
  // Closes an earlier page silently. OnClose() would not do here: `onCloseWebView` already belongs
  // to the new page and would be called and lost.
  hideWebView();
  source_ = source;
  if (url.empty()) return;
  open_ = true;
  Page().Open(url);
  Page().Show();
  // hideWebView() leaves the listener in place, so it may still be there from the last page.
  // Adding it again would run OnClose() twice for one key press.
  if (std::exchange(listensToBackKey_, true)) return;
  InputManager::Instance().EscapeClick.Add(engine::On<&WebViewController::OnClose>(this));
}

void WebViewController::OnClose() {
  // The callback is taken out before it is called, so closing again does not tell it twice.
  if (const auto tell = std::exchange(onCloseWebView, {})) tell();
  hideWebView();
  if (!std::exchange(listensToBackKey_, false)) return;
  InputManager::Instance().EscapeClick.Remove(engine::On<&WebViewController::OnClose>(this));
}

void WebViewController::hideWebView() {
  // The flag makes this harmless without an open page, and clearing it first keeps a repeated call
  // from closing the page twice.
  if (std::exchange(open_, false)) Page().Close();
}

void WebViewController::OnLoadFailed(int, const std::string& why) {
  hideWebView();
  NativeSample::showNativeToast(why);
}

// Paths that aren't in the table are ignored. A message without needs, such as "close", always
// passes the check, since std::all_of() is true for an empty list.
void WebViewController::OnMessage(const std::string& path, const Arguments& arguments) {
  for (const Message& message : kMessages) {
    const auto given = [&](const char* name) { return arguments.contains(name); };
    if (path == message.path && std::all_of(message.needs.begin(), message.needs.end(), given)) {
      message.handle(*this, arguments);
    }
  }
}

// Both texts go into the script as they are: "getABTestCb" and "0" become getABTestCb(0); so
// `argument` must be a valid JavaScript expression, and a name that comes from the page must be
// checked before it gets here.
void WebViewController::Answer(const std::string& function, const std::string& argument) {
  Page().Run(function + "(" + argument + ");",
             [](const std::string& result) { engine::Log::Info("success = " + result); });
}

bool WebViewController::IsOurPage() const {
  // Asks the page for its present address instead of using the URL from openWebView(), since one
  // page can lead to another. The comparison is by prefix, so deeper paths of the site match too.
  return Page().Address().starts_with(Site::Address("/"));
}

void WebViewController::AnswerWithPlayer(const std::string& function) {
  // The answer contains the player's token, so both checks must stay ahead of everything below.
  // The function name comes from the page's "callbackId".
  if (!IsOurPage() || !IsFunctionName(function)) {
    return engine::Log::Error("The page " + Page().Address() + " is not told who the player is.");
  }
  const Properties player = {
      {"auth_token", "auth_token=" + NetManager::GetPureToken(true)},
      {"server", engine::App::Instance().Options().Setting("host")},
      {"version", WithoutDots(AppUtility::GetAppVersion())},
      {"source", source_},
      {"init_version", WithoutDots(UserLTManager::ActivateVersion())},
      {"language", std::string(framework::NameOf(GameEntry::Localization().Language()))},
      {"device_id", NativeSample::GetStoredUUID()},
      {"vip_type", PremiumUserManager::Get(PremiumUserManager::IsPremiumUser) ? "2" : "1"},
  };
  // A JSON object is also a JavaScript expression, so the page's function receives an object and
  // not a text.
  Answer(function, SerializeDictionaryToJsonString(player));
}

}  // namespace game
