#include "game/dressup/slots/SlotRules.h"

#include <algorithm>

namespace game {
namespace {

using enum SlotRule::Way;
using E = DressEffect;
using Spot = DressSpot;
using Mark = SlotRule::Mark;

constexpr SkinSlot Dress(int type) {
  return {ChangeSectionType::DressUp, type};
}
constexpr SkinSlot Face(int type) {
  return {ChangeSectionType::MakeUp, type};
}
constexpr SkinSlot Wall(int type) {
  return {ChangeSectionType::Room, type};
}
constexpr SkinSlot Thing(int type) {
  return {ChangeSectionType::Furniture, type};
}

constexpr Mark kNoMark, kWhole{E::Person, E::Person}, kAfterAll{E::None, E::Person};
constexpr Mark kFeet{E::Part, E::Bag, Spot::Feet}, kSocks{E::Part, E::Part, Spot::Feet};
constexpr Mark kBag{E::Part, E::Bag, Spot::Bag}, kGift{E::Part, E::Bag, Spot::GiftBox};
constexpr Mark kHand{E::Small, E::Small, Spot::Hand}, kHandR{E::Small, E::Small, Spot::HandR};
constexpr Mark kTie{E::Tie, E::Tie, Spot::Tie}, kNeck{E::Necklace, E::Necklace, Spot::Neck};
constexpr Mark kHair{E::Hair, E::Hair, Spot::Hair}, kFace{E::Face, E::Face, Spot::Face};
constexpr Mark kEyes{E::Eye, E::Eye, Spot::Eyes}, kEars{E::Small, E::Small, Spot::Ears};
constexpr Mark kRoom{E::None, E::Room};
constexpr Mark kClean{E::None, E::Bling, Spot::Face}, kShine{E::None, E::Ding, Spot::Face};
constexpr Mark kHairDone{E::None, E::Hair, Spot::Hair}, kEyesDone{E::None, E::Eye, Spot::Eyes};
constexpr Mark kLipsDone{E::None, E::Lip, Spot::Lips}, kNeckDone{E::None, E::Necklace, Spot::Neck};

const SkinSlot kShirt = Dress(DressUpTypeShirt), kTrousers = Dress(DressUpTypeTrousers),
               kDress = Dress(DressUpTypeDress), kGirlDress = Dress(DressUpTypeGirlDress),
               kGirlShort = Dress(DressUpTypeGirlShort), kGirlTrousers = Dress(DressUpTypeGirlTrousers);
const SkinSlot kHairSlot = Face(MakeUpTypeHair), kLips = Face(MakeUpTypeLipsticks), kBrows = Face(MakeUpTypeEyeBrows),
               kShadow = Face(MakeUpTypeEyeShadow), kLashes = Face(MakeUpTypeEyelash), kPupils = Face(MakeUpTypePupil);

const std::vector<SlotRule> kRules = {
    // Clothes
    {kShirt, Wear, kWhole, {}, {kDress}},
    {kTrousers, Wear, kWhole, {}, {kDress}},
    {Dress(DressUpTypeShoes), Wear, kFeet},
    {Dress(DressUpTypeRepairDressUpper), Wear, kNoMark, {kShirt}},
    {Dress(DressUpTypeRepairDressTail), Wear, kNoMark, {kTrousers}},
    {Dress(DressUpTypeRepairHoles), Animate, kAfterAll, {kShirt, kTrousers}},
    {Dress(DressUpTypeRemoveSuite), TakeOff, kNoMark, {}, {kShirt, kTrousers, kDress}},

    // Face and hair
    {kBrows, Wear, kFace},
    {Face(MakeUpTypeWaxEyebrows), Animate, kHairDone, {kBrows}},
    {kShadow, Wear, kEyes},
    {Face(MakeUpTypeApplyEyeMakeup), Animate, kHairDone, {kShadow}},
    {kHairSlot, Wear, kHair},
    {Face(MakeUpTypeSelectDyeHair), Wear, kHair, {kHairSlot}},
    {Face(MakeUpTypeDropHair), Wear, kHair, {kHairSlot}},
    {Face(MakeUpTypeDyeHair), Animate, kHairDone, {kHairSlot}},
    {Face(MakeUpTypeStraigeHair), Animate, kHairDone, {kHairSlot}},
    {Face(MakeUpTypeCombHair), Animate, kHairDone, {kHairSlot}},
    {Face(MakeUpTypeBraidHair), Animate, kHairDone, {kHairSlot}},
    {Face(MakeUpTypePermHair), Animate, kHairDone, {kHairSlot}},
    {Face(MakeUpTypeCurlHair), Animate, kHairDone, {kHairSlot}},
    {Face(MakeUpTypeApplyHairspray), Animate, kHairDone, {kHairSlot}},
    {Face(MakeUpTypeHairMaskNoEquip), Animate, kHairDone, {kHairSlot}},
    {Face(MakeUpTypeHairMask), Animate, kHairDone},
    {Face(MakeUpTypeRinseHairMask), Animate, kHairDone, {kHairSlot}},
    {Face(MakeUpTypeApplyEssentialOilComb), Animate, kHairDone},
    {Face(MakeUpTypeApplyHairSerum), Animate, kClean},
    {Face(MakeUpTypeWashHair), Work, kHairDone, {kHairSlot}},
    {Face(MakeUpTypeDryHair), Work, kClean, {kHairSlot}},
    {Face(MakeUpTypeBask), Wear, kFace},
    {kLips, Wear, kFace},
    {Face(MakeUpTypeApplyLipAuto), Animate, kLipsDone, {kLips}},
    {Face(MakeUpTypeApplyLipMask), Animate, kHairDone, {kLips}},
    {Face(MakeUpTypeApplyLipLiner), Animate, kHairDone},
    {Face(MakeUpTypeLipHair), Animate, kClean},
    {Face(MakeUpTypeEarrings), Wear, kEars},
    {Face(MakeUpTypeEaringClean), Animate, kHairDone},

    // Care of the skin: each leaves a look of its own
    {Face(MakeUpTypeWashFace), Work, kClean},
    {Face(MakeUpTypeWashFaceV2), Animate, kClean},
    {Face(MakeUpTypeWashFaceTools), Animate, kShine},
    {Face(MakeUpTypeApplyWashFaceAndRemoveMakeUp), Animate, kClean},
    {Face(MakeUpTypeAcne), Wear, kClean},
    {Face(MakeUpTypeAcnePatch), Animate, kClean},
    {Face(MakeUpTypeAnceTreatment), Animate, kClean},
    {Face(MakeUpTypeDarkCircles), Animate, kEyesDone},
    {Face(MakeUpTypeDarkFacialMask), Animate, kClean},
    {Face(MakeUpTypeApplyMask), Animate, kNoMark},
    {Face(MakeUpTypeApplyRemoveMask), Animate, kClean},
    {Face(MakeUpTypeApplyEyeMask), Animate, kNoMark},
    {Face(MakeUpTypeRemoveEyeMask), Animate, kClean},
    {Face(MakeUpTypeWearSteamEyeMask), Animate, kClean},
    {Face(MakeUpTypeApplyEyewashSolutions), Animate, kClean},
    {Face(MakeUpTypeShaveFace), Animate, kClean},
    {Face(MakeUpTypeTrimEyebrow), Animate, kClean},
    {Face(MakeUpTypeClearBlackHead), Animate, kClean},
    {Face(MakeUpTypeBlackHead), Animate, kClean},
    {Face(MakeUpTypeNoseHair), Animate, kClean},
    {Face(MakeUpTypeFacialMassage), Animate, kClean},
    {Face(MakeUpTypeSteamFace), Animate, kClean},
    {Face(MakeUpTypeEssentialOil), Animate, kClean},
    {Face(MakeUpTypeSprayFacialToner), Animate, kClean},
    {Face(MakeUpTypeApplyToner), Animate, kShine},
    {Face(MakeUpTypeApplyEssence), Animate, kShine},
    {Face(MakeUpTypeFoundation), Animate, kClean},
    {Face(MakeUpTypeApplyFoundation), Animate, kShine},
    {Face(MakeUpTypeApplyFoundation2), Animate, kNoMark},
    {Face(MakeUpTypeApplyLiquidBlush), Animate, kShine},
    {Face(MakeUpTypeTrimPowderContour), Animate, kShine},
    {Face(MakeUpTypeApplyFreckles), Animate, kShine},
    {Face(MakeUpTypeMakeupFixer), Animate, kShine},
    {Face(MakeUpTypeApplySunBlock), Animate, kShine},
    {Face(MakeUpTypeWholeBodySunBlock), Animate, kAfterAll},
    {Face(MakeUpTypeGiveNeckMassage), Animate, kNeckDone},
    {Face(MakeUpTypeApplyDeodorant), Animate, kClean},
    {Face(MakeUpTypeLaserHairRemoval), Animate, kClean},
    {Face(MakeUpTypeArmpitHair), Work, kNoMark},
    {Face(MakeUpTypeLegHair), Work, kNoMark},
    {Face(MakeUpTypeApplyBodyHair), Animate, kNoMark},
    {Face(MakeUpTypeApplyShaveLeg), Animate, kNoMark},
    {Dress(DressUpTypeBodyLotion), Animate, kClean},

    // What is worn over it
    {Dress(DressUpTypeBag), Wear, kBag},
    {kDress, Wear, kWhole, {}, {kShirt, kTrousers}},
    {Dress(DressUpTypeChooseDressType), Animate, kWhole},
    {Dress(DressUpTypeDyeDress), Animate, kWhole},
    {Dress(DressUpTypeChooseFabric), Animate, kWhole},
    {Dress(DressUpTypeIronDress), Animate, kAfterAll},
    {kGirlDress, Wear, kWhole, {}, {kGirlShort, kGirlTrousers}},
    {Dress(DressUpTypeGirlShoes), Wear, kFeet},
    {Face(MakeUpTypeGirlHair), Wear, kHair},
    {Face(MakeUpTypeGirlHairband), Wear, kHair},
    {Dress(DressUpTypeGirlBalloon)},
    {Dress(DressUpTypeGirlBrooch)},
    {Face(MakeUpTypeNecklace), Wear, kNeck},
    {Dress(DressUpTypeBracelet), Wear, kHand},
    {Dress(DressUpTypeBraceletR), Wear, kHandR},
    {Dress(DressUpTypeCoat), Wear, kWhole},
    {Dress(DressUpTypeRemoveCoat), TakeOff, kWhole, {}, {Dress(DressUpTypeCoat)}},
    {Dress(DressUpTypeGlass)},
    {Face(MakeUpTypeRemoveGlass), TakeOff, kFace, {}, {Dress(DressUpTypeGlass)}},
    {Dress(DressUpTypeSocks), Wear, kSocks},
    {Dress(DressUpTypeTie), Wear, kTie},
    {kPupils, Wear, kFace},
    {Face(MakeUpTypeWearContactLenses), Animate, kHairDone, {kPupils}},
    {Face(MakeUpTypeNailArt)},
    {kLashes, Wear, kEyes},
    {Face(MakeUpTypePintLashes), Wear, kNoMark, {kLashes}},
    {Face(MakeUpTypeBrushLash), Animate, kNoMark, {kLashes}},
    {Face(MakeUpTypeApplyEyeliner), Animate, kHairDone, {kLashes}},
    {Face(MakeUpTypeApplyFalseEyelashes), Animate, kHairDone, {kLashes}},
    {Face(MakeUpTypeApplyMascara), Animate, kHairDone, {kLashes}},
    {Face(MakeUpTypeHairBand), Wear, kHair},
    {Dress(DressUpTypeScarf), Wear, kWhole},
    {Dress(DressUpTypeHandWear)},
    {Dress(DressUpTypeTattooing)},
    {Dress(DressUpTypeWearPerFume), Animate, kAfterAll},
    {Dress(DressUpTypeWearPerfumeSelect), Animate, kAfterAll},
    {Dress(DressUpTypeGun), Animate, kAfterAll},
    {Dress(DressUpTypeMeditate), Animate, kWhole},
    {Face(MakeUpTypeGirlEye)},
    {kGirlShort, Wear, kWhole, {}, {kGirlDress}},
    {kGirlTrousers, Wear, kWhole, {}, {kGirlDress}},
    {Dress(DressUpTypeGirlBracelet), Wear, {E::Part, E::Bag, Spot::Hand}},
    {Dress(DressUpTypeGirlBraceletR), Wear, {E::Part, E::Bag, Spot::HandR}},
    {Dress(DressUpTypeGirlBag)},
    {Dress(DressUpGirlHand)},
    {Dress(DressUpTypeGirlSocks), Wear, kFeet},
    {Dress(DressUpTypeSusieAnklet), Wear, kFeet},
    {Face(MakeUpTypeGirlglass)},
    {Face(MakeUpTypeGirlNecklace), Wear, kNeck},
    {Dress(DressUpTypeHat), Wear, kHair},
    {Dress(DressUpTypeAddJewelry)},
    {Dress(DressUpTypeAddFeather), Animate, kAfterAll},
    {Dress(DressUpTypeAddBelt)},
    {Dress(DressUpTypePickGiftBox), Wear, kGift},
    {Dress(DressUpTypeGoggles), Wear, kHair},

    // The room
    {Wall(DecorateRoomTypeWall), Wear, kRoom},
    {Wall(DecorateRoomTypeFloor), Wear, kRoom},
    {Wall(DecorateRoomTypeLights), Wear, kRoom},
    {Thing(DecorateFurnitureTypePlant), Wear, kRoom},
    {Thing(DecorateFurnitureTypeCarpet), Wear, kRoom},
    {Thing(DecorateFurnitureTypeChair), Wear, kRoom},
    {Thing(DecorateFurnitureTypeLamp), Wear, kRoom},
    {Thing(DecorateFurnitureTypeWallArt), Wear, kRoom},
    {Thing(DecorateFurnitureTypeShelf), Wear, kRoom},
    {Thing(DecorateFurnitureTypeDesk), Wear, kRoom},
    {Dress(DressUpTypeAddMask)},
};

struct Tools {
  SkinSlot slot;
  std::vector<ToolStep> steps;
};
const std::vector<Tools> kTools = {
    {Face(MakeUpTypeWashFace), {{E::Wash, Spot::Face, 3}, {E::Bling, Spot::Face, 0.5f}}},
    {Face(MakeUpTypeWashHair), {{E::WashHair, Spot::Hair, 4.5f}}},
    {Face(MakeUpTypeDryHair), {{E::BlowHair, Spot::Hair, 2}}},
    {Face(MakeUpTypeArmpitHair), {{E::ArmHair, Spot::Arm, 1}, {E::ArmHair, Spot::Arm, 1}}},
    {Face(MakeUpTypeLegHair),
     {{E::None, Spot::Legs, 0.5f},
      {E::LegHair, Spot::Legs, 1.05f, 0},
      {E::LegHair, Spot::Legs, 0.9f, 1},
      {E::LegHair, Spot::Legs, 1, 2},
      {E::LegHair, Spot::Legs, 0.5f, 3},
      {E::LegHair, Spot::Legs, 0.65f, 4},
      {E::LegHair, Spot::Legs, 0.7f, 5},
      {E::LegHair, Spot::Legs, 1.2f, 6},
      {E::LegHair, Spot::Legs, 0, 7}}},
};

}  // namespace

const std::vector<SlotRule>& SlotRules::All() {
  return kRules;
}

SlotRule SlotRules::Find(const SkinSlot& slot) {
  const auto found =
      std::find_if(kRules.begin(), kRules.end(), [&](const SlotRule& rule) { return rule.slot == slot; });
  return found == kRules.end() ? SlotRule{slot} : *found;
}

const std::vector<ToolStep>& ToolSteps(const SkinSlot& slot) {
  static const std::vector<ToolStep> kNone;
  const auto found = std::find_if(kTools.begin(), kTools.end(), [&](const Tools& one) { return one.slot == slot; });
  return found == kTools.end() ? kNone : found->steps;
}

}  // namespace game
