#include "game/core/assets/XMLParser.h"

#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

namespace game {
namespace {

constexpr size_t kDeepest = 1000;

}  // namespace

class XMLParser {
 public:
  explicit XMLParser(std::string_view text) : rest_(text) { Current().entries_["_text"] = ""; }

  XMLNode Parse() {
    while (!rest_.empty()) {
      if (Skip("<?")) {
        TakeTo("?>");
      } else if (Skip("<![CDATA[")) {
        text_ += TakeTo("]]>");
      } else if (Skip("<!")) {
        TakeTo("-->");
      } else if (Skip("<")) {
        ReadTag();
      } else {
        text_ += Take(1);
      }
    }
    return std::move(root_);
  }

 private:
  XMLNode& Current() { return open_.empty() ? root_ : *open_.back(); }

  bool Skip(std::string_view mark) {
    if (!rest_.starts_with(mark)) return false;
    rest_.remove_prefix(mark.size());
    return true;
  }
  std::string_view Take(size_t count) {
    const std::string_view taken = rest_.substr(0, count);
    rest_.remove_prefix(taken.size());
    return taken;
  }
  // Returns the text before `mark`, and skips the mark as well.
  std::string_view TakeTo(std::string_view mark) {
    const std::string_view taken = Take(std::min(rest_.find(mark), rest_.size()));
    Skip(mark);
    return taken;
  }
  std::string_view TakeWord(std::string_view ends) {
    size_t length = 0;
    while (length < rest_.size() && ends.find(rest_[length]) == ends.npos && !AtEnd(length)) ++length;
    return Take(length);
  }
  bool AtEnd(size_t at) const { return rest_[at] == '>' || rest_.substr(at, 2) == "/>"; }

  void ReadTag() {
    // A name ends at a space or ">", so "<a/>" opens an element named "a/".
    const std::string name(Take(std::min(rest_.find_first_of(" >"), rest_.size())));
    if (!text_.empty()) Current().entries_["_text"] = std::exchange(text_, "");
    if (name.starts_with('/')) {
      Close();
    } else {
      Open(name);
    }
    ReadAttributes();
  }

  void Open(const std::string& name) {
    if (open_.size() == kDeepest) throw std::runtime_error("the elements are nested too deeply");
    auto* list = std::get_if<XMLNodeList>(&Current().entries_.try_emplace(name, XMLNodeList()).first->second);
    if (!list) throw std::runtime_error("\"" + name + "\" is both an element and an attribute");
    XMLNode& node = list->emplace_back();
    node.entries_ = {{"_text", ""}, {"_name", name}};
    open_.push_back(&node);
  }
  void Close() {
    if (open_.empty()) throw std::runtime_error("a closing tag has no opening tag");
    open_.pop_back();
  }

  void ReadAttributes() {
    while (!rest_.empty()) {
      if (Skip(">")) return;
      if (Skip("/>")) return Close();
      if (!Skip(" ")) ReadAttribute();
    }
  }

  void ReadAttribute() {
    const std::string name(TakeWord(" ="));
    if (!rest_.empty() && !AtEnd(0)) Take(1);
    TakeWord(" \"'");
    auto& value = Current().entries_[name];
    value = "";
    if (Skip("\"") || Skip("'")) {
      value = std::string(Take(std::min(rest_.find_first_of("\"'"), rest_.size())));
      Take(1);
    } else if (rest_.starts_with('/')) {
      value = true;
    }
  }

  std::string_view rest_;
  std::string text_;
  XMLNode root_;
  std::vector<XMLNode*> open_;
};

XMLNode ParseXML(std::string_view text) {
  return XMLParser(text).Parse();
}

}  // namespace game
