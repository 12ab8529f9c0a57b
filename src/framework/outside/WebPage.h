#pragma once

#include <functional>
#include <map>
#include <string>
#include <utility>

#include "engine/base/links/Signal.h"

namespace framework {

/// A web page on top of the game.
class WebPage {
 public:
  /// A message from the page to the game: a path, and texts by name.
  engine::Signal<const std::string&, const std::map<std::string, std::string>&> Message;
  engine::Signal<int, const std::string&> LoadFailed;
  /// The player wants to close the page.
  engine::Signal<> CloseRequested;

  virtual ~WebPage() = default;
  virtual void Open(const std::string& address);
  /// The address of the page that is shown now. Links may have led away from the one that was opened.
  const std::string& Address() const { return address_; }
  void SetAddress(std::string address) { address_ = std::move(address); }
  virtual void Show();
  virtual void Hide();
  /// Runs a script in the page. The answer comes later.
  void Run(const std::string& script, std::function<void(const std::string& result)> done);
  void Close();

 private:
  std::string address_;
};

/// Asks the player to review the game in the store.
class Review {
 public:
  virtual ~Review() = default;
  virtual void Ask();
};

}  // namespace framework
