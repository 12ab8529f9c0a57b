#include "engine/ui/layout/reading/LayoutReader.h"

#include "engine/base/values/Contains.h"
#include "engine/ui/layout/reading/LayoutKeys.h"

namespace engine {

namespace {

constexpr char kLine[] = "#line";

Hold ReadHold(std::string_view words) {
  const auto says = [&](std::string_view word) { return words.find(word) != words.npos || words == "all"; };
  return {says("left"), says("top"), says("right"), says("bottom")};
}

// Whether the key says where an element comes from and where it is, not what it looks like.
bool IsStructure(std::string_view key) {
  constexpr std::string_view kStructure[] = {"name", "like", "use", "with", "parts", "note",
                                             "x",    "y",    "w",   "h",    "hold",  kLine};
  return Contains(kStructure, key);
}

std::vector<std::string_view> NamesIn(const std::vector<Element>& elements) {
  std::vector<std::string_view> names;
  for (const Element& element : elements) {
    names.push_back(element.name);
    const auto below = NamesIn(element.parts);
    names.insert(names.end(), below.begin(), below.end());
  }
  return names;
}

}  // namespace

Element LayoutReader::Read(const std::string& file, std::string_view text) {
  file_ = file;
  line_ = 1;
  at_.clear();
  open_.clear();
  Json root;
  try {
    root = Json::parse(text, kLine);
  } catch (const JsonError& error) {
    line_ = error.line;
    Complain(error.reason);
    root = Json::object();
  }
  if (!root.is_object()) {
    Complain("a layout must be an object such as {\"parts\": [...]}");
    root = Json::object();
  }
  return ReadLine(root, kPage);
}

Element LayoutReader::ReadLine(const Json& line, const PageBox& parent) {
  line_ = line.value(kLine, line_);
  const auto name = line.find("name");
  at_ = name != line.end() && name->is_string() ? name->text() : "";
  std::optional<Element> copy = Original(line);
  const bool copied = copy.has_value();
  Element element = copied ? std::move(*copy) : Element{};
  element.name = at_;
  element.file = file_;
  element.line = line_;
  Change(element, line);
  Place(element, line, parent, copied);
  if (line.contains("with") && line["with"].is_object()) ChangeParts(element, line["with"]);
  if (line.contains("parts") && line["parts"].is_array()) ReadParts(line["parts"], element);
  return element;
}

void LayoutReader::ReadParts(const Json& lines, Element& parent) {
  open_.push_back(&parent.parts);
  for (const Json& line : lines) {
    if (!line.is_object()) {
      Complain("a part must be an object such as {\"name\": ...}, not " + line.dump());
      continue;
    }
    // The part is finished before it is added, because the list may move in memory as it grows.
    Element part = ReadLine(line, parent.box);
    if (part.name.empty()) Complain("an element needs a name");
    parent.parts.push_back(std::move(part));
  }
  open_.pop_back();
}

std::optional<Element> LayoutReader::Original(const Json& line) {
  const bool like = line.contains("like") && line["like"].is_string();
  if (!like && !(line.contains("use") && line["use"].is_string())) return std::nullopt;
  const std::string name = line[like ? "like" : "use"];
  const Element* original = like ? Earlier(name) : context_.find(name);
  if (!original) {
    std::vector<std::string_view> names;
    for (const auto* elements : open_) {
      const auto found = NamesIn(*elements);
      names.insert(names.end(), found.begin(), found.end());
    }
    Complain(like ? "no earlier element \"" + name + "\"" + SuggestName(name, names) : "no layout \"" + name + "\"");
    return std::nullopt;
  }
  Element copy = *original;
  copy.looks.erase("template");
  copy.looks.erase("sample");
  return copy;
}

const Element* LayoutReader::Earlier(std::string_view name) const {
  for (auto elements = open_.rbegin(); elements != open_.rend(); ++elements) {
    for (auto element = (*elements)->rbegin(); element != (*elements)->rend(); ++element) {
      if (element->name == name) return &*element;
      if (const Element* below = element->Find(name)) return below;
    }
  }
  return nullptr;
}

void LayoutReader::Change(Element& element, const Json& keys) {
  for (const auto& [name, value] : keys.items()) {
    if (name == kLine) continue;
    const LayoutKey* key = FindLayoutKey(name);
    if (!key) {
      std::vector<std::string_view> known;
      for (const LayoutKey& one : LayoutKeys()) known.push_back(one.name);
      Complain("there is no key \"" + name + "\"" + SuggestName(name, known));
    } else if (value.is_null()) {
      element.looks.erase(name);
    } else if (const auto complaint = key->Complaint(value)) {
      Complain(*complaint);
    } else if (name == "hold") {
      element.hold = ReadHold(value.text());
    } else if (!IsStructure(name)) {
      if (name == "piece") element.looks.erase("picture");
      if (name == "picture") element.looks.erase("piece");
      element.looks[name] = value;
      if (value.is_object()) element.looks[name].erase(kLine);
    }
  }
}

void LayoutReader::ChangeParts(Element& element, const Json& changes) {
  for (const auto& [path, keys] : changes.items()) {
    if (path == kLine) continue;
    at_ = element.name;
    if (keys.is_object()) line_ = keys.value(kLine, line_);
    Element* part = element.Find(path);
    if (!part) {
      Complain("it has no part \"" + path + "\"" + SuggestName(path, NamesIn(element.parts)));
    } else if (keys.is_null()) {
      element.Remove(*part);
    } else if (!keys.is_object()) {
      Complain("\"" + path + "\" must be {...} or null, not " + keys.dump());
    } else {
      Change(*part, keys);
      Place(*part, keys, element.box, true);
      if (keys.contains("with") && keys["with"].is_object()) ChangeParts(*part, keys["with"]);
      if (keys.contains("parts") && keys["parts"].is_array()) ReadParts(keys["parts"], *part);
    }
  }
}

void LayoutReader::Place(Element& element, const Json& keys, const PageBox& parent, bool copied) {
  const auto read = [&](const char* key, float otherwise) {
    const auto found = keys.find(key);
    return found != keys.end() && found->is_number() ? found->get<float>() : otherwise;
  };
  const PageBox first = copied ? element.box : DefaultBox(element, keys, parent);
  const PageBox box{read("x", first.x), read("y", first.y), read("w", first.w), read("h", first.h)};
  element.Fit(box);
  if (!copied && !keys.contains("hold") && box == parent) element.hold = {true, true, true, true};
}

PageBox LayoutReader::DefaultBox(const Element& element, const Json& keys, const PageBox& parent) {
  const float width = keys.contains("w") && keys["w"].is_number() ? keys["w"].get<float>() : 0;
  if (const std::string piece = element.Get<std::string>("piece", ""); !piece.empty()) {
    if (const std::optional<Vec2> size = context_.sizeOf(piece)) {
      return {parent.x, parent.y, size->x, width > 0 ? width * size->y / size->x : size->y};
    }
    Complain("no piece \"" + piece + "\"");
  }
  if (element.Has("picture") && width > 0) return {parent.x, parent.y, width, width};
  return parent;
}

void LayoutReader::Complain(const std::string& what) {
  mistakes_.push_back({file_, line_, at_, what});
}

}  // namespace engine
