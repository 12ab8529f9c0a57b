#include "framework/resources/DownloadComponent.h"

#include <algorithm>

#include "framework/flow/EventComponent.h"

namespace framework {
namespace {

constexpr int kMaxRunning = 3;
constexpr double kTimeOut = 600;
constexpr int kSilence = 10;

}  // namespace

void DownloadComponent::AddDownload(const std::string& path, const std::string& url, int priority,
                                    engine::Value userData, int64_t maxBytes) {
  const auto lesser = std::find_if(downloads_.begin(), downloads_.end(),
                                   [=](const Download& other) { return other.priority < priority; });
  downloads_.insert(lesser, {path, url, priority, std::move(userData), maxBytes, nullptr});
}

void DownloadComponent::Update() {
  downloads_.remove_if([this](Download& download) { return download.request && Notify(download); });
  auto running = std::count_if(downloads_.begin(), downloads_.end(),
                               [](const Download& download) { return download.request != nullptr; });
  for (Download& download : downloads_) {
    if (download.request) continue;
    if (++running > kMaxRunning) return;
    Begin(download);
  }
}

void DownloadComponent::Begin(Download& download) {
  engine::RequestParams question;
  question.address = download.url;
  question.timeOut = kTimeOut;
  question.silence = kSilence;
  question.maxBytes = download.maxBytes;
  question.file = download.path;
  download.request = std::make_unique<engine::Request>(std::move(question));
}

bool DownloadComponent::Notify(Download& download) {
  const engine::Request& request = *download.request;
  Event event{.userData = download.userData, .asset = download.path, .url = download.url};
  event.bytes = request.BytesSoFar();
  if (request.Done()) {
    event.error = request.Error();
    The<EventComponent>().Fire(request.Succeeded() ? EventKind::DownloadDone : EventKind::DownloadFailed, event);
    return true;
  }
  if (std::exchange(download.reportedBytes, event.bytes) != event.bytes) {
    The<EventComponent>().Fire(EventKind::DownloadProgress, event);
  }
  return false;
}

}  // namespace framework
