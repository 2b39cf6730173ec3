// What tells the planets apart besides their colour.
#pragma once
#include "engine/draw/painter.h"

// On a ball around the matrix's origin, whose face is drawn already; planets count from 1 to 8.
void drawPlanetSurface(Painter& p, const Matrix& m, int planet, double radius, Colour face, Colour mark);
