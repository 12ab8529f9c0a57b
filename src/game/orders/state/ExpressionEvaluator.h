#pragma once

#include <functional>
#include <string_view>

/// Conditions over other orders, such as "100016&(100030/100045)": "/" is or, "&" binds closer.
namespace game::ExpressionEvaluator {

/// A text that is no condition is logged and does not hold.
bool HasFinishPreOrder(std::string_view condition, const std::function<bool(int orderId)>& isOrderDone);

}  // namespace game::ExpressionEvaluator
