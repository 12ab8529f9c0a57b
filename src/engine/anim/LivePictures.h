#pragma once

namespace engine {

/// Lets layouts show living things where they name a picture: "person/mila?face=smile", "room/shop?set=evening", and
/// "room-front/" for what of a room falls before persons.
void AddLivePictures();

}  // namespace engine
