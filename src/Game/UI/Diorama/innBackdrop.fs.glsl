#version 330 core
// The tavern from within: plaster between beams, a panelled wall and floorboards, by lamplight.
in vec2 spot;
uniform float aspect;
out vec4 colour;

float under(float height) { return smoothstep(0.006, -0.006, spot.y - height); }
float stripe(float at, float width) { return smoothstep(width + 0.012, width - 0.012, abs(fract(at) - 0.5)); }

void main()
{
    float x = spot.x * aspect;
    vec3 beam = vec3(0.38, 0.22, 0.14);
    vec3 room = mix(vec3(0.95, 0.78, 0.52), beam, max(stripe(x * 0.7, 0.045), 1.0 - under(0.86)));
    room = mix(room, mix(vec3(0.56, 0.33, 0.19), beam, stripe(x * 4.0, 0.03)), under(0.02));
    room = mix(room, beam, under(0.06) - under(-0.01));

    // The boards run together behind the wall. A row of pixels at that very height would divide by zero and be black.
    float boards = x / max(0.5 - spot.y, 0.1) * 2.6;
    vec3 floor_ = mix(vec3(0.72, 0.47, 0.26) * (0.94 + 0.06 * sin(floor(boards + 0.5) * 7.3)), beam, 0.7 * stripe(boards, 0.02));
    room = mix(room, floor_ * mix(1.0, 0.7, smoothstep(-0.7, -0.45, spot.y)), under(-0.45));
    colour = vec4(room * mix(vec3(1.05, 1.0, 0.92), vec3(0.55, 0.45, 0.45), smoothstep(0.3, 1.5, length(spot - vec2(0.0, 0.15)))), 1.0);
}
