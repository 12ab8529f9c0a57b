#pragma once

#include <functional>
#include <map>
#include <string>

#include "game/core/services/MonoSingleton.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Shows a web page over the whole screen. Pages of the game's own site can exchange messages with the game.
class WebViewController : public MonoSingleton<WebViewController> {
 public:
  /// `source` tells the page where it was opened from.
  void openWebView(const std::string& url, const std::string& source);
  /// Closes the page and tells `onCloseWebView`. Escape does so too.
  void OnClose();
  /// Closes the page and tells nobody.
  void hideWebView();
  using OnCloseWebViewEvent = std::function<void()>;
  /// Called once, when the page closes or is left. Set it before the page opens.
  OnCloseWebViewEvent onCloseWebView;

  /// Returns an empty dictionary for an empty text.
  static Properties DeserializeStringToDictionary(const std::string& jsonStr);
  /// Returns an empty text for an empty dictionary.
  static std::string SerializeDictionaryToJsonString(const Properties& dictionary);

  void OnCreated() override;

 private:
  using Arguments = std::map<std::string, std::string>;
  struct Message;
  static const Message kMessages[];

  void OnMessage(const std::string& path, const Arguments& arguments);
  void OnLoadFailed(int code, const std::string& why);
  /// Calls a JavaScript function of the page with our answer.
  void Answer(const std::string& function, const std::string& argument);
  void AnswerWithPlayer(const std::string& function);
  bool IsOurPage() const;

  std::string source_;
  bool open_ = false, listensToBackKey_ = false;
};

}  // namespace game
