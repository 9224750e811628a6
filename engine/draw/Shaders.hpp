// The look: painted light in two tones, an outline, one hard highlight, a soft cast shadow.
// Cheap enough for machines without a graphics chip: the colours for light and shade stand ready in the corners.
#pragma once

struct ShaderText {
    const char *corners, *ink;
};

// What the corners of every solid thing are given.
#define SOLID_CORNERS                                                                                                                      \
    "layout(location = 0) in vec3 at;     layout(location = 1) in vec3 normal; layout(location = 2) in vec4 colour;"                       \
    "layout(location = 3) in vec4 shade;  layout(location = 4) in float line;"                                                             \
    "invariant gl_Position; uniform mat4 camera; uniform mat3 turn; uniform vec4 tint; uniform vec3 eye;"

inline constexpr ShaderText BODY_SHADER{SOLID_CORNERS R"(
uniform mat4 sun;
uniform mat3x2 toPattern;
uniform mat3 toLight;    // gives how much a side faces the light, and how far it is from mirroring it, across and up
uniform vec3 lift, ambient;
uniform float gloss, rimStrength;
centroid out vec3 onMap, way;
out float glow;
out vec2 onPattern;
flat out vec3 lit, unlit;    // a triangle has one colour: nothing to blend
void main() {
    gl_Position = camera * vec4(at, 1);
    vec3 outwards = normalize(turn * normal);
    way = toLight * outwards;
    way.y += (1. - max(colour.a, gloss)) * 4.;    // what is dull never mirrors it
    onMap = (sun * vec4(at + normal * lift, 1)).xyz;
    onPattern = toPattern * at;
    glow = smoothstep(.55, .9, 1. - dot(outwards, eye)) * max(smoothstep(.3, .8, outwards.y) * .07, rimStrength);    // more light from above
    lit = min(colour.rgb * tint.rgb * 1.03, 1.);
    unlit = shade.rgb * tint.rgb * ambient;
})",
                                        R"(
uniform sampler2DShadow shadows;
uniform sampler2D pattern;
uniform vec3 patternInk, glowColour;
uniform vec4 tint;
uniform float body;    // how much of it one sees where it does not shine
centroid in vec3 onMap, way;
in float glow;
in vec2 onPattern;
flat in vec3 lit, unlit;
out vec4 ink;
float sunshine() {    // LOOKS: so many into the shadow map
#if LOOKS > 0
    const vec3 one = vec3(1.05, .45, 0) / 1024. * (LOOKS > 2 ? 1. : .7), two = vec3(-one.y, one.x, 0);
    float open = texture(shadows, onMap + one) + texture(shadows, onMap - one);
    if (LOOKS > 2) open += texture(shadows, onMap + two) + texture(shadows, onMap - two);
    vec2 off = abs(onMap.xy - .5);
    return min(open / float(LOOKS) + max(max(off.x, off.y) * 25. - 11.5, 0.), 1.);    // shadows fade out towards the map's border
#else
    return 1.;
#endif
}
void main() {
    float sun = sunshine();
    float tone = smoothstep(-.05, .22, way.x) * (.14 + .86 * sun);
    tone = max(tone, -way.x * .3);    // light that the table throws back keeps shaded things round
    vec3 paint = mix(unlit, lit, tone);
#ifdef PATTERN
    paint *= 1. - patternInk * texture(pattern, onPattern).r;
#endif
    float shine = sun * clamp((.014 - dot(way.yz, way.yz)) * 420., 0., .92);
    ink = vec4(mix(paint + min(glow, 1.) * glowColour, vec3(1, .995, .97), shine), 1) * tint.a * mix(body, 1., shine);
})"};

inline constexpr const char* ONE_COLOUR = "flat in vec4 paint; out vec4 ink; void main() { ink = paint; }";

inline constexpr ShaderText DRAWING_SHADER{SOLID_CORNERS R"(
flat out vec4 paint;
void main() {
    gl_Position = camera * vec4(at, 1);
    paint = vec4(colour.rgb * tint.rgb, 1) * tint.a;
})",
                                           ONE_COLOUR};

// The shape once more, pushed out along its normals by so many pixels.
inline constexpr ShaderText LINE_SHADER{SOLID_CORNERS R"(
uniform vec2 pixel;
uniform vec3 depthRule;    // z: 1 on a flat camera
uniform float nearer;
flat out vec4 paint;
void main() {
    vec4 place = camera * vec4(at, 1), outwards = camera * vec4(normal, 0);
    place.xy += normalize((outwards.xy - place.xy * outwards.w / place.w) / pixel + 1e-6) * line * pixel * place.w;
    vec3 way = normalize(turn * normal);
    float aloof = max(smoothstep(.93, .99, dot(way, eye)), smoothstep(.65, .85, way.y));    // looks at you, or up
    float near = nearer - max(nearer, 0.) * 3. * aloof;
    place.z = depthRule.z > 0. ? place.z - near * depthRule.x : (depthRule.x + depthRule.y / (place.w - near)) * place.w;
    gl_Position = place;
    vec3 own = colour.rgb * tint.rgb;
    paint = vec4(mix(own * shade.rgb * tint.rgb * .5, vec3(.30, .10, .22), .3), 1) * tint.a;
})",
                                        ONE_COLOUR};

inline constexpr ShaderText DEPTH_SHADER{SOLID_CORNERS "void main() { gl_Position = camera * vec4(at, 1); }", "void main() {}"};

// Sprites, lines, letters and the stages' pictures. A letter's picture tells how far away its border is.
inline constexpr ShaderText CARD_SHADER{R"(
layout(location = 0) in vec4 at; layout(location = 1) in vec2 atPicture; layout(location = 2) in vec4 colour; layout(location = 3) in vec2 cut;
out vec2 onPicture;
out vec4 paint;
flat out vec2 border;
void main() {
    gl_Position = at;
    onPicture = atPicture;
    paint = colour;
    border = cut;
})",
                                        R"(
uniform sampler2D picture;
in vec2 onPicture;
in vec4 paint;
flat in vec2 border;
out vec4 ink;
void main() {
#if defined(LETTERS)
    ink = paint * clamp((texture(picture, onPicture).r - border.x) * border.y + .5, 0., 1.);
#elif defined(SMOOTHED)
    // Where light and dark meet, the picture is blurred along that edge. Here `border` is the size of a pixel.
#ifdef PIXELS
#define SEEN(x, y) texelFetch(picture, clamp(ivec2(gl_FragCoord.xy) + ivec2(x, y), ivec2(0), ivec2(1. / border + .5) - 1), 0)
#else
#define SEEN(x, y) texture(picture, onPicture + vec2(x, y) * border)
#endif
    vec4 middle = SEEN(0, 0), left = SEEN(-1, 0), right = SEEN(1, 0), below = SEEN(0, -1), above = SEEN(0, 1);
    const vec4 BRIGHT = vec4(.3, .6, .1, -.9);
    vec2 slope = abs(vec2(dot(right - left, BRIGHT), dot(above - below, BRIGHT)));
    vec2 along = min(slope.yx * .3 / (min(slope.x, slope.y) + .12), 1.);
    ink = middle + along.x * ((left + right) * .5 - middle) + along.y * ((below + above) * .5 - middle);
#elif defined(PIXELS)
    ink = texelFetch(picture, ivec2(gl_FragCoord.xy), 0);
#elif defined(PICTURE)
    ink = paint * texture(picture, onPicture);
#else
    ink = paint;
#endif
})"};
