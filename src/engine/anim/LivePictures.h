#pragma once

#include <string_view>

namespace engine {

class Graphic;
class SceneObject;

/// Lets layouts show live pictures wherever they name a picture: "person/mila?face=smile", "room/shop?set=evening",
/// "room-front/" for the layers of a room that are in front of people, and "film/" for a film that a class will play.
void RegisterLivePictures();

/// Shows a picture, live or not, on an object in place of what it showed. The object keeps its colour and whether it
/// catches the pointer. A person who is already there is changed, not replaced. Returns nullptr if the object then
/// shows nothing.
Graphic* ShowPicture(SceneObject& object, std::string_view picture);

}  // namespace engine
