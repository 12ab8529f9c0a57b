/*
 * Turns tokens.json into two tables, one of text styles and one of colours, and answers lookups
 * from them. Load files the colours that belong to a material under joined names such as
 * "green.outline". Find copies a style and, where the style asks for it, puts in the outline
 * colour of the material, which it gets through FindColour, so its result depends on both tables.
 * Until Load has run, both tables are empty and no name is found.
 */
#include "engine/draw/TextStyles.h"

#include <map>

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Json.h"

namespace engine {
namespace {

// Stands in the file for a colour that depends on the material, which is not known until Find is
// called.
constexpr std::string_view kOutlineOfMaterial = "$outline";
// How blurred the shadow is under letters without an outline, in canvas units.
constexpr float kSoftness = 0.3f;

struct Style {
  TextStyle style;
  // Set if the colour was written as the placeholder, so that Find replaces it with the material's
  // outline colour.
  bool materialOutline = false, materialShadow = false;
};

// The placeholder reads as white. An outline keeps this white if the material has no outline
// colour.
Colour ReadColour(const Json& json) {
  const std::string& text = json.text();
  if (text == kOutlineOfMaterial) return kWhite;
  if (const auto colour = Colour::Parse(text)) return *colour;
  throw std::runtime_error('"' + text + "\" is not a colour");
}

// Rounds the weight down to one of three cuts: 850 gives "-ExtraBold", and anything below 800
// gives "-Bold".
std::string FontName(const Json& entry) {
  const int weight = entry.at("weight");
  return entry.at("font").get<std::string>() + (weight >= 900 ? "-Black" : weight >= 800 ? "-ExtraBold" : "-Bold");
}

Style ReadStyle(const Json& entry) {
  Style read;
  TextStyle& style = read.style;
  style.font = FontName(entry);
  style.size = entry.at("size");
  style.smallest = entry.at("fit");
  // Kept as a multiple of the size, so Find can change the size without touching it: a line of 25
  // at size 20 becomes 1.25.
  style.line = entry.at("line").get<float>() / style.size;
  style.colour = ReadColour(entry.at("colour"));
  const std::string align = entry.value("align", "left");
  style.across = align == "center" ? Across::Centre : align == "right" ? Across::Right : Across::Left;
  if (const auto outline = entry.find("outline"); outline != entry.end()) {
    read.materialOutline = outline->at(0) == kOutlineOfMaterial;
    style.outline = ReadColour(outline->at(0));
    style.outlineWidth = outline->at(1);
  }
  // Must come after the outline, as the outline's width decides whether the shadow is blurred.
  if (const auto shadow = entry.find("shadow"); shadow != entry.end()) {
    read.materialShadow = shadow->at(2) == kOutlineOfMaterial;
    style.shadow = ReadColour(shadow->at(2));
    style.shadowShift = {shadow->at(0), -shadow->at(1).get<float>()};
    style.shadowBlur = style.outlineWidth > 0 ? 0 : kSoftness;
  }
  return read;
}

}  // namespace

struct TextStyles::Tokens {
  std::map<std::string, Style, std::less<>> styles;
  std::map<std::string, Colour, std::less<>> colours;
};

TextStyles::TextStyles() : tokens_(std::make_unique<Tokens>()) {}
TextStyles::~TextStyles() = default;

void TextStyles::Load(const ContentFolder& content) {
  const std::filesystem::path file = content.Full("tokens.json");
  const auto text = content.Read("tokens.json");
  if (!text) throw std::runtime_error(file.string() + ": the text styles are missing");
  // Names the entry being read, so that the error thrown below tells which one is damaged.
  std::string place;
  try {
    const Json tokens = Json::parse(*text);
    for (const auto& [name, entry] : tokens.at("text").items()) {
      place = name + ": ";
      if (entry.is_object()) tokens_->styles[name] = ReadStyle(entry);
    }
    for (const auto& [name, entry] : tokens.at("colours").items()) {
      place = name + ": ";
      // The "materials" object lies among the colours. It is not a string, so it is skipped here
      // and read by the next loop.
      if (entry.is_string()) tokens_->colours[name] = ReadColour(entry);
    }
    for (const auto& [material, parts] : tokens.at("colours").at("materials").items()) {
      place = material + ": ";
      for (const auto& [part, entry] : parts.items()) tokens_->colours[material + "." + part] = ReadColour(entry);
    }
  } catch (const std::exception& error) {
    throw std::runtime_error(file.string() + ": " + place + error.what());
  }
}

TextStyle TextStyles::Find(std::string_view name, std::string_view material, float size) const {
  const auto found = tokens_->styles.find(name);
  if (found == tokens_->styles.end()) {
    Log::Error("There is no text style \"" + std::string(name) + '"');
    return {};
  }
  const Style& kept = found->second;
  TextStyle style = kept.style;
  const Colour outline = FindColour(std::string(material) + ".outline").value_or(style.outline);
  if (kept.materialOutline) style.outline = outline;
  if (kept.materialShadow) style.shadow = outline;
  if (size > 0) {
    const float k = size / style.size;
    style.size = size;
    // Keeps the lower limit from exceeding a requested size that is smaller than it.
    style.smallest = std::min(style.smallest, size);
    style.outlineWidth *= k;
    style.shadowShift.y *= k;
  }
  return style;
}

std::optional<Colour> TextStyles::FindColour(std::string_view name) const {
  const auto found = tokens_->colours.find(name);
  return found == tokens_->colours.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace engine
