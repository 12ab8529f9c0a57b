#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/anim/particles/Particles.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/merge/screens/pools/MergeObjectPool.h"

namespace game {

/// The short effects of a board, with a pool for each look from content/particles.json.
class MergeParticleManager : public engine::Component {
 public:
  MergeObjectPool& PoolOf(std::string_view look);
  /// Plays an effect at a world position. It becomes a child of `parent`, or else of this object.
  engine::Particles& ShowParticle(MergeObjectPool& pool, engine::Vec2 position, engine::SceneObject* parent = nullptr);
  /// The same, but with pieces of this bubble.
  void ShowBubblePrickEffect(const MergeItemStatusModel& bubble, MergeObjectPool& pool, engine::Vec2 position,
                             engine::SceneObject* parent = nullptr);

 private:
  std::map<std::string, engine::Ref<MergeObjectPool>, std::less<>> pools_;
};

}  // namespace game
