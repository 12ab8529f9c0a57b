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

/// A picture, which the game knows by its name. The renderer decides where its pixels are stored.
class Sprite {
 public:
  const std::string& Name() const { return name_; }
  /// Its natural size, in canvas units.
  Vec2 Size() const { return size_; }
  /// The borders that keep their size when the picture is stretched; all 0 if it has no nine slices.
  Edges Border() const { return border_; }
  /// How far content inside the picture should stay from its edges.
  Edges Inner() const { return inner_; }
  bool Sliced() const { return border_ != Edges{}; }
  /// The part that is not transparent, from the upper left corner, with y pointing down.
  const Rect& Area() const;
  /// The parts whose colours the game chooses when it draws the picture, by name; see Paint::marks.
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

/// All pictures that the content builder has made. A name always gives the same object.
class Pictures : public Singleton<Pictures> {
 public:
  /// Reads the index of the built content. May be called again to reload it. Throws if the index is missing or damaged.
  void Load(const ContentFolder& content);
  /// Returns nullptr if there is no picture of that name.
  const Sprite* Find(std::string_view name);
  /// Adds a picture that was made at run time and is `size` units large. It replaces an earlier one of that name.
  const Sprite* Put(const std::string& name, Bitmap image, Vec2 size);

 private:
  friend class Singleton<Pictures>;
  Pictures();
  ~Pictures();
  struct Index;
  std::unique_ptr<Index> index_;
};

}  // namespace engine
