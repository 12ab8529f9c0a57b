#pragma once

#include <filesystem>
#include <map>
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
  /// Throws if the file is missing or damaged. `face` chooses one from a file that contains several.
  explicit Face(const std::filesystem::path& file, int face = 0);
  ~Face();

  bool Has(char32_t letter) const;
  FT_FaceRec_* ForDrawing() const { return drawing_; }
  /// Its lengths are in units of the font, of which UnitsPerEm() make up the size of the letters.
  hb_font_t* ForShaping() const { return shaping_; }
  float UnitsPerEm() const;
  /// The height above and the depth below the baseline, for letters of size 1.
  float Ascent() const;
  float Descent() const;

 private:
  FT_FaceRec_* drawing_ = nullptr;
  hb_font_t* shaping_ = nullptr;
};

/// A font by its name. It consists of one file for each script, with a common one for East Asian letters as the last
/// resort. A file is opened when its first letter is needed.
class Font {
 public:
  /// Returns nullptr if no file has the letter.
  const Face* For(char32_t letter);
  /// The face that decides the height of the lines.
  const Face* First();

 private:
  friend class Fonts;
  struct File {
    std::filesystem::path path;
    std::vector<std::pair<char32_t, char32_t>> ranges;
    int number = 0;  ///< of the face, if the file contains several
    std::unique_ptr<Face> face;
    bool broken = false;

    const Face* Open();
  };
  std::vector<File> files_;
  std::string letters_;  ///< the language whose East Asian letters it has; empty: that of the player
};

class Fonts : public Singleton<Fonts> {
 public:
  /// Reads fonts.json of the built content. May be called again to reload it. Throws if it is missing or damaged.
  void Load(const ContentFolder& content);
  /// Finds a font such as "Nunito-Black", or "Nunito-Black@ko" for Korean letters whatever the player's language. For
  /// an unknown name, returns the one with the nearest weight. Returns nullptr if there are no fonts at all.
  Font* Find(std::string_view name);

  /// Chooses between the Japanese, Korean and Chinese forms of letters: "ja", "ko", "zh-TW" ...
  void SetLanguage(std::string_view code);
  /// Returns the letters of that language, or of the player's.
  const Face* EastAsian(const std::string& code = "");

 private:
  friend class Singleton<Fonts>;
  struct Entry {
    std::string name;
    int weight;
    Font font;
  };
  Font* AddVariant(std::string_view name, std::string_view letters);

  std::vector<std::unique_ptr<Entry>> fonts_;
  std::vector<std::unique_ptr<Entry>> former_;   ///< fonts from before a reload, which existing texts still use
  std::map<std::string, Font::File> eastAsian_;  ///< by language
  std::string eastAsianLanguage_ = "ja";
};

}  // namespace engine
