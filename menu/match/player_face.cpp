#include "menu/match/player_face.h"

#include "engine/ui/image.h"
#include "net/room_service.h"

static constexpr int kFaces = 8;

void ShowFace(const Ref<SceneObject>& row, const RoomMember& player) {
  row->child("Face")->get<Image>()->picture = joined("friend:", (player.ActorNumber - 1) % kFaces + 1);
  const RoomMember* me = RoomService::own().me();
  row->child("Own")->setShown(me && me->ActorNumber == player.ActorNumber);
}
