// The look of everything solid: painted light in two tones, an outline, one hard highlight, a cast shadow.
// Cheap enough for machines without a graphics chip: the colours for light and shade stand ready in the corners.
#pragma once

inline const char* const HEAD = R"(#version 300 es
precision highp float; precision highp sampler2DShadow;
layout(location = 0) in vec3 at; layout(location = 1) in vec3 normal; layout(location = 2) in vec4 colour; layout(location = 3) in vec4 shade; layout(location = 4) in float line;
uniform mat4 camera, sun, place; uniform mat3 turn; uniform vec4 tint; uniform vec3 eye, light, lens; uniform vec2 pixel; uniform float nearer;
)";

inline const char* const BODY     = R"(
out vec3 S; out vec4 N; flat out vec4 C; flat out vec3 D; out vec3 W;    // a triangle has one colour: nothing to blend
void main() {
    vec3 n = normalize(turn * normal);
    gl_Position = camera * vec4(at, 1);
    S = (sun * vec4(at + normal * .15, 1)).xyz;
    N = vec4(n, smoothstep(.6, .9, 1. - dot(n, eye)) * smoothstep(.3, .8, n.y) * .08);    // a little more light from above
    C = vec4(min(colour.rgb * tint.rgb * 1.04, 1.), colour.a); D = shade.rgb * tint.rgb;
    W = (place * vec4(at, 1)).xyz;
})";
inline const char* const BODY_INK = R"(#version 300 es
precision highp float; precision highp sampler2DShadow;
in vec3 S; in vec4 N; flat in vec4 C; flat in vec3 D; in vec3 W;
uniform sampler2DShadow shadows; uniform vec3 light, middle; uniform vec4 tint; out vec4 o;
float hash(float i) { return fract(sin(i * 12.9898) * 4375.85); }
#define PLAIN 1.
#define TILES mix(1., .86, smoothstep(.46, .48, max(abs(fract(W.x / 9.) - .5), abs(fract(W.y / 9.) - .5))))
#define WOOD grain(W.x, W.z)
float grain(float x, float z) {    // planks, each with waves of its own
    float plank = floor(z / 11.), wave = z * 1.9 + sin(x * .045 + hash(plank) * 40.) * 3.2 + sin(x * .17 + plank * 2.) * .5;
    float lines = smoothstep(.55, .95, sin(wave)) * smoothstep(-.6, .5, sin(x * .06 + hash(plank + floor(wave / 6.283)) * 30.));
    return (1. - .1 * lines) * (1. - .05 * hash(plank * 3.)) * (1. - .3 * smoothstep(.486, .493, abs(fract(z / 11.) - .5)));
}
void main() {
    float lit = texture(shadows, S), up = dot(N.xyz, middle);
    vec3 c = mix(D, C.rgb, clamp(dot(N.xyz, light) * 3.7 + .19, 0., 1.) * lit) * PATTERN + N.w;    // two tones with a short soft step
    float shine = C.a * lit * step(.987 * dot(N.xyz, N.xyz), up * abs(up));
    o = vec4(mix(c, vec3(1, .995, .97), shine * .92) * tint.a, tint.a);
})";

// The shape once more, pushed out along its normals. Its far side gives the lines round things; its near side, a little nearer, those
// where it stands on another or dips into it.
inline const char* const LINE     = R"(
flat out vec4 C;
void main() {
    vec4 p = camera * vec4(at, 1);
    p.xy += normalize((camera * vec4(normal, 0)).xy / pixel + 1e-6) * line * pixel * p.w;
    float near = nearer * mix(1., -4., smoothstep(.65, .85, dot(normalize(turn * normal), eye)));    // not what looks at you
    p.z = lens.z > 0. ? p.z - near * lens.z : (lens.x + lens.y / (p.w - near)) * p.w;
    gl_Position = line > 0. ? p : vec4(2, 2, 2, 1);
    vec3 c = colour.rgb * tint.rgb;
    C = vec4(mix(c * c * .42, vec3(.30, .12, .26), .25) * tint.a, tint.a);
})";
inline const char* const LINE_INK = R"(#version 300 es
precision highp float; flat in vec4 C; out vec4 o; void main() { o = C; })";

inline const char* const CAST     = "void main() { gl_Position = camera * vec4(at, 1); }";
inline const char* const CAST_INK = "#version 300 es\nvoid main() {}";

// Flat pictures. For letters the picture holds two masks: 1 the letters, 2 their edges, which lie below all letters.
inline const char* const FLAT     = R"(
out vec2 at_picture; void main() { gl_Position = camera * vec4(at.xy, 0, 1); at_picture = normal.xy; })";
inline const char* const FLAT_INK = R"(#version 300 es
precision highp float; in vec2 at_picture; uniform sampler2D picture; uniform vec4 tint, edge; uniform float letters; out vec4 o;
void main() {
    vec4 t = texture(picture, at_picture);
    if (letters > 0.) o = letters > 1. ? vec4(edge.rgb, 1) * t.g * edge.a * tint.a : vec4(tint.rgb, 1) * t.r * tint.a;
    else o = vec4(t.rgb * tint.rgb, t.a) * tint.a;
})";
