#pragma once

#include <functional>
#include <string_view>

/// Conditions on other orders, such as "100016&(100030/100045)". "/" means or, and "&" binds more tightly.
namespace game::ExpressionEvaluator {

/// Returns whether the condition is met. An invalid one is logged and never met.
bool HasFinishPreOrder(std::string_view condition, const std::function<bool(int orderId)>& isOrderDone);

}  // namespace game::ExpressionEvaluator
