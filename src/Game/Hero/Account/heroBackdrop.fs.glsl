#version 330
in vec2 spot;
out vec4 colour;

uniform vec3 frame; // metres: half the width and half the height of the picture, and how high its middle lies
uniform float underworld;

vec3 inWorld(vec3 above, vec3 below) { return mix(above, below, underworld); }
float below(float y, float ridge) { return smoothstep(0.004, -0.004, y - ridge); }

// A row of fir trees, or of rock spires.
float tips(float x, float across) { return 1.0 - abs(fract(x / across) * 2.0 - 1.0); }

void main()
{
    vec2 p = spot * frame.xy + vec2(0.0, frame.z);
    vec3 c = mix(inWorld(vec3(0.98, 0.93, 0.78), vec3(0.62, 0.30, 0.42)), inWorld(vec3(0.42, 0.68, 0.86), vec3(0.13, 0.10, 0.25)), smoothstep(0.5, 2.1, p.y));
    c += inWorld(vec3(0.16, 0.13, 0.06), vec3(0.16, 0.09, 0.14)) * smoothstep(0.95, 0.0, distance(p, vec2(0.0, 1.15)));

    c = mix(c, inWorld(vec3(0.62, 0.76, 0.78), vec3(0.36, 0.20, 0.38)), below(p.y, 0.74 + 0.11 * sin(p.x * 2.3 + 2.2) + 0.04 * sin(p.x * 6.1)));
    c = mix(c, inWorld(vec3(0.42, 0.64, 0.52), vec3(0.25, 0.15, 0.32)), below(p.y, 0.47 + 0.05 * sin(p.x * 3.0) + 0.13 * tips(p.x, 0.13) * (0.7 + 0.3 * sin(floor(p.x / 0.13) * 2.4))));
    vec3 meadow = mix(inWorld(vec3(0.40, 0.62, 0.28), vec3(0.19, 0.16, 0.27)), inWorld(vec3(0.62, 0.78, 0.40), vec3(0.33, 0.25, 0.40)), smoothstep(-0.3, 0.42, p.y));
    c = mix(c, meadow, below(p.y, 0.40 - 0.07 * p.x * p.x));
    c = mix(c, inWorld(vec3(0.84, 0.76, 0.54), vec3(0.42, 0.34, 0.46)), smoothstep(1.0, 0.94, length(p / vec2(0.66, 0.13))));

    colour = vec4(c * (1.0 - 0.16 * smoothstep(0.6, 1.5, length(spot))), 1.0);
}
