/*
 * Finds a font face that has a given letter. Load reads fonts.json into entries, each with files
 * and the ranges of letters they serve, and Find picks an entry by name or by the nearest weight.
 * Font::For then searches the files of that entry, opening them when first needed, and turns to a
 * system font for an East Asian language if none has the letter. A Face pairs a FreeType face for
 * drawing with a HarfBuzz font for shaping.
 */
#include "engine/draw/text/Fonts.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include <hb-ft.h>

#include <array>
#include <stdexcept>

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Json.h"

namespace engine {
namespace {

// Words in the names of fonts that say how heavy they are.
struct WeightWord {
  std::string_view word;
  int weight;
};
// The first match counts, so "ExtraBold" must stand before "Bold", which it contains.
constexpr WeightWord kWeightWords[] = {{"Black", 900}, {"Heavy", 900}, {"ExtraBold", 800}, {"Bold", 700}};
constexpr int kUsualWeight = 800;

FT_Library Library() {
  // The faces are closed when the run ends. The library stays open for the next run.
  static const struct Opened {
    FT_Library library = nullptr;
    Opened() {
      if (FT_Init_FreeType(&library) != 0) throw std::runtime_error("Can't initialise FreeType");
    }
    ~Opened() { FT_Done_FreeType(library); }
  } opened;
  // If the start of FreeType throws, the static object is not complete and the next call tries
  // again.
  return opened.library;
}

// Finds the system's best font for a language such as "ja". Returns its file and its number in that file.
std::pair<std::string, int> FindInSystem(const std::string& language) {
  using Pattern = std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)>;
  const std::string name = "sans-serif:bold:lang=" + language;
  // Loading the configuration is slow, which is why EastAsian keeps the result for each language.
  const std::unique_ptr<FcConfig, decltype(&FcConfigDestroy)> system(FcInitLoadConfigAndFonts(), FcConfigDestroy);
  const Pattern wanted(FcNameParse(reinterpret_cast<const FcChar8*>(name.c_str())), FcPatternDestroy);
  FcConfigSubstitute(system.get(), wanted.get(), FcMatchPattern);
  FcDefaultSubstitute(wanted.get());
  FcResult result;
  const Pattern found(FcFontMatch(system.get(), wanted.get(), &result), FcPatternDestroy);
  FcLangSet* languages = nullptr;
  FcChar8* file = nullptr;
  int number = 0;
  // If no font has this language, fontconfig returns any other.
  const bool hasLanguage =
      found && FcPatternGetLangSet(found.get(), FC_LANG, 0, &languages) == FcResultMatch &&
      FcLangSetHasLang(languages, reinterpret_cast<const FcChar8*>(language.c_str())) != FcLangDifferentLang;
  // Returns the search text in place of a path. Opening it then fails in File::Open, and the
  // exception names what was searched for.
  if (!hasLanguage || FcPatternGetString(found.get(), FC_FILE, 0, &file) != FcResultMatch) return {name, 0};
  FcPatternGetInteger(found.get(), FC_INDEX, 0, &number);
  // The path belongs to `found`, so it is copied into a string before the pattern is destroyed.
  return {reinterpret_cast<const char*>(file), number};
}

int WeightOf(std::string_view name) {
  for (const auto& [word, weight] : kWeightWords) {
    if (name.find(word) != name.npos) return weight;
  }
  return kUsualWeight;
}

}  // namespace

Face::Face(const std::filesystem::path& file, int face) {
  if (FT_New_Face(Library(), file.c_str(), face, &drawing_) != 0)
    throw std::runtime_error(file.string() + ": the font is missing or damaged");
  hb_face_t* shapes = hb_ft_face_create_referenced(drawing_);
  shaping_ = hb_font_create(shapes);
  // The font holds its own reference to `shapes`, and `shapes` holds one to the FreeType face, so
  // this one can be given up.
  hb_face_destroy(shapes);
}

Face::~Face() {
  hb_font_destroy(shaping_);
  FT_Done_Face(drawing_);
}

bool Face::Has(char32_t letter) const {
  // Index 0 is the glyph for letters that the font lacks.
  return FT_Get_Char_Index(drawing_, letter) != 0;
}

float Face::UnitsPerEm() const {
  return drawing_->units_per_EM;
}

// Measured in parts of the font size: 1900 of 2000 units give 0.95.
float Face::Ascent() const {
  return drawing_->ascender / UnitsPerEm();
}

float Face::Descent() const {
  // FreeType counts down from the baseline with negative numbers, so -500 of 2000 units becomes
  // 0.25.
  return -drawing_->descender / UnitsPerEm();
}

const Face* Font::File::Open() {
  // A file that failed once is not tried again, so a search for many letters doesn't repeat the
  // error.
  if (!face && !broken) {
    broken = !TryOrLog("opening a font", [&] { face = std::make_unique<Face>(path, number); });
  }
  return face.get();
}

const Face* Font::For(char32_t letter) {
  for (File& file : files_) {
    // The ranges, which include both ends, are checked before the file is opened, so files that a
    // text doesn't need stay closed.
    const bool listed = std::ranges::any_of(
        file.ranges, [&](const auto& range) { return letter >= range.first && letter <= range.second; });
    if (!listed) continue;
    if (const Face* face = file.Open(); face && face->Has(letter)) return face;
  }
  // For a font without "@" in its name, `letters_` is empty and EastAsian uses the current
  // language.
  const Face* face = Fonts::Instance().EastAsian(letters_);
  return face && face->Has(letter) ? face : nullptr;
}

const Face* Font::First() {
  return files_.empty() ? nullptr : files_.front().Open();
}

void Fonts::Load(const ContentFolder& content) {
  const std::filesystem::path file = content.Full("fonts.json");
  const auto text = content.Read("fonts.json");
  if (!text) throw std::runtime_error(file.string() + ": the list of fonts is missing");
  try {
    // The old entries are moved rather than destroyed, so pointers that Find has returned outlive
    // the reload.
    std::ranges::move(std::exchange(fonts_, {}), std::back_inserter(former_));
    const Json entries = Json::parse(*text);
    for (const auto& [name, entry] : entries.items()) {
      auto font = std::make_unique<Entry>(Entry{name, entry.at("weight"), {}});
      for (const Json& part : entry.at("files")) {
        font->font.files_.push_back({content.Full(part.at("file").get<std::string>()), part.at("ranges")});
      }
      fonts_.push_back(std::move(font));
    }
  } catch (const std::exception& error) {
    throw std::runtime_error(file.string() + ": " + error.what());
  }
}

Font* Fonts::Find(std::string_view name) {
  const int weight = WeightOf(name);
  Entry* nearest = nullptr;
  for (const auto& entry : fonts_) {
    // Variants are in this list too, so a name with "@" gets a new entry only the first time.
    if (entry->name == name) return &entry->font;
    const auto distance = [&](const Entry& font) { return std::abs(font.weight - weight); };
    // An unknown name that contains "Bold" looks for 700. If two entries are equally near, the
    // earlier one stays.
    if (!nearest || distance(*entry) < distance(*nearest)) nearest = entry.get();
  }
  const size_t mark = name.find('@');
  // A variant needs at least one loaded font. This also ensures that the Find inside AddVariant
  // returns one, and as the name passed there has no "@", the calls end.
  if (nearest && mark != name.npos) return AddVariant(name, name.substr(mark + 1));
  return nearest ? &nearest->font : nullptr;
}

Font* Fonts::AddVariant(std::string_view name, std::string_view letters) {
  const std::string original(name.substr(0, name.find('@')));
  auto variant = std::make_unique<Entry>(Entry{std::string(name), WeightOf(original), {}});
  for (const Font::File& file : Find(original)->files_) {
    // The open face is not copied, so the variant opens the file for itself.
    variant->font.files_.push_back({file.path, file.ranges, file.number});
  }
  // The text after "@" is used as the language code for the system font, so "Name@ko" falls back
  // to a Korean one.
  variant->font.letters_ = letters;
  // The list holds pointers to entries, so this address stays valid when the list grows.
  return &fonts_.emplace_back(std::move(variant))->font;
}

void Fonts::SetLanguage(std::string_view code) {
  const bool isEastAsian = code.starts_with("ja") || code.starts_with("ko") || code.starts_with("zh");
  // Other languages fall back to "ja". The faces found so far are stored by language and need no
  // reset.
  eastAsianLanguage_ = isEastAsian ? code : "ja";
}

const Face* Fonts::EastAsian(const std::string& code) {
  const std::string& language = code.empty() ? eastAsianLanguage_ : code;
  const auto [known, isNew] = eastAsian_.try_emplace(language);
  Font::File& font = known->second;
  // The system is searched once for each language. A failed search is kept as well.
  if (isNew) std::tie(font.path, font.number) = FindInSystem(language);
  return font.Open();
}

}  // namespace engine
