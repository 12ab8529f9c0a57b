#include "game/core/utils/StringUtils.h"

#include <algorithm>

#include "engine/base/text/Text.h"

namespace game::StringUtils {

std::vector<std::string> CommaDelimitedListToStringList(std::string_view text) {
  const size_t quoted = std::min(text.find('"'), text.size());
  std::vector<std::string> parts = engine::Split(text.substr(0, quoted), ',');
  parts.back() += text.substr(quoted);
  return parts;
}

}  // namespace game::StringUtils
