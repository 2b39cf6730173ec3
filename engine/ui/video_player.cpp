#include "engine/ui/video_player.h"

COMPONENT(VideoPlayer)
