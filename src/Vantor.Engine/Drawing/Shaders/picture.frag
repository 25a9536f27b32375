in vec2 texturePlace;
out vec4 color;

uniform sampler2D picture;
uniform float opacity;

void main() { color = texture(picture, texturePlace) * opacity; }
