/*
 * Serves asset requests from the framework's Assets, at a limited rate. LoadAsset checks a request
 * and puts it into waiting_; Update, run once per frame, picks those whose delay is over and has
 * Answer call their callbacks. LoadAssetSync and LoadBinary bypass that queue and finish before
 * they return. Scenes are left to scenes_, which moves on with the same Update.
 */
#include "game/core/assets/LocalResourceComponent.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Format.h"
#include "framework/flow/BaseComponent.h"
#include "game/core/GameEntry.h"

namespace game {
namespace {

using engine::Log;
using framework::LoadResourceStatus;

// Returns what is wrong with a name, or "" if it is valid.
std::string Complaint(const std::string& name, const char* kind) {
  if (name.empty()) return engine::Format("{0} name is invalid.", kind);
  return name.starts_with("Assets/") ? "" : engine::Format("{0} name '{1}' is invalid.", kind, name);
}

template <class Callbacks>
bool HasCallbacks(const Callbacks& callbacks, const char* operation) {
  // Without callbacks there is nobody to pass the failure to, so it goes to the log and the
  // request is dropped.
  if (!callbacks) Log::Error(engine::Format("{0} callbacks is invalid.", operation));
  return bool(callbacks);
}

// Passes a complaint to the failure callback. Returns true if there was one and the request must be dropped.
template <class Callbacks>
bool Refuse(const std::string& name, const std::string& complaint, const Callbacks& callbacks,
            const engine::Value& userData) {
  // The failure callback is optional. The result depends on the complaint alone, so an invalid
  // request is dropped even if nobody hears of it.
  if (!complaint.empty() && callbacks.failure) {
    callbacks.failure(name, LoadResourceStatus::NotExist, complaint, userData);
  }
  return !complaint.empty();
}

void SetPath(std::string& to, const std::string& path, const char* complaint) {
  // An empty path leaves the earlier one in place.
  if (path.empty()) return Log::Error(complaint);
  to = path;
}

}  // namespace

void LocalResourceComponent::OnCreated() {
  // In any other mode the component is not handed to the base component as its helper.
  if (GameEntry::Base().LoadMode() == framework::ResourceLoadMode::Resource) {
    GameEntry::Base().SetLocalResourceHelper(this);
  }
}

void LocalResourceComponent::SetReadOnlyPath(const std::string& path) {
  SetPath(readOnlyPath_, path, "Readonly path is invalid.");
}

void LocalResourceComponent::SetReadWritePath(const std::string& path) {
  SetPath(readWritePath_, path, "Read-write path is invalid.");
}

framework::HasAssetResult LocalResourceComponent::HasAsset(const std::string& name) const {
  if (name.empty()) return framework::HasAssetResult::NotExist;
  // Judges by the name alone and doesn't look for the asset, so loading it can still fail
  // afterwards.
  return name.ends_with(".bytes") ? framework::HasAssetResult::Binary : framework::HasAssetResult::Asset;
}

void LocalResourceComponent::LoadAsset(const std::string& name, int, framework::LoadAssetCallbacks callbacks,
                                       engine::Value userData) {
  if (!HasCallbacks(callbacks, "Load asset")) return;
  if (Refuse(name, Complaint(name, "Asset"), callbacks, userData)) return;
  float delay = MinLoadAssetRandomDelaySeconds;
  // With limits of 0.5 and 2 seconds and a random 0.4, the delay is 0.5 + 1.5 * 0.4 = 1.1 seconds.
  // If the maximum is not above the minimum, the minimum is used as it stands.
  if (MaxLoadAssetRandomDelaySeconds > delay) {
    delay += (MaxLoadAssetRandomDelaySeconds - delay) * static_cast<float>(engine::Random::Instance().GetDouble());
  }
  waiting_.push_back({name, engine::Clock::Instance().RealTime(), delay, std::move(callbacks), std::move(userData)});
}

framework::AssetRef LocalResourceComponent::LoadAssetSync(const std::string& name) {
  framework::AssetRef asset = Find(name);
  if (!asset) Log::Error("LoadAssetSync fail, finally asset is null: " + name);
  return asset;
}

void LocalResourceComponent::LoadBinary(const std::string& name, const framework::LoadBinaryCallbacks& callbacks,
                                        const engine::Value& userData) {
  if (!HasCallbacks(callbacks, "Load binary")) return;
  if (Refuse(name, Complaint(name, "Binary asset"), callbacks, userData)) return;
  try {
    const framework::AssetRef asset = Find(name);
    // Thrown so that a missing asset takes the same way to the failure callback as an error while
    // reading. An exception from the success callback ends up there too.
    if (!asset) throw framework::Error("There is no asset '" + name + "'.");
    if (callbacks.success) callbacks.success(name, asset->Bytes(), 0, userData);
  } catch (const std::exception& thrown) {
    if (callbacks.failure) callbacks.failure(name, LoadResourceStatus::AssetError, thrown.what(), userData);
  }
}

void LocalResourceComponent::LoadScene(const std::string& name, int priority, framework::LoadSceneCallbacks callbacks,
                                       engine::Value userData) {
  if (!HasCallbacks(callbacks, "Load scene")) return;
  // A scene's name is checked only for being empty; unlike for assets, no "Assets/" is required
  // here.
  if (Refuse(name, name.empty() ? "Scene asset name is invalid." : "", callbacks, userData)) return;
  scenes_.LoadScene(name, priority, std::move(callbacks), std::move(userData));
}

void LocalResourceComponent::UnloadScene(const std::string& name, const framework::UnloadSceneCallbacks& callbacks,
                                         const engine::Value& userData) {
  if (name.empty()) return Log::Error("Scene asset name is invalid.");
  if (HasCallbacks(callbacks, "Unload scene")) scenes_.UnloadScene(name, callbacks, userData);
}

framework::AssetRef LocalResourceComponent::Find(const std::string& name) const {
  // The setting is read on each call, so a change applies to requests that are already waiting.
  return EnableCachedAssets ? framework::Assets::Instance().Find(name) : framework::Assets::Load(name);
}

void LocalResourceComponent::Answer(const Request& request, float seconds) const {
  const auto& [name, requestedAt, delay, callbacks, userData] = request;
  if (const framework::AssetRef asset = Find(name)) {
    if (callbacks.success) callbacks.success(name, asset, seconds, userData);
  } else if (callbacks.failure) {
    callbacks.failure(name, LoadResourceStatus::AssetError, "Can not load this asset from asset database.", userData);
  }
}

void LocalResourceComponent::Update() {
  // Counts answers, whether the asset was found or not. With a limit of 1, two requests that are
  // due at once take two frames.
  int loaded = 0;
  // Callbacks may add requests at the end
  for (size_t i = 0; i < waiting_.size() && loaded < LoadAssetCountPerFrame;) {
    // This has to be a copy, because the entry is erased below before its callbacks are called.
    const Request request = waiting_[i];
    const auto elapsed = static_cast<float>(engine::Clock::Instance().RealTime() - request.requestedAt);
    if (request.delay > elapsed) {
      // After 0.5 of 2 seconds this reports 0.25. It stays below 1, as this branch needs a delay
      // above the elapsed time.
      if (request.callbacks.update) request.callbacks.update(request.name, elapsed / request.delay, request.userData);
      // Moves on only past a request that still waits, so a due one behind it can be answered
      // first. After an erase, i already stands at the next request.
      ++i;
    } else {
      // Removed before it is answered, so a callback that throws can't cause it to be answered
      // again in the next frame.
      waiting_.erase(waiting_.begin() + static_cast<std::ptrdiff_t>(i));
      ++loaded;
      // An exception from a callback is logged with the name of the asset, and the remaining
      // requests and scenes still get their turn.
      engine::TryOrLog("loading " + request.name, [&] { Answer(request, elapsed); });
    }
  }
  scenes_.Update();
}

}  // namespace game
