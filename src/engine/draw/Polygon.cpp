#include "engine/draw/Polygon.h"

namespace engine {

Vertex Mix(const Vertex& from, const Vertex& to, float part) {
  return {Mix(from.position, to.position, part), Mix(from.uv, to.uv, part), Mix(from.light, to.light, part)};
}

}  // namespace engine
