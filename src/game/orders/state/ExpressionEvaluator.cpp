/*
 * Evaluates a condition while reading it from left to right, without building a tree. Or() calls
 * And(), which calls Primary(), which reads an order id or calls Or() again for parentheses; this
 * nesting gives "&" its precedence. All of them consume the same remaining text, left_. Mistakes
 * are thrown as std::invalid_argument and become false in HasFinishPreOrder().
 */
#include "game/orders/state/ExpressionEvaluator.h"

#include <algorithm>
#include <cctype>
#include <stdexcept>
#include <string>

#include "engine/base/run/Log.h"
#include "engine/base/text/Numbers.h"

namespace game {
namespace {

class Condition {
 public:
  // Both the text and the function are only referred to, so they have to outlive this object.
  Condition(std::string_view text, const std::function<bool(int)>& isOrderDone)
      : left_(text), isOrderDone_(isOrderDone) {}

  // Ignores what follows a complete condition, as long as it has no strange characters.
  bool Holds() {
    const size_t strange = left_.find_first_not_of("0123456789()/& ");
    if (strange != left_.npos) {
      throw std::invalid_argument("Invalid character in expression: " + std::string(1, left_[strange]));
    }
    return Or();
  }

 private:
  // No short-circuiting, because every part has to be parsed.
  bool Or() {
    // For "1/2&3" with only order 1 done, the first And() reads 1 and gives true, the second reads
    // "2&3" and gives false, and the result is true.
    bool holds = And();
    while (Takes('/')) holds |= And();
    return holds;
  }
  bool And() {
    bool holds = Primary();
    while (Takes('&')) holds &= Primary();
    return holds;
  }
  bool Primary() {
    // An empty or blank condition ends here too, so it is logged and not met.
    if (Next() == '\0') throw std::invalid_argument("Unexpected end of expression");
    if (const std::string_view sign = Misplaced(); !sign.empty()) {
      throw std::invalid_argument("Unexpected token in expression: " + std::string(sign));
    }
    // Only "(" or a digit can come next, since everything else has been ruled out, so OrderId()
    // finds at least one digit.
    if (!Takes('(')) return isOrderDone_(OrderId());
    const bool holds = Or();
    // "(12 34)" fails here as well, because 34 stands where the parenthesis should close.
    if (!Takes(')')) throw std::invalid_argument("Mismatched parentheses in expression");
    return holds;
  }
  int OrderId() {
    const auto end =
        std::find_if(left_.begin(), left_.end(), [](unsigned char letter) { return !std::isdigit(letter); });
    const auto length = static_cast<size_t>(end - left_.begin());
    const int orderId = engine::Parse<int>(left_.substr(0, length));
    left_.remove_prefix(length);
    return orderId;
  }

  // Returns the next sign, as testers know it, if an order id can't begin with it.
  std::string_view Misplaced() {
    switch (Next()) {
      case '&':
        return "&&";
      case '/':
        return "||";
      case ')':
        return ")";
      default:
        return "";
    }
  }
  char Next() {
    // Spaces are dropped for good, which is why the callers can look at the first character
    // directly.
    left_ = engine::Trim(left_);
    return left_.empty() ? '\0' : left_.front();
  }
  bool Takes(char sign) {
    if (Next() != sign) return false;
    left_.remove_prefix(1);
    return true;
  }

  std::string_view left_;
  const std::function<bool(int)>& isOrderDone_;
};

}  // namespace

bool ExpressionEvaluator::HasFinishPreOrder(std::string_view condition,
                                            const std::function<bool(int orderId)>& isOrderDone) {
  try {
    return Condition(condition, isOrderDone).Holds();
  } catch (const std::invalid_argument& mistake) {
    engine::Log::Error("Failed to evaluate expression: " + std::string(condition) + "=>" + mistake.what());
    return false;
  }
}

}  // namespace game
