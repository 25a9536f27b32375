in vec2 texturePlace;
out vec4 color;

uniform sampler2D picture;
uniform float shown;

void main() { color = texture(picture, texturePlace) * shown; }
