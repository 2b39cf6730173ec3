// A scratch pad that slides up over a screen. Nothing on it is kept for others.
#pragma once
#include "engine/ui/drawing_surface.h"

class FreeDrawPanel : public Component {
 public:
  Ref<SceneObject> DrawPanel;
  Ref<DrawingSurface> DrawPanelImage;
  Vec2 DrawPanelInPosition, DrawPanelOutPosition;  // open, and closed below the screen
  FIELDS(FreeDrawPanel, DrawPanel, DrawPanelImage)
  ACTIONS(FreeDrawPanel, OnPanelOpenButton, OnCloseButton, OnRedPaintClick, OnBlackPaintClick, OnEraserPaintClick, OnClearButton)

  void OnPanelOpenButton();
  void OnCloseButton();
  void OnRedPaintClick() { usePen(Colour::hex(0xFF0000), 3); }
  void OnBlackPaintClick() { usePen(Colour::hex(0x000000), 3); }
  void OnEraserPaintClick() { usePen(DrawPanelImage->background, 10); }
  void OnClearButton() { DrawPanelImage->reset(); }

 protected:
  void start() override;

 private:
  void usePen(Colour colour, int width);
};
