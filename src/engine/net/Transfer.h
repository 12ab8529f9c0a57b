#pragma once

#include <curl/curl.h>

#include <fstream>
#include <memory>
#include <string>

#include "engine/net/Request.h"

namespace engine {

/// The libcurl side of a request.
class Transfer {
 public:
  explicit Transfer(RequestParams params);
  ~Transfer();
  Transfer(const Transfer&) = delete;
  Transfer& operator=(const Transfer&) = delete;

  CURL* Handle() const { return handle_.get(); }
  /// Called when the connection has ended. Follows a redirect; anything else is the result.
  void Answered(CURLcode result);
  bool Ended() const { return ended_; }
  /// Whether the transfer has ended and the step in which it was sent is over.
  bool MaySettle() const;
  void Settle();

  bool done = false;
  Request::Failure failure = Request::Failure::None;
  std::string error, body;
  int status = 0;
  Delegate<void()> onDone;

 private:
  struct Free {
    void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
    void operator()(curl_slist* list) const { curl_slist_free_all(list); }
  };

  static size_t Take(char* bytes, size_t, size_t count, void* self);
  bool IsTooLong() const { return taken_ > params_.maxBytes; }
  void SetUp();
  void Begin();
  void Fail(Request::Failure kind, std::string text);
  void Follow(const std::string& next);
  void Finish();
  bool OpenFile();
  std::filesystem::path PartFile() const { return params_.file.string() + ".part"; }

  RequestParams params_;
  std::unique_ptr<CURL, Free> handle_;
  std::unique_ptr<curl_slist, Free> headers_;
  std::ofstream file_;
  int64_t sentInFrame_;
  int64_t taken_ = 0;
  int redirects_ = 0;
  bool ended_ = false;
};

}  // namespace engine
