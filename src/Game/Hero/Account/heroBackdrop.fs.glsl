#version 330
in vec2 spot;
out vec4 colour;

uniform vec3 frame; // metres: half the width and half the height of the picture, and how high its middle lies
uniform vec3 colours[8];

float below(float y, float ridge) { return smoothstep(0.004, -0.004, y - ridge); }

// A row of fir trees, or of rock spires.
float tips(float x, float across) { return 1.0 - abs(fract(x / across) * 2.0 - 1.0); }

void main()
{
    vec2 p = spot * frame.xy + vec2(0.0, frame.z);
    vec3 c = mix(colours[0], colours[1], smoothstep(0.5, 2.1, p.y));
    c += colours[2] * smoothstep(0.95, 0.0, distance(p, vec2(0.0, 1.15)));

    c = mix(c, colours[3], below(p.y, 0.74 + 0.11 * sin(p.x * 2.3 + 2.2) + 0.04 * sin(p.x * 6.1)));
    c = mix(c, colours[4], below(p.y, 0.47 + 0.05 * sin(p.x * 3.0) + 0.13 * tips(p.x, 0.13) * (0.7 + 0.3 * sin(floor(p.x / 0.13) * 2.4))));
    vec3 meadow = mix(colours[5], colours[6], smoothstep(-0.3, 0.42, p.y));
    c = mix(c, meadow, below(p.y, 0.40 - 0.07 * p.x * p.x));
    c = mix(c, colours[7], smoothstep(1.0, 0.94, length(p / vec2(0.66, 0.13))));

    colour = vec4(c * (1.0 - 0.16 * smoothstep(0.6, 1.5, length(spot))), 1.0);
}
