#include "game/player/profile/Payer.h"

#include "engine/store/Preferences.h"

namespace game {
namespace {

constexpr auto kPurchasedUser = "kIAPPurchasedUser", kTotalPayment = "total_payment",
               kPurchaseTimes = "total_purchase_times";

engine::Preferences& Stored() {
  return engine::Preferences::Instance();
}

}  // namespace

bool Payer::IsIAPPurchasedUser() {
  return Stored().GetInt(kPurchasedUser) > 0;
}

void Payer::SetIAPPurchasedUser() {
  Stored().SetInt(kPurchasedUser, 1);
}

float Payer::TotalPayment() {
  return Stored().GetFloat(kTotalPayment);
}

int Payer::TotalPurchaseTimes() {
  return Stored().GetInt(kPurchaseTimes);
}

void Payer::CountPayment(std::optional<float> price) {
  if (price) Stored().SetFloat(kTotalPayment, TotalPayment() + *price);
  Stored().SetInt(kPurchaseTimes, TotalPurchaseTimes() + 1);
}

}  // namespace game
