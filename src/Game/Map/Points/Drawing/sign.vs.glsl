#version 330 core
layout(location = 0) in vec2 corner;
uniform vec4 place;          // top left corner and size, as shares of the picture
uniform vec4 inked;          // the part of the sign that is not empty: top left and bottom right, as shares of it
out vec2 spot;

void main() {
    spot = mix(inked.xy, inked.zw, corner);
    vec2 at = place.xy + spot * place.zw;
    gl_Position = vec4(at.x * 2.0 - 1.0, 1.0 - at.y * 2.0, 0.0, 1.0);
}
