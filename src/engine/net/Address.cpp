#include "engine/net/Address.h"

#include <curl/curl.h>

#include <memory>

#include "engine/base/text/Text.h"

namespace engine {
namespace {

struct Parts {
  std::string scheme, host, port;
  friend bool operator==(const Parts&, const Parts&) = default;
};

// Splits an address into its parts. They are all empty if it is not valid.
Parts Read(const std::string& address) {
  const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
  if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK) return {};
  const auto part = [&](CURLUPart which) {
    char* text = nullptr;
    if (curl_url_get(url.get(), which, &text, CURLU_DEFAULT_PORT) != CURLUE_OK) return std::string();
    const std::unique_ptr<char, decltype(&curl_free)> owned(text, curl_free);
    return std::string(text);
  };
  return {part(CURLUPART_SCHEME), part(CURLUPART_HOST), part(CURLUPART_PORT)};
}

}  // namespace

std::string WithQuery(std::string address, const std::vector<std::pair<std::string, std::string>>& query) {
  char separator = address.find('?') == address.npos ? '?' : '&';
  for (const auto& [name, value] : query) {
    address += separator + PercentEncoded(name) + '=' + PercentEncoded(value);
    separator = '&';
  }
  return address;
}

std::string WithoutQuery(std::string address) {
  return address.substr(0, address.find_first_of("?#"));
}

bool IsAllowedAddress(const std::string& address) {
  const Parts parts = Read(address);
  const bool here = parts.host == "127.0.0.1" || parts.host == "localhost" || parts.host == "[::1]";
  return !parts.host.empty() && (parts.scheme == "https" || (parts.scheme == "http" && here));
}

bool SameHost(const std::string& one, const std::string& other) {
  return Read(one) == Read(other);
}

}  // namespace engine
