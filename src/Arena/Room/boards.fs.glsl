#version 330 core
in vec2 vCorner;

uniform sampler2D painting;

out vec4 colour;

void main()
{
    colour = vec4(texture(painting, vCorner * 0.5 + 0.5).rgb, 1.0);
}
