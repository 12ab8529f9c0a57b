#pragma once

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"

struct FT_FaceRec_;
struct hb_font_t;

namespace engine {

class ContentFolder;

/// One open font file.
class Face {
 public:
  /// Throws when the file is missing or damaged. A collection holds several faces.
  explicit Face(const std::filesystem::path& file, int face = 0);
  ~Face();

  bool Has(char32_t letter) const;
  FT_FaceRec_* ForDrawing() const { return drawing_; }
  /// In units of the font, of which UnitsPerEm make the size of the letters.
  hb_font_t* ForShaping() const { return shaping_; }
  float UnitsPerEm() const;
  /// Above and below the base line, for a size of 1.
  float Ascent() const;
  float Descent() const;

 private:
  FT_FaceRec_* drawing_ = nullptr;
  hb_font_t* shaping_ = nullptr;
};

/// A font by its name: files cut by script, behind them one for the letters of East Asia. A file is opened when its
/// first letter comes.
class Font {
 public:
  /// None when no file has the letter.
  const Face* For(char32_t letter);
  /// Gives the lines their height.
  const Face* First();

 private:
  friend class Fonts;
  struct File {
    std::filesystem::path path;
    std::vector<std::pair<char32_t, char32_t>> ranges;
    std::unique_ptr<Face> face;
    bool broken = false;

    const Face* Open(int face = 0);
  };
  std::vector<File> files_;
};

class Fonts : public Singleton<Fonts> {
 public:
  /// Reads fonts.json of the built content, also once more. Throws when it is missing or damaged.
  void Load(const ContentFolder& content);
  /// "Nunito-Black", or any other name: then the nearest. None without any font.
  Font* Find(std::string_view name);

  /// Decides between the Japanese, Korean and Chinese forms of a letter: "ja", "ko", "zh-TW" ...
  void SetLanguage(std::string_view code);
  const Face* EastAsian();

 private:
  friend class Singleton<Fonts>;
  struct Entry {
    std::string name;
    int weight;
    Font font;
  };
  std::vector<std::unique_ptr<Entry>> fonts_;
  std::vector<std::unique_ptr<Entry>> former_;  ///< texts that stand already still have their letters
  std::vector<Font::File> eastAsian_;           ///< by the number of the face in the collection
  size_t language_ = 0;
};

}  // namespace engine
