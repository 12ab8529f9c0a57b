/*
 * Turns XML text into a tree of nodes in one pass, without looking back further than one
 * character. Parse hands each character to Take, which deals with declarations, comments and
 * character data and leaves the rest to TakeMarkup. That follows the current part of a tag and
 * collects names, values and text in buffers. Finished pieces go to the innermost open element, or
 * to the root if none is open.
 */
#include "game/core/assets/XMLParser.h"

#include <stdexcept>
#include <utility>
#include <vector>

namespace game {
namespace {

// A thousand elements may be open at once; the next one throws. Destroying the tree recurses once
// per level, so this bounds that depth, too.
constexpr size_t kDeepest = 1000;

}  // namespace

// Reads the text character by character. The marks of declarations and comments count everywhere outside quotes.
class XMLParser {
 public:
  explicit XMLParser(std::string_view content) : content_(content) { Current().entries_["_text"] = ""; }

  XMLNode Parse() {
    // The loop itself steps over one character. Code that consumes a longer mark therefore
    // advances by one less than its length, such as 2 for "]]>".
    for (at_ = 0; at_ < content_.size(); ++at_) Take(content_[at_]);
    return std::move(root_);
  }

 private:
  enum class Part { Text, Name, Tag, AttributeName, AttributeValue };

  XMLNode& Current() { return open_.empty() ? root_ : *open_.back(); }
  bool Sees(std::string_view mark) const { return content_.substr(at_).starts_with(mark); }

  void Take(char c) {
    if (inDeclaration_) {
      if (!Sees("?>")) return;
      inDeclaration_ = false;
      ++at_;
    } else if (!quoted_ && Sees("<?")) {
      inDeclaration_ = true;
    } else if (!quoted_ && !inComment_ && Sees("<!")) {
      EnterCommentOrCharacterData();
    } else if (inComment_) {
      // The comment ends at the second dash of "-->": the character before must be a dash, and
      // "->" must follow from here.
      if (at_ == 0 || content_[at_ - 1] != '-' || !Sees("->")) return;
      inComment_ = false;
      ++at_;
    } else if (inCharacterData_) {
      if (!Sees("]]>")) return text_.push_back(c);
      inCharacterData_ = false;
      at_ += 2;
    } else {
      TakeMarkup(c);
    }
  }

  void EnterCommentOrCharacterData() {
    constexpr std::string_view kCharacterData = "<![CDATA[";
    if (Sees(kCharacterData) && content_.size() - at_ > kCharacterData.size()) {
      inCharacterData_ = true;
      at_ += kCharacterData.size() - 1;
    } else {
      // Everything else that starts with "<!" is skipped until "-->", even if it isn't a comment.
      inComment_ = true;
    }
  }

  void TakeMarkup(char c) {
    if (part_ == Part::Text) {
      if (c != '<') return text_.push_back(c);
      part_ = Part::Name;
    } else if (part_ == Part::Name) {
      TakeName(c);
    } else if (!quoted_ && Sees("/>")) {
      // An attribute is still pending here only if no quote or space has completed it. So "<a b/>"
      // stores true for b, while "<a b>" stores an empty string.
      if (!attribute_.empty()) Store(value_.empty() ? XMLNode::Value(true) : XMLNode::Value(value_));
      Close();
      EndTag();
      ++at_;
    } else if (!quoted_ && c == '>') {
      if (!attribute_.empty()) Store(value_);
      EndTag();
    } else {
      TakeAttribute(c);
    }
  }

  // A name ends at a space or ">", so "<a/>" opens an element named "a/".
  void TakeName(char c) {
    if (c != ' ' && c != '>') return name_.push_back(c);
    part_ = c == ' ' ? Part::Tag : Part::Text;
    if (name_.empty()) return name_.push_back(c);
    // Text belongs to the element that is open before this tag takes effect, and later text
    // replaces earlier text. In "<a>one<b>two</b>three</a>", a first gets "one" and ends with
    // "three".
    if (!text_.empty()) Current().entries_["_text"] = std::exchange(text_, "");
    const std::string name = std::exchange(name_, "");
    // The name of a closing tag isn't compared; it closes the innermost element whatever it says.
    name.starts_with('/') ? Close() : Open(name);
  }

  void Open(const std::string& name) {
    if (open_.size() == kDeepest) throw std::runtime_error("the elements are nested too deeply");
    // try_emplace keeps a list that exists already, so children of the same name collect in it. If
    // an attribute has taken the key, the value is a string or a bool, and get_if returns nullptr.
    auto* list = std::get_if<XMLNodeList>(&Current().entries_.try_emplace(name, XMLNodeList()).first->second);
    if (!list) throw std::runtime_error("\"" + name + "\" is both an element and an attribute");
    XMLNode& node = list->emplace_back();
    node.entries_ = {{"_text", ""}, {"_name", name}};
    // The pointer stays valid while siblings are added, because a std::list never moves its
    // elements. A vector would break the stack.
    open_.push_back(&node);
  }
  void Close() {
    if (open_.empty()) throw std::runtime_error("a closing tag has no opening tag");
    open_.pop_back();
  }

  void Store(XMLNode::Value value) {
    // Taking the name out of attribute_ marks it as done, or the end of the tag would store it a
    // second time with an empty value.
    Current().entries_[std::exchange(attribute_, "")] = std::move(value);
    value_.clear();
  }
  void EndTag() {
    attribute_.clear();
    value_.clear();
    part_ = Part::Text;
  }

  // For id="5", "i" starts the name, "d" extends it, "=" ends it, the first quote opens the value,
  // and the second stores "5" and waits for the next attribute. Either kind of quote closes a
  // value. Characters of a value outside quotes are dropped.
  void TakeAttribute(char c) {
    const bool isQuote = c == '"' || c == '\'';
    if (part_ == Part::AttributeName) {
      if (c != ' ' && c != '=') return attribute_.push_back(c);
      part_ = Part::AttributeValue;
    } else if (part_ == Part::Tag) {
      if (c == ' ') return;
      attribute_ = c;
      value_.clear();
      part_ = Part::AttributeName;
    } else if (quoted_ && !isQuote) {
      value_.push_back(c);
    } else if (isQuote && !quoted_) {
      quoted_ = true;
    } else if (isQuote || c == ' ') {
      quoted_ = false;
      Store(value_);
      part_ = Part::Tag;
    }
  }

  std::string_view content_;
  size_t at_ = 0;
  bool inDeclaration_ = false, inComment_ = false, inCharacterData_ = false, quoted_ = false;
  Part part_ = Part::Text;
  std::string name_, text_, attribute_, value_;
  XMLNode root_;
  std::vector<XMLNode*> open_;
};

XMLNode ParseXML(std::string_view text) {
  return XMLParser(text).Parse();
}

}  // namespace game
