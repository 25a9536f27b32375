in vec2 texturePlace;
out vec4 color;

uniform sampler2D source;
uniform float shown;

void main() { color = texture(source, texturePlace) * shown; }
