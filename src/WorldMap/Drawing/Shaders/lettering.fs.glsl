#include air.glsl
uniform sampler2D letters;   // red: the letters, green: the letters with their rim
uniform vec3 ink, rim;
uniform float strength;
in vec2 spot, fog;
out vec4 colour;

void main() {
    vec2 cover = texture(letters, spot, -0.8).rg;
    colour = vec4(veiled(mix(rim, ink, cover.r / max(cover.g, 0.01)), fog), cover.g * strength * (1.0 - fog.x));
}
