#include "game/ui/WebImageManager.h"

#include <algorithm>
#include <filesystem>
#include <utility>

#include "engine/base/files/Digest.h"
#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Json.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/pixels/Bitmap.h"
#include "engine/net/Request.h"
#include "engine/store/Preferences.h"
#include "game/core/utils/UserPrefs.h"

namespace game {
namespace {

constexpr auto kCachedUrls = "WebImageManagerUrls";
constexpr size_t kMaxPictures = 200;
constexpr int64_t kMaxBytes = 4 << 20;

std::string FileOf(const std::string& url) {
  return "ImageCache/" + engine::Sha1(url);
}
std::string UnfinishedFileOf(const std::string& url) {
  return FileOf(url) + ".part";
}

// Throws if the file is not a picture.
void Show(const std::string& url, const std::string& file) {
  engine::Bitmap picture = engine::LoadForeignPicture(engine::Files::Instance().Saved().Full(file));
  const engine::Vec2 size{static_cast<float>(picture.w), static_cast<float>(picture.h)};
  engine::Pictures::Instance().Put(FileOf(url), std::move(picture), size);
}

}  // namespace

// Older versions separated the list with commas, which addresses may contain.
WebImageManager::WebImageManager() {
  std::string problem;
  const auto list = engine::ParseJson(engine::Preferences::Instance().GetString(kCachedUrls), problem);
  if (list && list->is_array()) {
    for (const engine::Json& url : *list) {
      if (url.is_string()) cachedUrls_.push_back(url);
    }
  } else {
    for (std::string& url : UserPrefs::GetCollectionAsList(kCachedUrls)) cachedUrls_.push_back(std::move(url));
  }
}

WebImageManager::~WebImageManager() = default;

void WebImageManager::Load(const std::string& url, Done done) {
  const auto same =
      std::find_if(downloads_.begin(), downloads_.end(), [&](const Download& download) { return download.url == url; });
  Download& download = same == downloads_.end() ? downloads_.emplace_back(Download{url, {}, nullptr}) : *same;
  download.callbacks.push_back(std::move(done));
}

void WebImageManager::Update() {
  for (size_t i = 0; i < std::min(slots_, downloads_.size());) {
    bool over = true;
    engine::TryOrLog(downloads_[i].url, [&] { over = Advance(downloads_[i]); });
    if (!over) {
      ++i;
      continue;
    }
    const Download download = std::move(downloads_[i]);
    downloads_.erase(downloads_.begin() + static_cast<ptrdiff_t>(i));
    const engine::Sprite* picture = engine::Pictures::Instance().Find(FileOf(download.url));
    for (const Done& done : download.callbacks) engine::TryOrLog("a picture from the web", [&] { done(picture); });
  }
}

// Returns true once the picture is loaded, or has failed.
bool WebImageManager::Advance(Download& download) {
  const engine::WritableFolder& saved = engine::Files::Instance().Saved();
  if (!download.request) {
    if (engine::Pictures::Instance().Find(FileOf(download.url))) return true;
    if (saved.Has(FileOf(download.url)) &&
        engine::TryOrLog(download.url, [&] { Show(download.url, FileOf(download.url)); }))
      return true;
    download.request = std::make_unique<engine::Request>(
        engine::RequestParams{.address = download.url, .file = saved.Full(UnfinishedFileOf(download.url))});
  }
  if (download.request->BytesSoFar() > kMaxBytes) {
    engine::Log::Error(download.url + " is too large for a picture");
    return true;
  }
  if (!download.request->Done()) return false;
  if (download.request->Succeeded()) {
    StoreDownload(download.url);
  } else {
    engine::Log::Warning(download.url + ": " + download.request->Error());
  }
  return true;
}

// Deletes the file if it is not a picture.
void WebImageManager::StoreDownload(const std::string& url) {
  const engine::WritableFolder& saved = engine::Files::Instance().Saved();
  const std::string unfinished = UnfinishedFileOf(url);
  if (!engine::TryOrLog(url, [&] { Show(url, unfinished); })) {
    saved.Remove(unfinished);
    return;
  }
  std::filesystem::rename(saved.Full(unfinished), saved.Full(FileOf(url)));
  AddToCache(url);
}

void WebImageManager::AddToCache(const std::string& url) {
  std::erase(cachedUrls_, url);
  cachedUrls_.push_back(url);
  for (; cachedUrls_.size() > kMaxPictures; cachedUrls_.pop_front()) {
    engine::Files::Instance().Saved().Remove(FileOf(cachedUrls_.front()));
  }
}

void WebImageManager::SaveCachedImages() const {
  engine::Preferences::Instance().SetString(
      kCachedUrls, engine::ToJson(std::vector<std::string>(cachedUrls_.begin(), cachedUrls_.end())));
}

}  // namespace game
