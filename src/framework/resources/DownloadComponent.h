#pragma once

#include <cstdint>
#include <list>
#include <memory>
#include <string>

#include "engine/base/values/Value.h"
#include "engine/net/Request.h"
#include "framework/FrameworkComponent.h"

namespace framework {

/// Downloads files from the web, the most important first. Events report the progress and the results.
class DownloadComponent : public FrameworkComponent {
 public:
  static constexpr int64_t kMaxBytes = int64_t{256} << 20;

  /// Fails if the file is larger than `maxBytes`.
  void AddDownload(const std::string& path, const std::string& url, int priority, engine::Value userData = {},
                   int64_t maxBytes = kMaxBytes);
  /// Cancels all downloads without an event.
  void RemoveAllDownloads() { downloads_.clear(); }

  void Update();

 private:
  struct Download {
    std::string path, url;
    int priority;
    engine::Value userData;
    int64_t maxBytes;
    std::unique_ptr<engine::Request> request;  ///< nullptr while it waits
    int64_t reportedBytes = 0;                 ///< bytes reported so far
  };
  void Begin(Download& download);
  /// Reports the progress. Returns true once the download has ended.
  bool Notify(Download& download);

  std::list<Download> downloads_;  ///< by priority; among equals, the oldest first
};

}  // namespace framework
