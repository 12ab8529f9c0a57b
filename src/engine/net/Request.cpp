#include "engine/net/Request.h"

#include <algorithm>

#include "engine/net/Transfer.h"

namespace engine {

Request::Request(RequestParams params) : transfer_(std::make_unique<Transfer>(std::move(params))) {}
Request::~Request() = default;

bool Request::Done() const {
  return transfer_->done;
}

Request::Failure Request::Failed() const {
  return Done() ? transfer_->failure : Failure::None;
}

const std::string& Request::Error() const {
  static const std::string none;
  return Done() ? transfer_->error : none;
}

int Request::Status() const {
  return transfer_->status;
}

const std::string& Request::Body() const {
  return transfer_->body;
}

std::string Request::Cookie() const {
  constexpr int kLast = -1;
  curl_header* header = nullptr;
  const CURLHcode found = curl_easy_header(transfer_->Handle(), "Set-Cookie", 0, CURLH_HEADER, kLast, &header);
  return found == CURLHE_OK ? header->value : "";
}

int64_t Request::BytesSoFar() const {
  curl_off_t bytes = 0;
  curl_easy_getinfo(transfer_->Handle(), CURLINFO_SIZE_DOWNLOAD_T, &bytes);
  return bytes;
}

float Request::Progress() const {
  if (Done()) return 1;
  curl_off_t all = 0;
  curl_easy_getinfo(transfer_->Handle(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &all);
  return all <= 0 ? 0 : std::min(1.0f, static_cast<float>(BytesSoFar()) / static_cast<float>(all));
}

void Request::OnDone(Delegate<void()> listener) {
  transfer_->onDone = std::move(listener);
}

Promise<Reply> Fetch(RequestParams params) {
  const Promise<Reply> promise;
  auto request = std::make_shared<Request>(std::move(params));
  // The listener and the request hold each other until the listener has been called.
  request->OnDone([request, promise] {
    if (request->Succeeded()) {
      promise.Resolve({request->Status(), request->Body(), request->Cookie()});
    } else {
      promise.Reject(request->Error());
    }
  });
  return promise;
}

}  // namespace engine
