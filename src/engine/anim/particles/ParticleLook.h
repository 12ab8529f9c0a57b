#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/run/Random.h"
#include "engine/base/values/Fields.h"

namespace engine {

/// How particles appear and fly. Two numbers are a range, except for `area`, which is a size. `sizes` and `alphas` are
/// a particle's values at even intervals of its life. Degrees run counterclockwise from the right. `tinted`: the
/// pictures only give the shape, which is filled with one of the colours.
struct ParticleLook {
  using Floats = std::vector<float>;

  FIELDS((std::vector<std::string>, pictures), (std::vector<std::string>, colours),                     //
         (int, atOnce), (float, perSecond), (float, seconds), (bool, forever),                          //
         (Floats, life, 0.5f, 1), (Floats, size, 1, 1), (Floats, sizes, 1), (Floats, alphas, 1, 1, 0),  //
         (Floats, area, 0, 0), (Floats, direction, 0, 360), (Floats, speed, 0, 0), (float, drag), (float, fall),
         (float, sway), (Floats, turn, 0, 0), (Floats, spin, 0, 0),  //
         (bool, glows), (bool, tinted), (bool, staysBehind))
};

/// All looks that particles.json describes, by name. A name may stand for another look.
class ParticleLooks : public Singleton<ParticleLooks> {
 public:
  /// Returns nullptr and logs an error if there is no such look.
  const ParticleLook* Find(std::string_view name) const;

  /// Random numbers for particles alone, so that sparks never change what the game draws next.
  Random chance{1};

 private:
  friend class Singleton<ParticleLooks>;
  ParticleLooks();

  std::map<std::string, ParticleLook, std::less<>> looks_;
  std::map<std::string, std::string, std::less<>> names_;
};

}  // namespace engine
