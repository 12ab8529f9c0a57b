#pragma once

#include <functional>
#include <string>

#include "framework/outside/script/Recorder.h"

namespace framework {

/// Receives everything that the game records for analytics. It goes to the recorder and nowhere else.
class Analytics {
 public:
  enum class Sink { Usage, Sdk, Service };

  void Emit(Sink sink, const std::string& event, Fields fields = {});
  void Flush(Sink sink);

  // For the SDK only
  /// `provider` is called before each event. Its fields come before those of the event.
  void SetCommonFields(std::function<Fields()> provider) { commonFields_ = std::move(provider); }
  void SetUserFields(Fields fields);
  /// Fields that were set once keep their first value.
  void SetUserFieldsOnce(Fields fields);
  /// Emits the event only once for each device.
  void EmitOnce(const std::string& event, Fields fields = {});
  std::string DistinctId() const;

  // The maker's usage service
  /// Returns "" until a token has been saved or activated.
  std::string AuthToken() const;
  void SaveToken(const std::string& token);
  /// Requests a token for this player, which arrives in a later step.
  void ActivateToken();

 private:
  std::function<Fields()> commonFields_;
};

}  // namespace framework
