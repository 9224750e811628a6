// Foods made of loose pieces, which lie, roll and are pushed each by itself. MG003_Saute_Ingred fries such heaps.
#pragma once
#include "engine/Component.hpp"

enum class eColliderType;

// Copies of these in turn, in a spiral that rises as it grows: so they patter down one after the other.
void scatterPieces(Ref<Object> heap, const List<Template<>>& kinds, int count, float radius);

// Each piece becomes a body of that weight. Drag slows its way, spinDrag its turning.
void loosenPieces(Ref<Object> heap, eColliderType shape, float mass, float drag, float spinDrag);

void tossPieces(Ref<Object> heap, float speed);    // all of them hop

// Where the next piece lies when all are laid out in rows, the first ones at the back. From the middle; room is for each.
vec3 placeInRows(int number, int all, int columns, vec2 room);
