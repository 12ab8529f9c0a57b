#pragma once

#include <map>
#include <string>

#include "game/core/services/MonoSingleton.h"

namespace game {

/// One web page over the whole screen. Pages of the game's own site may talk to the game.
class WebViewController : public MonoSingleton<WebViewController> {
 public:
  /// `source` tells the page from where it was opened.
  void openWebView(const std::string& url, const std::string& source);
  /// Also the way back of the player.
  void OnClose();

  void OnCreated() override;

 private:
  using Arguments = std::map<std::string, std::string>;
  struct Message;
  static const Message kMessages[];

  void Hear(const std::string& path, const Arguments& arguments);
  void OnLoadFailed(int code, const std::string& why);
  /// Asks a function of the page to take what we say.
  void Answer(const std::string& function, const std::string& argument);
  void AnswerWithPlayer(const std::string& function);
  bool IsOurPage() const;

  std::string source_;
  bool open_ = false;
};

}  // namespace game
