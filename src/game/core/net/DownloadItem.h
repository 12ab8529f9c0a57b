#pragma once

// Nothing in the game uses this yet.

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>

#include "engine/net/Request.h"

namespace game {

/// The download of one address into a folder. The file gets the name that it has in the address.
class DownloadItem {
 public:
  /// Called with the path of the file, also if the download failed.
  using StringCallBack = std::function<void(const std::string&)>;

  DownloadItem(std::string url, const std::filesystem::path& folder);
  virtual ~DownloadItem() = default;

  bool isStartDownload() const { return isStartDownload_; }
  /// Creates the folder.
  virtual void StartDownload(StringCallBack callback);
  /// From 0 to 1.
  virtual float GetProcess() const = 0;
  virtual int64_t GetCurrentLength() const = 0;
  virtual int64_t GetLength() const = 0;
  virtual void Destroy() = 0;

 protected:
  std::string srcUrl_;
  std::filesystem::path saveFilePath_;
  bool isStartDownload_ = false;
};

class WebRequestDownloadItem : public DownloadItem {
 public:
  using DownloadItem::DownloadItem;

  void StartDownload(StringCallBack callback) override;
  float GetProcess() const override { return request_ ? request_->Progress() : 0; }
  int64_t GetCurrentLength() const override { return request_ ? request_->BytesSoFar() : 0; }
  int64_t GetLength() const override { return 0; }
  void Destroy() override {
    request_ = nullptr;
    isStartDownload_ = false;
  }

 private:
  std::unique_ptr<engine::Request> request_;
};

}  // namespace game
