// A texture drawn over the screen, reprojected by its vertices.
layout(location = 0) in vec2 position; // -1 to 1
layout(location = 1) in vec2 texture;

out vec2 texturePlace;

void main() {
    texturePlace = texture;
    gl_Position = vec4(position, 0, 1);
}
