#version 330 core
// A painted landscape: sky, far hills, a line of trees or dunes, and the ground.
in vec2 spot;
uniform vec3 colours[6];
uniform float aspect;
uniform float desert; // 1 for dunes, 0 for trees
out vec4 colour;

float under(float height) { return smoothstep(0.006, -0.006, spot.y - height); }

void main()
{
    float x = spot.x * aspect;
    vec3 land = mix(colours[1], colours[0], smoothstep(-0.1, 1.0, spot.y));
    land = mix(land, colours[1], 0.55 * smoothstep(0.85, 0.0, length(vec2(x, spot.y - 0.25))));

    float hills = 0.16 + 0.11 * sin(x * 2.3 + 4.2) + 0.04 * sin(x * 5.1);
    land = mix(land, mix(colours[2], colours[1], 0.5 * smoothstep(hills, -0.3, spot.y)), under(hills));

    // Pointed crowns that grow towards both sides and leave the middle free. In a wide picture they stop growing.
    float row = x * 6.0, tall = 0.7 + 0.3 * sin(floor(row) * 2.4), side = min(abs(x), 0.9);
    float trees = -0.24 + 0.1 * side * side + (1.0 - abs(fract(row) * 2.0 - 1.0)) * tall * (0.08 + 0.3 * side);
    float dunes = -0.1 + 0.06 * sin(x * 2.1 + 1.2) + 0.02 * sin(x * 4.7);
    land = mix(land, mix(colours[3], colours[2], 0.3), under(mix(trees, dunes, desert)));

    float ground = -0.25 - 0.06 * x * x;
    land = mix(land, mix(colours[4], colours[5], smoothstep(0.1, 1.1, length(vec2(x * 0.8, (spot.y + 0.55) * 1.5)))), under(ground));
    colour = vec4(land, 1.0);
}
