#version 330 core
in vec2 vCorner;

uniform float filled;
uniform float heading; // the ring fills clockwise from its far side
uniform vec3 paint;

out vec4 colour;

const vec3 GOLD = vec3(1.0, 0.76, 0.14), DARK = vec3(0.11, 0.06, 0.09);

void main()
{
    float radius = length(vCorner), blur = fwidth(radius), off = abs(radius - 0.8);
    bool isFilled = fract((atan(vCorner.x, vCorner.y) - heading) / 6.2832) < filled;
    float width = isFilled ? 0.12 : 0.05;
    float band = 1.0 - smoothstep(width - blur, width + blur, off);
    float ground = (1.0 - smoothstep(0.16 - blur, 0.16 + blur, off)) * 0.55;
    vec4 inside = vec4(GOLD, 1.0) * 0.35 * (1.0 - smoothstep(-blur, blur, radius - 0.64 * filled));
    colour = mix(vec4(DARK, 1.0) * ground + inside, vec4(isFilled ? GOLD : paint, 1.0), band);
}
