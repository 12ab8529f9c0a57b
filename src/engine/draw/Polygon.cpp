#include "engine/draw/Polygon.h"

namespace engine {

Vertex Mix(const Vertex& from, const Vertex& to, float part) {
  return {Mix(from.at, to.at, part), Mix(from.in, to.in, part), Mix(from.light, to.light, part)};
}

}  // namespace engine
