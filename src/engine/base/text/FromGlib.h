#pragma once

#include <glib.h>

#include <memory>
#include <string>

namespace engine {

/// Returns a text that GLib has allocated, and frees it.
inline std::string FromGlib(char* text) {
  const std::unique_ptr<char, decltype(&g_free)> owned(text, g_free);
  return owned.get();
}

}  // namespace engine
