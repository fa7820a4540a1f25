#version 330 core
layout(location = 0) in vec2 corner;
uniform vec4 place;          // top left corner and size, as shares of the picture
out vec2 spot;

void main() {
    spot = corner;
    vec2 at = place.xy + corner * place.zw;
    gl_Position = vec4(at.x * 2.0 - 1.0, 1.0 - at.y * 2.0, 0.0, 1.0);
}
