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

/// A request to a server. Only https is allowed, and http to this computer.
struct RequestParams {
  std::string address;
  /// Added to the address, escaped.
  std::vector<std::pair<std::string, std::string>> query;
  /// If one of them is a cookie or an authorization, redirects to another host are refused.
  std::vector<std::pair<std::string, std::string>> headers;
  /// Sends this text with POST. Without it, the request uses GET.
  std::optional<std::string> post;
  std::string postType = "application/json";
  double timeOut = 30;
  /// Gives up when nothing has arrived for that many seconds. 0 leaves it to `timeOut`.
  int silence = 0;
  /// A longer reply counts as a failure.
  int64_t maxBytes = int64_t{64} << 20;
  /// Saves the reply in this file instead of memory, completely or not at all.
  std::filesystem::path file;
};

/// A request that was sent. Destroying this object cancels it, and OnDone() is then not called.
class Request {
 public:
  enum class Failure { None, Connection, Protocol };

  explicit Request(RequestParams params);
  ~Request();

  bool Done() const;
  bool Succeeded() const { return Done() && Failed() == Failure::None; }
  Failure Failed() const;
  /// Describes the failure; empty if there was none.
  const std::string& Error() const;
  /// HTTP status of the reply, such as 200 or 404; 0 without a reply.
  int Status() const;
  const std::string& Body() const;
  /// The last cookie that the reply sets, as the server wrote it; "" if there is none.
  std::string Cookie() const;
  int64_t BytesSoFar() const;
  /// From 0 to 1. Until the end it stays at 0 if the server doesn't tell the length.
  float Progress() const;

  /// Sets a function that is called once, in the step in which the request is done.
  void OnDone(Delegate<void()> listener);

 private:
  std::unique_ptr<Transfer> transfer_;
};

struct Reply {
  int status = 0;
  std::string body, cookie;
};

/// Sends a request. The promise gives the reply, or an error message.
Promise<Reply> Fetch(RequestParams params);

}  // namespace engine
