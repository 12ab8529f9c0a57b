#include "framework/resources/PackedResources.h"

#include <utility>

#include "engine/base/files/Files.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Worker.h"
#include "engine/base/text/Text.h"
#include "framework/resources/Bundle.h"

namespace framework {
namespace {

// The folder with the unpacked files of all bundles, next to the bundles that were downloaded.
constexpr auto kUnpacked = "unpacked";

// Returns "" if there is no such file.
std::string TextOf(const std::filesystem::path& file) {
  return file.empty() ? "" : engine::Folder(file.parent_path()).Read(file.filename().string()).value_or("");
}

template <class F, class... A>
void Notify(const F& answer, A&&... arguments) {
  if (answer) answer(std::forward<A>(arguments)...);
}

float SecondsSince(double start) {
  return static_cast<float>(engine::Clock::Instance().RealTime() - start);
}

}  // namespace

void PackedResources::InitResources(const std::string& relationFile, std::function<bool(const std::string&)> useShipped,
                                    std::function<void(bool)> done) {
  std::vector<std::filesystem::path> bundles;
  const bool known = engine::TryOrLog("the bundles of " + relationFile, [&] {
    for (const std::string& line : engine::Split(TextOf(relationFile), '\n')) {
      const std::string name(engine::Trim(line));
      if (name.empty()) continue;
      const engine::Folder folder(useShipped(name) ? readOnlyPath_ : readWritePath_);
      bundles.push_back(folder.Full(name + ".dat"));
    }
  });
  if (!known || bundles.empty()) return Later([known, done = std::move(done)] { done(known); });
  const engine::WritableFolder files(std::filesystem::path(readWritePath_) / kUnpacked);
  auto unpack = [files, bundles = std::move(bundles)] {
    UnpackBundles(bundles, files);
    return files;
  };
  engine::Worker::Instance().Run(std::move(unpack), [done = std::move(done)](const auto& whole) {
    if (whole) engine::Files::Instance().Content().SetOverlay(*whole);
    done(whole.has_value());
  });
}

HasAssetResult PackedResources::HasAsset(const std::string& name) const {
  if (!Assets::Instance().Find(name)) return HasAssetResult::NotExist;
  return name.ends_with(".bytes") ? HasAssetResult::Binary : HasAssetResult::Asset;
}

void PackedResources::LoadAsset(const std::string& name, int, LoadAssetCallbacks callbacks, engine::Value userData) {
  const double start = engine::Clock::Instance().RealTime();
  Later([=, callbacks = std::move(callbacks), userData = std::move(userData)] {
    if (const AssetRef asset = Assets::Instance().Find(name)) {
      Notify(callbacks.success, name, asset, SecondsSince(start), userData);
    } else {
      Notify(callbacks.failure, name, LoadResourceStatus::NotExist, "There is no asset '" + name + "'.", userData);
    }
  });
}

void PackedResources::LoadBinary(const std::string& name, const LoadBinaryCallbacks& callbacks,
                                 const engine::Value& userData) {
  if (const AssetRef asset = Assets::Instance().Find(name)) {
    Notify(callbacks.success, name, asset->Bytes(), 0.0f, userData);
  } else {
    Notify(callbacks.failure, name, LoadResourceStatus::NotExist, "There is no asset '" + name + "'.", userData);
  }
}

void PackedResources::LoadScene(const std::string& name, int, LoadSceneCallbacks callbacks, engine::Value userData) {
  AwaitScene(std::make_shared<SceneLoading>(name), name, std::move(callbacks), std::move(userData));
}

void PackedResources::AwaitScene(std::shared_ptr<SceneLoading> loading, const std::string& name,
                                 LoadSceneCallbacks callbacks, engine::Value userData) {
  const double start = engine::Clock::Instance().RealTime();
  Later([=, this] {
    bool done = false;
    if (!engine::TryOrLog("loading " + name, [&] { done = loading->Done(); })) {
      Notify(callbacks.failure, name, LoadResourceStatus::AssetError, "Can not load this scene from asset database.",
             userData);
    } else if (done) {
      Notify(callbacks.success, name, SecondsSince(start), userData);
    } else {
      Notify(callbacks.update, name, loading->Progress(), userData);
      AwaitScene(loading, name, callbacks, userData);
    }
  });
}

void PackedResources::UnloadScene(const std::string& name, const UnloadSceneCallbacks& callbacks,
                                  const engine::Value& userData) {
  Notify(UnloadSceneNow(name) ? callbacks.success : callbacks.failure, name, userData);
}

void PackedResources::Update() {
  for (const auto& action : std::exchange(later_, {})) engine::TryOrLog("the answer of a resource", action);
}

}  // namespace framework
