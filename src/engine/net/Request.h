#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/links/Delegate.h"
#include "engine/net/Promise.h"

namespace engine {

class Transfer;

/// What to ask of a server. Only https, and http to this machine.
struct Question {
  std::string address;
  /// Added to the address, escaped.
  std::vector<std::pair<std::string, std::string>> query;
  /// With a cookie or an authorization among them the request follows no redirect to another host.
  std::vector<std::pair<std::string, std::string>> headers;
  /// Posts this text; without one it gets.
  std::optional<std::string> post;
  std::string postType = "application/json";
  double timeOut = 30;
  /// Gives up after so many seconds in which nothing came; 0: only the time-out counts.
  int silence = 0;
  /// A longer reply has failed.
  int64_t mostBytes = int64_t{64} << 20;
  /// Puts the reply there instead of into memory: the whole of it, or nothing.
  std::filesystem::path file;
};

/// One question under way. Ends with this object, without an answer if it is still open.
class Request {
 public:
  enum class Failure { None, Connection, Protocol };

  explicit Request(Question question);
  ~Request();

  bool Done() const;
  bool Succeeded() const { return Done() && Failed() == Failure::None; }
  Failure Failed() const;
  /// In words; empty while nothing failed.
  const std::string& Error() const;
  /// Of the reply: 200, 404; 0 without one.
  int Status() const;
  const std::string& Body() const;
  /// What the reply asks to keep, in the server's words; "" for nothing.
  std::string Cookie() const;
  int64_t BytesSoFar() const;
  /// 0 to 1; stays 0 while the server does not tell the length.
  float Progress() const;

  /// Called once, in the step in which it is done.
  void OnDone(Delegate<void()> listener);

 private:
  std::unique_ptr<Transfer> transfer_;
};

struct Reply {
  int status = 0;
  std::string body, cookie;
};

/// Asks, and answers with the reply or the error in words.
Promise<Reply> Fetch(Question question);

}  // namespace engine
