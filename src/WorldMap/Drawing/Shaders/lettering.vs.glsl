#include air.glsl
layout(location = 0) in vec2 corner;
uniform vec3 middle, across, upward;     // whole width and height
out vec2 spot, fog;

void main() {
    vec3 p = middle + across * (corner.x - 0.5) + upward * (corner.y - 0.5);
    spot = vec2(corner.x, 1.0 - corner.y);
    fog = haze(p);
    gl_Position = project(p);
}
