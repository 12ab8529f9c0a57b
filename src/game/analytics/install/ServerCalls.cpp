#include "game/analytics/install/ServerCalls.h"

namespace game {

const engine::Json* DataOf(const engine::Json& envelope) {
  if (!envelope.is_object() || envelope.value("error_code", 0) != 0) return nullptr;
  const auto data = envelope.find("data");
  return data != envelope.end() && data->is_object() ? &*data : nullptr;
}

std::string TextOf(const engine::Json& data, const char* name) {
  const auto found = data.find(name);
  return found != data.end() && found->is_string() ? found->get<std::string>() : "";
}

}  // namespace game
