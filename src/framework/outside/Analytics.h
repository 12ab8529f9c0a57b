#pragma once

#include <functional>
#include <string>

#include "framework/outside/script/Recorder.h"

namespace framework {

/// Where the game's records go: the recorder, and nowhere else.
class Analytics {
 public:
  enum class Sink { Usage, Sdk, Service };

  void Emit(Sink sink, const std::string& event, Fields fields = {});
  void Flush(Sink sink);

  // Only the SDK knows users
  /// Asked before each event; its fields stand before those of the event.
  void SetCommonFields(std::function<Fields()> provider) { commonFields_ = std::move(provider); }
  void SetUserFields(Fields fields);
  /// Fields that were set once keep their first value.
  void SetUserFieldsOnce(Fields fields);
  /// Counts once for each device.
  void EmitFirst(const std::string& event, Fields fields = {});
  std::string DistinctId() const;

  // The maker's usage service
  /// "" until one is saved or activated.
  std::string AuthToken() const;
  void SaveAuthToken(const std::string& token);
  /// Asks for one of this player's own, which is there with the next step.
  void ActivateAuthToken();

 private:
  std::function<Fields()> commonFields_;
};

}  // namespace framework
