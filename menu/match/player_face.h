// Children who don't read yet find themselves and their friends in every list of a match by their faces.
#pragma once
#include "app/model/rooms.h"
#include "engine/scene/scene_object.h"

// Puts the player's face on the row's child "Face"; the child "Own" marks one's own row.
void ShowFace(const Ref<SceneObject>& row, const RoomMember& player);
