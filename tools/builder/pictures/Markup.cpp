#include "builder/pictures/Markup.h"

#include <expat.h>

#include <algorithm>
#include <memory>
#include <set>

namespace builder {

namespace {

std::string_view TextBetween(const char* from, const char* to) {
  return {from, static_cast<size_t>(to - from)};
}

bool IsIdLetter(char c) {
  return std::isalnum(static_cast<unsigned char>(c)) || c == '-' || c == '_';
}

// Collects the elements that the XML library finds.
class Reader {
 public:
  explicit Reader(std::string_view text) : text_(text) {
    XML_SetUserData(parser_.get(), this);
    XML_SetElementHandler(
        parser_.get(),
        [](void* reader, const char* name, const char** attributes) {
          static_cast<Reader*>(reader)->Open(name, attributes);
        },
        [](void* reader, const char*) { static_cast<Reader*>(reader)->Close(); });
  }

  Element Root(const fs::path& file) {
    XML_Parser parser = parser_.get();
    if (XML_Parse(parser, text_.data(), static_cast<int>(text_.size()), true) != XML_STATUS_OK) {
      std::string message = XML_ErrorString(XML_GetErrorCode(parser));
      if (open_.size() > 1) message += "; <" + open_.back().name + "> is open";
      throw ContentError(file, static_cast<int>(XML_GetCurrentLineNumber(parser)),
                         static_cast<int>(XML_GetCurrentColumnNumber(parser)) + 1, message);
    }
    return std::move(open_[0].children[0]);
  }

 private:
  std::string_view Tag() const {
    return text_.substr(static_cast<size_t>(XML_GetCurrentByteIndex(parser_.get())),
                        static_cast<size_t>(XML_GetCurrentByteCount(parser_.get())));
  }
  void Open(const char* name, const char** attributes) {
    Element& element = open_.emplace_back();
    element.name = name;
    for (; *attributes; attributes += 2) element.attributes.emplace_back(attributes[0], attributes[1]);
    element.text = Tag();
  }
  void Close() {
    Element element = std::move(open_.back());
    open_.pop_back();
    const std::string_view tag = Tag();
    element.inside = TextBetween(element.text.end(), tag.begin());
    element.text = TextBetween(element.text.begin(), tag.end());
    open_.back().children.push_back(std::move(element));
  }

  std::string_view text_;
  std::unique_ptr<XML_ParserStruct, decltype(&XML_ParserFree)> parser_{XML_ParserCreate(nullptr), XML_ParserFree};
  std::vector<Element> open_{Element{}};  // the first one holds the root
};

}  // namespace

std::string_view Element::operator[](std::string_view attribute) const {
  const auto found =
      std::find_if(attributes.begin(), attributes.end(), [&](const auto& a) { return a.first == attribute; });
  return found == attributes.end() ? std::string_view() : found->second;
}

Markup::Markup(fs::path file) : Markup(file, ReadText(file)) {}

Markup::Markup(fs::path file, std::string text) : file_(std::move(file)), text_(std::move(text)) {
  root_ = Reader(text_).Root(file_);
}

ContentError Markup::Mistake(std::string_view where, const std::string& message) const {
  const Place place = PlaceOf(text_, static_cast<size_t>(where.data() - text_.data()));
  return {file_, place.line, place.column, message};
}

std::vector<std::string_view> References(std::string_view drawing) {
  std::vector<std::string_view> ids;
  for (size_t hash = drawing.find('#'); hash != std::string_view::npos; hash = drawing.find('#', hash + 1)) {
    const std::string_view before = drawing.substr(0, hash);
    if (!before.ends_with("url(") && !before.ends_with("href=\"")) continue;
    size_t end = hash + 1;
    while (end < drawing.size() && IsIdLetter(drawing[end])) ++end;
    ids.push_back(drawing.substr(hash + 1, end - hash - 1));
  }
  return ids;
}

Definitions DefinitionsOf(const Markup& markup) {
  Definitions definitions;
  for (const Element& block : markup.Root().children) {
    if (block.name != "defs") continue;
    for (const Element& definition : block.children) definitions[definition["id"]] = definition.text;
  }
  return definitions;
}

std::string Needed(std::string_view drawing, const Definitions& definitions, std::vector<std::string>* missing) {
  std::string text;
  std::set<std::string_view> seen;
  std::vector<std::string_view> toSearch{drawing};
  while (!toSearch.empty()) {
    const std::string_view searched = toSearch.back();
    toSearch.pop_back();
    for (const std::string_view id : References(searched)) {
      if (!seen.insert(id).second) continue;
      const auto definition = definitions.find(id);
      if (definition != definitions.end()) {
        text += definition->second;
        toSearch.push_back(definition->second);
      } else if (missing) {
        missing->emplace_back(id);
      }
    }
  }
  return text;
}

}  // namespace builder
