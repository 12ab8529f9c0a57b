#pragma once

namespace game {

/// What sparkles, steams or sprays about somebody who is dressed.
enum class DressEffect {
  None,
  // What has changed, by what it marks
  Person,
  Part,
  Small,
  Hair,
  Face,
  Eye,
  Lip,
  Bag,
  Necklace,
  Tie,
  Room,
  Bling,
  Ding,
  // Tools at work
  Wash,
  WashHair,
  ArmHair,
  LegHair,
  BlowHair,
  Steam,
  Shower,
  Spray,
  Perfume,
  Dye,
  Trim,
  Iron
};

/// Where on a person. The hand is the near one, the other is `HandR`.
enum class DressSpot { Centre, Hair, Face, Eyes, Lips, Ears, Neck, Tie, Hand, HandR, Bag, GiftBox, Feet, Arm, Legs };

}  // namespace game
