/*
 * Slides the pad between the middle of the camera's view and a point 15 units below it; the colour
 * buttons and the eraser all set the pen of one drawing surface.
 */
#include "app/free_draw_panel.h"

#include "engine/scene/canvas.h"

void FreeDrawPanel::start() {
  DrawPanelInPosition = Camera::view().middle();
  DrawPanelOutPosition = DrawPanelInPosition - Vec2(0, 15);
}

void FreeDrawPanel::OnPanelOpenButton() {
  if (DrawPanel->shownItself()) return;
  DrawPanel->moveTo(DrawPanelOutPosition);
  move(DrawPanel).to(DrawPanelInPosition).in(0.3);
  DrawPanel->show();
}

void FreeDrawPanel::OnCloseButton() {
  move(DrawPanel).to(DrawPanelOutPosition).in(0.3).then([this] { DrawPanel->hide(); });
  // A pad closed with the eraser in hand opens with the red pen again.
  OnRedPaintClick();
}

void FreeDrawPanel::usePen(Colour colour, int width) {
  DrawPanelImage->penColour = colour;
  DrawPanelImage->penWidth = width;
}
COMPONENT(FreeDrawPanel)
