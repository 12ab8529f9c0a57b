#include "builder/pictures/Markup.h"

#include <algorithm>
#include <set>

namespace builder {

namespace {

constexpr std::string_view kSpace = " \t\r\n";

std::string_view TextBetween(const char* from, const char* to) {
  return {from, static_cast<size_t>(to - from)};
}

bool IsIdLetter(char c) {
  return std::isalnum(static_cast<unsigned char>(c)) || c == '-' || c == '_';
}

// Returns the ids after `url(#` and `href="#`.
std::vector<std::string_view> References(std::string_view text) {
  std::vector<std::string_view> ids;
  for (size_t hash = text.find('#'); hash != std::string_view::npos; hash = text.find('#', hash + 1)) {
    const std::string_view before = text.substr(0, hash);
    if (!before.ends_with("url(") && !before.ends_with("href=\"")) continue;
    size_t end = hash + 1;
    while (end < text.size() && IsIdLetter(text[end])) ++end;
    ids.push_back(text.substr(hash + 1, end - hash - 1));
  }
  return ids;
}

}  // namespace

std::string_view Element::operator[](std::string_view attribute) const {
  const auto found =
      std::find_if(attributes.begin(), attributes.end(), [&](const auto& a) { return a.first == attribute; });
  return found == attributes.end() ? std::string_view() : found->second;
}

Markup::Markup(fs::path file) : Markup(file, ReadText(file)) {}

Markup::Markup(fs::path file, std::string text) : file_(std::move(file)), text_(std::move(text)) {
  Parse();
}

ContentError Markup::Mistake(std::string_view where, const std::string& message) const {
  const Place place = PlaceOf(text_, static_cast<size_t>(where.data() - text_.data()));
  return {file_, place.line, place.column, message};
}

void Markup::Parse() {
  const std::string_view text = text_;
  std::vector<Element> open{Element{}};  // the first one holds the root
  for (size_t start = text.find('<'); start != std::string_view::npos; start = text.find('<', start)) {
    const std::string_view rest = text.substr(start);
    const bool comment = rest.starts_with("<!--");
    const size_t end = comment ? rest.find("-->") : rest.find('>');
    if (end == std::string_view::npos)
      throw Mistake(rest, comment ? "this comment does not end" : "this tag does not end");
    const std::string_view tag = rest.substr(0, end + (comment ? 3 : 1));
    start += tag.size();
    if (comment || tag[1] == '?' || tag[1] == '!') continue;

    if (tag[1] != '/') {
      Element element;
      ReadAttributes(tag, element);
      element.text = tag;
      const bool closed = tag.ends_with("/>");
      if (closed) {
        open.back().children.push_back(std::move(element));
      } else {
        open.push_back(std::move(element));
      }
      continue;
    }
    const std::string_view name = tag.substr(2, tag.find_first_of(" \t\r\n>") - 2);
    if (open.size() < 2 || open.back().name != name) {
      throw Mistake(tag, "</" + std::string(name) + "> has no opening tag" +
                             (open.size() < 2 ? "" : "; <" + std::string(open.back().name) + "> is open"));
    }
    Element element = std::move(open.back());
    open.pop_back();
    element.inside = TextBetween(element.text.data() + element.text.size(), tag.data());
    element.text = TextBetween(element.text.data(), tag.data() + tag.size());
    open.back().children.push_back(std::move(element));
  }
  if (open.size() > 1) throw Mistake(open.back().text, "<" + std::string(open.back().name) + "> is not closed");
  if (open[0].children.size() != 1) throw ContentError(file_, 1, 1, "this is not an SVG drawing");
  root_ = std::move(open[0].children[0]);
}

void Markup::ReadAttributes(std::string_view tag, Element& element) const {
  size_t at = std::min(tag.find_first_of(" \t\r\n/>", 1), tag.size());
  element.name = tag.substr(1, at - 1);
  while ((at = tag.find_first_not_of(kSpace, at)) != std::string_view::npos && tag[at] != '/' && tag[at] != '>') {
    const size_t equals = tag.find('=', at);
    const char quote = equals + 1 < tag.size() ? tag[equals + 1] : ' ';
    const size_t end = quote == '"' || quote == '\'' ? tag.find(quote, equals + 2) : std::string_view::npos;
    if (equals == std::string_view::npos || end == std::string_view::npos) {
      throw Mistake(tag.substr(at), "an attribute must be written name=\"value\"");
    }
    element.attributes.emplace_back(tag.substr(at, equals - at), tag.substr(equals + 2, end - equals - 2));
    at = end + 1;
  }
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

std::string Unescaped(std::string_view text) {
  constexpr std::pair<std::string_view, char> kSigns[] = {
      {"&amp;", '&'}, {"&lt;", '<'}, {"&gt;", '>'}, {"&quot;", '"'}, {"&apos;", '\''}};
  std::string plain;
  while (!text.empty()) {
    const auto sign =
        std::find_if(std::begin(kSigns), std::end(kSigns), [&](const auto& s) { return text.starts_with(s.first); });
    const bool found = sign != std::end(kSigns);
    plain += found ? sign->second : text.front();
    text.remove_prefix(found ? sign->first.size() : 1);
  }
  return plain;
}

}  // namespace builder
