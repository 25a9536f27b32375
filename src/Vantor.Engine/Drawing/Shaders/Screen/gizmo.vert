layout(location = 0) in vec3 place;
layout(location = 1) in vec4 tint;

out vec4 faceTint;

void main() {
    faceTint = tint;
    gl_Position = viewProjection * vec4(place, 1);
}
