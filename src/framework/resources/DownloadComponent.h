#pragma once

#include <cstdint>
#include <list>
#include <memory>
#include <string>

#include "engine/base/values/Value.h"
#include "engine/net/Request.h"
#include "framework/FrameworkComponent.h"

namespace framework {

/// Loads files from the web, the most important first. Tells the progress, and how each ended, by events.
class DownloadComponent : public FrameworkComponent {
 public:
  static constexpr int64_t kMostBytes = int64_t{256} << 20;

  /// One of more than `mostBytes` fails.
  void AddDownload(const std::string& path, const std::string& url, int priority, engine::Value userData = {},
                   int64_t mostBytes = kMostBytes);
  /// They end without an event.
  void RemoveAllDownloads() { downloads_.clear(); }

  void Update();

 private:
  struct Download {
    std::string path, url;
    int priority;
    engine::Value userData;
    int64_t mostBytes;
    std::unique_ptr<engine::Request> request;  ///< none while it waits
    int64_t told = 0;                          ///< bytes
  };
  void Begin(Download& download);
  /// True when it has ended.
  bool Tell(Download& download);

  std::list<Download> downloads_;  ///< by priority, older ones first
};

}  // namespace framework
