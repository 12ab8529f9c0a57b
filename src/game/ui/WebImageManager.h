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

/// Pictures from the web. The last ones stay on the disk for the next time.
class WebImageManager : public engine::Singleton<WebImageManager> {
 public:
  using Done = std::function<void(const engine::Sprite*)>;

  WebImageManager();
  ~WebImageManager();

  /// So many downloads go on at a time.
  void Init(int slots) { slots_ = slots; }
  /// `done` gets none when the picture can't be had. It is called in a later step.
  void Load(const std::string& url, Done done);
  /// Once a step.
  void Update();
  void SaveCachedImages() const;

 private:
  struct Wish {
    std::string url;
    std::vector<Done> waiting;
    std::unique_ptr<engine::Request> request;
  };
  bool Advance(Wish& wish);
  void TakeDownload(const std::string& url);
  void Keep(const std::string& url);

  size_t slots_ = 1;
  std::deque<Wish> wishes_;
  std::deque<std::string> kept_;  ///< addresses, the oldest first
};

}  // namespace game
