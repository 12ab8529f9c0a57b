#pragma once

#include <functional>
#include <map>
#include <string>
#include <utility>

#include "engine/base/links/Signal.h"

namespace framework {

/// A page of the web over the game.
class WebPage {
 public:
  /// What a page tells the game: a path and texts by name.
  engine::Signal<const std::string&, const std::map<std::string, std::string>&> Message;
  engine::Signal<int, const std::string&> LoadFailed;
  /// The player wants the page to go.
  engine::Signal<> CloseAsked;

  virtual ~WebPage() = default;
  virtual void Open(const std::string& address);
  /// Of what shows now: links may have led away from what was opened.
  const std::string& Address() const { return address_; }
  void SetAddress(std::string address) { address_ = std::move(address); }
  virtual void Show();
  virtual void Hide();
  /// Lets the page run a piece of its language; the answer comes later.
  void Run(const std::string& script, std::function<void(const std::string& result)> done);
  void Close();

 private:
  std::string address_;
};

/// Asks for a good word in the store.
class Review {
 public:
  virtual ~Review() = default;
  virtual void Ask();
};

}  // namespace framework
