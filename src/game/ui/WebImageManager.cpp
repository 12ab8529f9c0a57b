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

constexpr auto kList = "WebImageManagerUrls";
constexpr size_t kMaxPictures = 200;
constexpr int64_t kMaxBytes = 4 << 20;

std::string NameOf(const std::string& url) {
  return "ImageCache/" + engine::Sha1(url);
}
std::string UnfinishedNameOf(const std::string& url) {
  return NameOf(url) + ".part";
}

// Throws if the file is not a picture.
void Show(const std::string& url, const std::string& file) {
  engine::Bitmap picture = engine::LoadForeignPicture(engine::Files::Instance().Saved().Full(file));
  const engine::Vec2 size{static_cast<float>(picture.w), static_cast<float>(picture.h)};
  engine::Pictures::Instance().Put(NameOf(url), std::move(picture), size);
}

}  // namespace

// Older versions separated the list with commas, which addresses may contain.
WebImageManager::WebImageManager() {
  std::string problem;
  const auto list = engine::ParseJson(engine::Preferences::Instance().GetString(kList), problem);
  if (list && list->is_array()) {
    for (const engine::Json& url : *list) {
      if (url.is_string()) kept_.push_back(url);
    }
  } else {
    for (std::string& url : UserPrefs::GetCollectionAsList(kList)) kept_.push_back(std::move(url));
  }
}

WebImageManager::~WebImageManager() = default;

void WebImageManager::Load(const std::string& url, Done done) {
  const auto same = std::find_if(wishes_.begin(), wishes_.end(), [&](const Wish& wish) { return wish.url == url; });
  Wish& wish = same == wishes_.end() ? wishes_.emplace_back(Wish{url, {}, nullptr}) : *same;
  wish.waiting.push_back(std::move(done));
}

void WebImageManager::Update() {
  for (size_t i = 0; i < std::min(slots_, wishes_.size());) {
    bool over = true;
    engine::TryOrLog(wishes_[i].url, [&] { over = Advance(wishes_[i]); });
    if (!over) {
      ++i;
      continue;
    }
    const Wish wish = std::move(wishes_[i]);
    wishes_.erase(wishes_.begin() + static_cast<ptrdiff_t>(i));
    const engine::Sprite* picture = engine::Pictures::Instance().Find(NameOf(wish.url));
    for (const Done& done : wish.waiting) engine::TryOrLog("a picture from the web", [&] { done(picture); });
  }
}

// Returns true once the picture is loaded, or has failed.
bool WebImageManager::Advance(Wish& wish) {
  const engine::WritableFolder& saved = engine::Files::Instance().Saved();
  if (!wish.request) {
    if (engine::Pictures::Instance().Find(NameOf(wish.url))) return true;
    if (saved.Has(NameOf(wish.url)) && engine::TryOrLog(wish.url, [&] { Show(wish.url, NameOf(wish.url)); }))
      return true;
    wish.request = std::make_unique<engine::Request>(
        engine::RequestParams{.address = wish.url, .file = saved.Full(UnfinishedNameOf(wish.url))});
  }
  if (wish.request->BytesSoFar() > kMaxBytes) {
    engine::Log::Error(wish.url + " is too large for a picture");
    return true;
  }
  if (!wish.request->Done()) return false;
  if (wish.request->Succeeded()) {
    TakeDownload(wish.url);
  } else {
    engine::Log::Warning(wish.url + ": " + wish.request->Error());
  }
  return true;
}

// Deletes the file if it is not a picture.
void WebImageManager::TakeDownload(const std::string& url) {
  const engine::WritableFolder& saved = engine::Files::Instance().Saved();
  const std::string unfinished = UnfinishedNameOf(url);
  if (!engine::TryOrLog(url, [&] { Show(url, unfinished); })) {
    saved.Remove(unfinished);
    return;
  }
  std::filesystem::rename(saved.Full(unfinished), saved.Full(NameOf(url)));
  Keep(url);
}

void WebImageManager::Keep(const std::string& url) {
  std::erase(kept_, url);
  kept_.push_back(url);
  for (; kept_.size() > kMaxPictures; kept_.pop_front()) {
    engine::Files::Instance().Saved().Remove(NameOf(kept_.front()));
  }
}

void WebImageManager::SaveCachedImages() const {
  engine::Preferences::Instance().SetString(kList,
                                            engine::ToJson(std::vector<std::string>(kept_.begin(), kept_.end())));
}

}  // namespace game
