#include "game/core/net/NetManager.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <memory>

#include "engine/app/App.h"
#include "engine/net/Address.h"
#include "engine/scene/Timers.h"
#include "framework/outside/Outside.h"
#include "game/core/net/ServerTime.h"

namespace game {
namespace {

void AddTime(engine::RequestParams& question) {
  const int64_t now = ServerTime::Instance().GetServerTimeStamp();
  if (now > 0) question.headers.emplace_back("X-TS-Sec", engine::ToText(now));
}

}  // namespace

void NetManager::Init() {
  SetHost(engine::App::Instance().Options().Setting("host"));
  GetPureToken(false);
}

void NetManager::OnPaused(bool paused) {
  if (!paused) ServerTime::Instance().RequestServerTS();
}

// ---- requests

engine::RequestParams NetManager::PostOf(const std::string& path, const std::string& body, const Pairs& cookies) const {
  constexpr double kTimeOut = 5;
  engine::RequestParams question{.address = host_ + path, .post = body, .timeOut = kTimeOut};
  std::string cookie = "auth_token=" + GetPureToken(true);
  for (const auto& one : cookies) cookie += "; " + engine::WithQuery("", {one}).substr(1);
  question.headers.emplace_back("Cookie", cookie);
  AddTime(question);
  return question;
}

engine::Promise<engine::Reply> NetManager::GetRaw(const std::string& path, const Pairs& query, Again again) {
  engine::RequestParams question{.address = host_ + path, .query = query};
  AddTime(question);
  return Get(std::move(question), again);
}

engine::Promise<engine::Reply> NetManager::PostRaw(const std::string& path, const Pairs& query,
                                                   const std::string& body) {
  engine::RequestParams question = PostOf(path, body, {});
  question.query = query;
  return Get(std::move(question), {});
}

engine::Promise<engine::Reply> NetManager::GetFullUrlRaw(const std::string& address, const Pairs& query, Again again) {
  return Get({.address = address, .query = query}, again);
}

engine::Promise<engine::Reply> NetManager::Get(engine::RequestParams question, Again again) {
  const engine::Promise<engine::Reply> promise;
  const auto take = [promise](const engine::Reply& reply) {
    promise.Resolve(reply);
    return true;
  };
  Ask(std::move(question), again, take, [promise](const std::string& error) { promise.Reject(error); });
  return promise;
}

engine::Promise<engine::Reply> NetManager::PostFullUrlRaw(const std::string& address, const std::string& body) {
  return Get({.address = address, .post = body}, {});
}

void NetManager::Ask(engine::RequestParams question, Again again, std::function<bool(const engine::Reply&)> take,
                     std::function<void(const std::string&)> fail) {
  if (question.address.starts_with('/')) return fail("there is no server");
  const auto failed = [=, this](const std::string& error) {
    if (again.times == 0) return fail(error);
    const auto askAgain = [=, this] { Ask(question, {again.times - 1, again.seconds}, take, fail); };
    engine::Timers::Instance().After(Object(), again.seconds, askAgain, engine::TimeKind::Real);
  };
  engine::Fetch(question)
      .Then(*this,
            [=](const engine::Reply& reply) {
              if (!take(reply)) failed("the answer was refused");
            })
      .Fail(*this, failed);
}

// ---- identity

std::string NetManager::GetPureToken(bool onlyGet) {
  framework::Analytics& usage = framework::Outside::Instance().Analytics();
  if (usage.AuthToken().empty() && !onlyGet) usage.ActivateAuthToken();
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
