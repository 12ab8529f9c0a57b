#include "engine/net/Transfer.h"

#include <algorithm>
#include <system_error>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Text.h"
#include "engine/net/Address.h"
#include "engine/net/Network.h"

namespace fs = std::filesystem;

namespace engine {
namespace {

constexpr int kMaxRedirects = 5;
constexpr const char* kThisMachine = "127.0.0.1,localhost,::1";

std::string WithoutLineBreaks(std::string text) {
  std::erase_if(text, [](char c) { return c == '\r' || c == '\n' || c == '\0'; });
  return text;
}

// After a redirect with one of these, a POST is repeated as a GET, as browsers do.
bool TurnsIntoGet(int status) {
  return status == 301 || status == 302 || status == 303;
}

}  // namespace

Transfer::Transfer(RequestParams params) : params_(std::move(params)), sentInFrame_(Clock::Instance().Frame()) {
  params_.address = WithQuery(params_.address, params_.query);
  Network& network = Network::Instance();
  network.open_.push_back(this);
  if (network.Reachability() == Reachability::None) {
    Fail(Request::Failure::Connection, "there is no network");
  } else if (!IsAllowedAddress(params_.address)) {
    Fail(Request::Failure::Connection, "refused an address without https: " + WithoutQuery(params_.address));
  } else {
    SetUp();
    Begin();
  }
}

Transfer::~Transfer() {
  if (!ended_) Fail(Request::Failure::Connection, "given up");
  if (!Network::HasInstance()) return;
  Network& network = Network::Instance();
  if (handle_) curl_multi_remove_handle(network.Multi(), Handle());
  std::replace(network.open_.begin(), network.open_.end(), this, static_cast<Transfer*>(nullptr));
}

void Transfer::SetUp() {
  handle_.reset(curl_easy_init());
  const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(Handle(), option, value); };
  set(CURLOPT_PRIVATE, this);
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  set(CURLOPT_NOPROXY, kThisMachine);
  set(CURLOPT_NOSIGNAL, 1L);
  set(CURLOPT_TIMEOUT_MS, std::max(1L, static_cast<long>(params_.timeOut * 1000)));
  set(CURLOPT_LOW_SPEED_LIMIT, 1L);
  set(CURLOPT_LOW_SPEED_TIME, static_cast<long>(params_.silence));
  set(CURLOPT_WRITEFUNCTION, &Transfer::Take);
  set(CURLOPT_WRITEDATA, this);

  std::vector<std::string> lines = {"Expect:"};
  if (params_.post) lines.push_back("Content-Type: " + params_.postType);
  for (const auto& [name, value] : params_.headers) lines.push_back(name + ": " + value);
  for (const std::string& line : lines) {
    headers_.reset(curl_slist_append(headers_.release(), WithoutLineBreaks(line).c_str()));
  }
  set(CURLOPT_HTTPHEADER, headers_.get());
  if (!params_.post) return;
  set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(params_.post->size()));
  set(CURLOPT_POSTFIELDS, params_.post->data());
}

void Transfer::Begin() {
  if (!OpenFile()) return Fail(Request::Failure::Connection, "can't write " + PartFile().string());
  curl_easy_setopt(Handle(), CURLOPT_URL, params_.address.c_str());
  const CURLMcode begun = curl_multi_add_handle(Network::Instance().Multi(), Handle());
  if (begun != CURLM_OK) Fail(Request::Failure::Connection, curl_multi_strerror(begun));
}

size_t Transfer::Take(char* bytes, size_t, size_t count, void* self) {
  auto& transfer = *static_cast<Transfer*>(self);
  transfer.taken_ += static_cast<int64_t>(count);
  if (transfer.IsTooLong()) return 0;
  if (!transfer.file_.is_open()) {
    transfer.body.append(bytes, count);
    return count;
  }
  transfer.file_.write(bytes, static_cast<std::streamsize>(count));
  return transfer.file_ ? count : 0;
}

void Transfer::Answered(CURLcode result) {
  long code = 0;
  const char* next = nullptr;
  curl_easy_getinfo(Handle(), CURLINFO_RESPONSE_CODE, &code);
  curl_easy_getinfo(Handle(), CURLINFO_REDIRECT_URL, &next);
  status = static_cast<int>(code);
  if (IsTooLong()) {
    Fail(Request::Failure::Protocol, "the reply is longer than " + std::to_string(params_.maxBytes) + " bytes");
  } else if (result != CURLE_OK) {
    Fail(Request::Failure::Connection, curl_easy_strerror(result));
  } else if (next) {
    Follow(next);
  } else if (status >= 400) {
    Fail(Request::Failure::Protocol, "the server answered " + std::to_string(status));
  } else {
    Finish();
  }
}

void Transfer::Follow(const std::string& next) {
  const bool secret = std::any_of(params_.headers.begin(), params_.headers.end(), [](const auto& header) {
    const std::string name = Lower(header.first);
    return name == "cookie" || name == "authorization";
  });
  if (!IsAllowedAddress(next) || (secret && !SameHost(params_.address, next))) {
    return Fail(Request::Failure::Protocol, "refused a redirect to " + WithoutQuery(next));
  }
  if (++redirects_ > kMaxRedirects) return Fail(Request::Failure::Protocol, "too many redirects");
  if (TurnsIntoGet(status)) curl_easy_setopt(Handle(), CURLOPT_HTTPGET, 1L);
  body.clear();
  taken_ = 0;
  params_.address = next;
  Begin();
}

bool Transfer::OpenFile() {
  if (params_.file.empty()) return true;
  std::error_code error;
  fs::create_directories(params_.file.parent_path(), error);
  file_ = std::ofstream(PartFile(), std::ios::binary);
  return file_.is_open();
}

void Transfer::Fail(Request::Failure kind, std::string text) {
  ended_ = true;
  failure = kind;
  error = std::move(text);
  if (!file_.is_open()) return;
  file_.close();
  std::error_code ignored;
  fs::remove(PartFile(), ignored);
}

void Transfer::Finish() {
  ended_ = true;
  if (!file_.is_open()) return;
  file_.close();
  std::error_code problem;
  if (file_) fs::rename(PartFile(), params_.file, problem);
  if (!file_ || problem) Fail(Request::Failure::Connection, "can't write " + params_.file.string());
}

bool Transfer::MaySettle() const {
  return ended_ && sentInFrame_ != Clock::Instance().Frame();
}

void Transfer::Settle() {
  done = true;
  const Delegate<void()> listener = std::move(onDone);
  if (listener) listener();
}

}  // namespace engine
