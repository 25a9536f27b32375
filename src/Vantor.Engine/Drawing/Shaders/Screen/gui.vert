layout(location = 0) in vec2 place;
layout(location = 1) in vec2 atlasPlace;
layout(location = 2) in vec4 tint;

uniform vec2 screenSize;

out vec2 glyphPlace;
out vec4 glyphTint;

void main() {
    glyphPlace = atlasPlace;
    glyphTint = tint;
    gl_Position = vec4(place / screenSize * vec2(2, -2) + vec2(-1, 1), 0, 1);
}
