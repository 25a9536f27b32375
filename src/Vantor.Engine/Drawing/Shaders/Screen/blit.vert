// A texture drawn over the screen, reprojected by its vertices.
layout(location = 0) in vec2 position; // -1 to 1
layout(location = 1) in vec2 texturePoint;

out vec2 texturePlace;

void main() {
    texturePlace = texturePoint;
    gl_Position = vec4(position, 0, 1);
}
