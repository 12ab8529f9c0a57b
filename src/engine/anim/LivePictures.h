#pragma once

#include <string_view>

namespace engine {

class Graphic;
class SceneObject;

/// Lets layouts show living things where they name a picture: "person/mila?face=smile", "room/shop?set=evening",
/// "room-front/" for what of a room falls before persons, and "film/" for a film that a class will play there.
void AddLivePictures();

/// Lets an object that is there show any picture, living or not, in place of what it showed. The colour and whether it
/// catches pointers stay; a person who was there already only changes. None when it then shows nothing.
Graphic* ShowPicture(SceneObject& object, std::string_view picture);

}  // namespace engine
