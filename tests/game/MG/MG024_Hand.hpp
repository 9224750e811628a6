// How a person fills the blender: press its switch, then pour whenever its lamp is green.
#pragma once
class Cook;

void pourAndBlend(Cook& cook);
