#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Geometry.h"

namespace engine {

struct Bitmap;
class ContentFolder;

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
  /// What of it is not clear, from the upper left corner, y downwards.
  const Rect& Area() const;
  /// Colours that the game gives when it is painted, by name; see Paint::marks.
  const std::vector<std::string>& Marks() const { return marks_; }

 private:
  friend class Pictures;
  friend class Painter;
  std::string name_;
  Vec2 size_;
  Edges border_, inner_;
  std::vector<std::string> marks_;
  struct Source;
  std::shared_ptr<Source> source_;
};

/// All pictures that the content builder made. The same name always gives the same object.
class Pictures : public Singleton<Pictures> {
 public:
  /// Reads the index of the built content, also once more. Throws when it is missing or damaged.
  void Load(const ContentFolder& content);
  /// None for a name that does not exist.
  const Sprite* Find(std::string_view name);
  /// A picture made while the game runs, `size` units large; it takes the place of an earlier one of that name.
  const Sprite* Put(const std::string& name, Bitmap image, Vec2 size);

 private:
  friend class Singleton<Pictures>;
  Pictures();
  ~Pictures();
  struct Index;
  std::unique_ptr<Index> index_;
};

}  // namespace engine
