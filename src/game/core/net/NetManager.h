#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/text/Json.h"
#include "engine/net/Request.h"
#include "game/core/net/NetResponse.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// How often a failed request is repeated, and after how many seconds.
struct Retry {
  int times = 0;
  double seconds = 0;
};

/// Sends requests to the game's server. Without a server every request fails at once, and the game works offline.
class NetManager : public MonoSingleton<NetManager> {
 public:
  using Pairs = std::vector<std::pair<std::string, std::string>>;
  /// An address such as "https://..."; "" for no server.
  void SetHost(std::string address) { host_ = std::move(address); }
  /// Sets the host that the game was started with, and requests a token for a new player.
  void Init();

  /// For requests that the server no longer answers. They fail at once, and callers must cope with that.
  template <class T = engine::Json>
  static engine::Promise<NetResponse<T>> Post(const std::string& /*path*/) {
    return engine::Promise<NetResponse<T>>::Rejected("");
  }

  /// Posts `body` and returns the server's envelope, whatever its error code. If `check` rejects the envelope, the
  /// request counts as failed.
  template <class T, class Body>
  engine::Promise<NetResponse<T>> PostWD(const std::string& path, const Body& body, Retry retry = {},
                                         std::function<bool(const NetResponse<T>&)> check = nullptr,
                                         const Pairs& cookies = {}) {
    const engine::Promise<NetResponse<T>> promise;
    const auto accept = [promise, check = std::move(check), path](const engine::Reply& reply) {
      NetResponse<T> response;
      const std::string name = "the answer to " + path;
      const bool readable = engine::FromJson(reply.body, response, name, engine::JsonFrom::Outside);
      if (!readable || (check && !check(response))) return false;
      promise.Resolve(std::move(response));
      return true;
    };
    Send(PostOf(path, engine::ToJson(body), cookies), retry, accept, [promise](auto& error) { promise.Reject(error); });
    return promise;
  }

  engine::Promise<engine::Reply> GetRaw(const std::string& path, const Pairs& query, Retry retry = {});
  // Requests to other servers, which get neither our token nor our time
  engine::Promise<engine::Reply> GetFullUrlRaw(const std::string& address, const Pairs& query, Retry retry = {});
  engine::Promise<engine::Reply> PostFullUrlRaw(const std::string& address, const std::string& body);

  /// Returns the token that identifies this install to the server, or "" if there is none. Requests one in that case,
  /// unless `onlyGet` is set.
  static std::string GetPureToken(bool onlyGet);
  static bool HasToken() { return !GetPureToken(true).empty(); }
  /// Returns this machine's address in the local network, or "" without one.
  static std::string GetLocalIpv4();

  /// Requests the time when the app returns: the local clock may have stood still while the machine slept.
  void OnPaused(bool paused) override;

 private:
  engine::RequestParams PostOf(const std::string& path, const std::string& body, const Pairs& cookies) const;
  engine::Promise<engine::Reply> Get(engine::RequestParams request, Retry retry);
  void Send(engine::RequestParams request, Retry retry, std::function<bool(const engine::Reply&)> accept,
            std::function<void(const std::string&)> fail);

  std::string host_;
};

}  // namespace game
