#include "game/core/net/NetManager.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <memory>

#include "engine/app/App.h"
#include "engine/net/Address.h"
#include "engine/scene/Timers.h"
#include "framework/outside/Outside.h"
#include "game/core/net/RealTimeManager.h"
#include "game/core/net/ServerTime.h"

namespace game {
namespace {

void AddTime(engine::RequestParams& request) {
  const auto now = ServerTime::Instance().GetServerTimeStamp();
  if (now) request.headers.emplace_back("X-TS-Sec", engine::ToText(*now));
}

}  // namespace

void NetManager::Init() {
  SetHost(engine::App::Instance().Options().Setting("host"));
  GetPureToken(false);
}

void NetManager::OnPaused(bool paused) {
  if (paused) return;
  ServerTime::Instance().RequestServerTS();
  RealTimeManager::Instance().CleanCurrentTime();
}

// ---- requests

engine::RequestParams NetManager::PostOf(const std::string& path, const std::string& body, const Pairs& cookies) const {
  constexpr double kTimeOut = 5;
  engine::RequestParams request{.address = host_ + path, .post = body, .timeOut = kTimeOut};
  std::string cookie = "auth_token=" + GetPureToken(true);
  for (const auto& one : cookies) cookie += "; " + engine::WithQuery("", {one}).substr(1);
  request.headers.emplace_back("Cookie", cookie);
  AddTime(request);
  return request;
}

engine::Promise<engine::Reply> NetManager::GetRaw(const std::string& path, const Pairs& query, Retry retry) {
  engine::RequestParams request{.address = host_ + path, .query = query};
  AddTime(request);
  return Get(std::move(request), retry);
}

engine::Promise<engine::Reply> NetManager::GetFullUrlRaw(const std::string& address, const Pairs& query, Retry retry) {
  return Get({.address = address, .query = query}, retry);
}

engine::Promise<engine::Reply> NetManager::Get(engine::RequestParams request, Retry retry) {
  const engine::Promise<engine::Reply> promise;
  const auto accept = [promise](const engine::Reply& reply) {
    promise.Resolve(reply);
    return true;
  };
  Send(std::move(request), retry, accept, [promise](const std::string& error) { promise.Reject(error); });
  return promise;
}

engine::Promise<engine::Reply> NetManager::PostFullUrlRaw(const std::string& address, const std::string& body) {
  return Get({.address = address, .post = body}, {});
}

void NetManager::Send(engine::RequestParams request, Retry retry, std::function<bool(const engine::Reply&)> accept,
                      std::function<void(const std::string&)> fail) {
  if (request.address.starts_with('/')) return fail("there is no server");
  const auto failed = [=, this](const std::string& error) {
    if (retry.times == 0) return fail(error);
    const auto sendAgain = [=, this] { Send(request, {retry.times - 1, retry.seconds}, accept, fail); };
    engine::Timers::Instance().After(Object(), retry.seconds, sendAgain, engine::TimeKind::Real);
  };
  engine::Fetch(request)
      .Then(*this,
            [=](const engine::Reply& reply) {
              if (!accept(reply)) failed("the answer was refused");
            })
      .Fail(*this, failed);
}

// ---- identity

std::string NetManager::GetPureToken(bool onlyGet) {
  framework::Analytics& usage = framework::Outside::Instance().Analytics();
  if (usage.AuthToken().empty() && !onlyGet) usage.ActivateToken();
  return usage.AuthToken();
}

std::string NetManager::GetLocalIpv4() {
  ifaddrs* found = nullptr;
  if (getifaddrs(&found) != 0) return "";
  const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> all(found, freeifaddrs);
  for (const ifaddrs* one = all.get(); one; one = one->ifa_next) {
    if (!one->ifa_addr || one->ifa_addr->sa_family != AF_INET || one->ifa_flags & IFF_LOOPBACK) continue;
    char text[INET_ADDRSTRLEN] = "";
    inet_ntop(AF_INET, &reinterpret_cast<const sockaddr_in*>(one->ifa_addr)->sin_addr, text, sizeof text);
    return text;
  }
  return "";
}

}  // namespace game
