#version 330 core
layout(location = 0) in vec2 corner;

uniform mat4 viewProjection;
uniform vec3 centre;
uniform vec2 reach;

out vec2 vCorner;
out vec2 vMetres;

void main()
{
    vCorner = corner;
    vMetres = corner * reach;
    gl_Position = viewProjection * vec4(centre + vec3(vMetres.x, 0.0, vMetres.y), 1.0);
}
