#include "engine/net/Network.h"

#include <curl/curl.h>

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/net/Transfer.h"

namespace engine {

void* Network::Multi() {
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
  if (!multi_ && ready == CURLE_OK) multi_ = curl_multi_init();
  return multi_;
}

Network::~Network() {
  for (size_t i = 0; i < open_.size(); ++i) {
    if (!open_[i]) continue;
    if (open_[i]->Handle()) curl_multi_remove_handle(multi_, open_[i]->Handle());
    // The listener may hold the last reference to its request, which is then destroyed here.
    const Delegate<void()> dropped = std::exchange(open_[i]->onDone, nullptr);
  }
  if (multi_) curl_multi_cleanup(multi_);
}

void Network::Advance() {
  if (!multi_) return;
  int running = 0, left = 0;
  curl_multi_perform(multi_, &running);
  while (const CURLMsg* message = curl_multi_info_read(multi_, &left)) {
    Transfer* transfer = nullptr;
    const CURLcode result = message->data.result;
    CURL* handle = message->easy_handle;
    curl_easy_getinfo(handle, CURLINFO_PRIVATE, &transfer);
    curl_multi_remove_handle(multi_, handle);
    transfer->Answered(result);
  }
}

void Network::Poll() {
  Advance();
  for (size_t i = 0; i < open_.size(); ++i) {
    if (!open_[i] || !open_[i]->MaySettle()) continue;
    Transfer* transfer = std::exchange(open_[i], nullptr);
    TryOrLog("a web request's answer", [&] { transfer->Settle(); });
  }
  std::erase(open_, nullptr);
}

void Network::WaitUntilIdle() {
  constexpr int kLongestMs = 1000;
  const auto open = [](const Transfer* transfer) { return transfer && !transfer->Ended(); };
  for (Advance(); std::any_of(open_.begin(), open_.end(), open); Advance()) {
    curl_multi_poll(multi_, nullptr, 0, kLongestMs, nullptr);
  }
}

}  // namespace engine
