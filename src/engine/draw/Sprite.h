#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Geometry.h"
#include "engine/base/PerRun.h"

namespace engine {

/// A picture as the game names it. Where its pixels lie is the renderer's affair.
class Sprite {
 public:
  const std::string& Name() const { return name_; }
  /// Its own size in canvas units.
  Vec2 Size() const { return size_; }
  /// What keeps its size when the picture is stretched; all 0 without nine slices.
  Edges Border() const { return border_; }
  /// Room for content inside, from the edges.
  Edges Inner() const { return inner_; }
  bool Sliced() const { return border_ != Edges{}; }

 private:
  friend class Pictures;
  friend class Painter;
  friend class Textures;
  std::string name_;
  Vec2 size_;
  Edges border_, inner_;
  struct Source;
  std::shared_ptr<Source> source_;
};

/// All pictures that the content builder made. The same name always gives the same object.
class Pictures : public Singleton<Pictures> {
 public:
  /// None for a name that does not exist.
  const Sprite* Find(std::string_view name);

 private:
  friend class Singleton<Pictures>;
  Pictures();
  ~Pictures();
  struct Index;
  std::unique_ptr<Index> index_;
};

}  // namespace engine
