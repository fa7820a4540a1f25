#version 330 core
uniform sampler2D picture;
uniform float alpha;
in vec2 spot;
out vec4 colour;

void main() {
    // Leaning towards the larger mipmap keeps digits sharp.
    colour = texture(picture, spot, -0.6) * alpha;
}
