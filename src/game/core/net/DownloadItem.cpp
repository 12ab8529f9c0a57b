#include "game/core/net/DownloadItem.h"

#include <system_error>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/net/Address.h"

namespace game {

DownloadItem::DownloadItem(std::string url, const std::filesystem::path& folder)
    : srcUrl_(std::move(url)),
      saveFilePath_(folder / std::filesystem::path(engine::WithoutQuery(srcUrl_)).filename()) {}

void DownloadItem::StartDownload(StringCallBack) {
  if (srcUrl_.empty()) return;
  std::error_code error;  // the request reports a folder that isn't there
  std::filesystem::create_directories(saveFilePath_.parent_path(), error);
}

void WebRequestDownloadItem::StartDownload(StringCallBack callback) {
  DownloadItem::StartDownload(callback);
  isStartDownload_ = true;
  request_ = std::make_unique<engine::Request>(engine::RequestParams{.address = srcUrl_, .file = saveFilePath_});
  request_->OnDone([this, callback = std::move(callback)] {
    isStartDownload_ = false;
    if (!request_->Succeeded()) engine::Log::Error("Download Error:" + request_->Error());
    if (callback) callback(saveFilePath_.string());
  });
}

}  // namespace game
