#include "engine/base/files/Digest.h"

#include "engine/base/text/FromGlib.h"

namespace engine {
namespace {

std::string Digest(GChecksumType kind, std::string_view bytes) {
  return FromGlib(g_compute_checksum_for_data(kind, reinterpret_cast<const guchar*>(bytes.data()), bytes.size()));
}

}  // namespace

std::string Md5(std::string_view bytes) {
  return Digest(G_CHECKSUM_MD5, bytes);
}

std::string Sha1(std::string_view bytes) {
  return Digest(G_CHECKSUM_SHA1, bytes);
}

}  // namespace engine
