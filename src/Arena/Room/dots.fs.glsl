#version 330 core
in vec2 vMetres;

out vec4 colour;

const float APART = 0.09, RADIUS = 0.09;

void main()
{
    vec2 cell = vMetres / APART;
    float blur = length(fwidth(cell)) * 0.5;
    float covered = 1.0 - smoothstep(RADIUS - blur, RADIUS + blur, length(fract(cell) - 0.5));
    // Far dots would flicker: they fade.
    colour = vec4(0.9 * covered * clamp(1.25 - blur * 4.0, 0.0, 1.0));
}
