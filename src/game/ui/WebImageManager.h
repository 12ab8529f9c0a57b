#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace engine {
class Request;
class Sprite;
}  // namespace engine

namespace game {

/// Downloads pictures from the web. The latest ones are kept on the disk.
class WebImageManager : public engine::Singleton<WebImageManager> {
 public:
  using Done = std::function<void(const engine::Sprite*)>;

  WebImageManager();
  ~WebImageManager();

  /// Sets how many downloads may run at the same time.
  void Init(int slots) { slots_ = slots; }
  /// Calls `done` in a later frame, with nullptr if the picture is not available.
  void Load(const std::string& url, Done done);
  /// Called once per frame.
  void Update();
  void SaveCachedImages() const;

 private:
  struct Download {
    std::string url;
    std::vector<Done> callbacks;
    std::unique_ptr<engine::Request> request;
  };
  bool Advance(Download& download);
  void StoreDownload(const std::string& url);
  void AddToCache(const std::string& url);

  size_t slots_ = 1;
  std::deque<Download> downloads_;
  std::deque<std::string> cachedUrls_;  ///< addresses, oldest first
};

}  // namespace game
