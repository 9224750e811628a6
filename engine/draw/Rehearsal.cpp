/*
 * Draws a small scene once in each of several qualities before the game shows anything, so that
 * shaders are compiled now and not in the middle of play. The scene is loaded like other content,
 * gets what its text leaves out, and is destroyed at the end. It needs openPicture() first and a
 * screen size above zero, or drawPicture() draws nothing.
 */
#include "engine/content/Content.hpp"
#include "engine/draw/Picture.hpp"
#include "engine/look/Camera.hpp"
#include "engine/particles/ParticleSystem.hpp"
#include "engine/world/World.hpp"

// One of each kind that is drawn in its own way, all of them in sight.
static constexpr const char* STILL_LIFE = R"(
eye:    {at: [0, 0, 100], turn: [0, 180, 0], Camera: {layers: [0]}}
glass:  {Camera: {flat: yes, layers: [1], order: 1}}
wall:   {at: [0, 0, -15], box: [22, 9, 1], colour: rim, Renderer: {pattern: TILES}}
table:  {at: [0, -9, -5], box: [22, 1, 9], colour: honey, Renderer: {pattern: WOOD}}
board:  {at: [-12, -7, 0], box: [5, 1, 5], colour: honey, Renderer: {pattern: GRAIN}}
tray:   {at: [12, -7, 0], box: [5, 1, 5], colour: rim}
egg:    {at: [-12, -4, 0], ball: 3, colour: rim, glossy: yes}
ghost:  {at: [-5, -4, 0], ball: 3, colour: rim, Renderer: {colour: [1, 1, 1, 0.5]}}
head:   {at: [3, -4, 0], ball: 3, colour: rim, Seamless: }
mouth:  {at: [3, -4, 4], disc: [1, 1], colour: rim}
drops:  {at: [12, 0, 0], ParticleSystem: {silhouette: drop, count: 1, life: 9, size: 3}}
word:   {at: [0, 4, 0], size: 0.1, Text: {text: a}}
sign:   {at: [-5, 2, 0], Quad: {size: [3, 3]}}
splash: {layer: 1, at: [99, 0, 0], ParticleSystem: {silhouette: drop, count: 1, life: 9, size: 30}}
title:  {layer: 1, Text: {text: a}}
card:   {layer: 1, Quad: {size: [50, 50]}}
)";

void rehearsePicture()
{
    addContent("engine/still life", STILL_LIFE);
    const Ref<Object> scene = copy(loadTemplate("engine/still life"));
    // A single half-transparent pixel, its colour already multiplied by alpha, makes the quads
    // blend.
    const Texture     glass(TextureData{.pixels = {0x80808080}, .width = 1, .height = 1});
    scene->forEach<Quad>([&](Quad& quad) { quad.texture = glass; });
    scene->forEach<ParticleSystem>([](ParticleSystem& system) {
        system.play();
        system.lateFrame();    // gives birth to them
    });
    // Four samples, one sample at full size, and one sample on a smaller picture that has to be
    // stretched. No two of them look alike to looksLike().
    for (const Quality quality : {Quality{}, Quality{Samples::ONE}, Quality{Samples::ONE, 0.65f}})
        drawPicture(int(screenSize.x), int(screenSize.y), quality);
    scene->setActive(false);
    destroy(scene);
}
