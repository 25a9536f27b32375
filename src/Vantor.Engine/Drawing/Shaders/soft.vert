// Soft spots: shade under feet, light on walls, glow, smoke, sparks.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 corner; // across, up; then the share of each half that doesn't fade, below 0 if that is round
layout(location = 2) in vec4 tint;   // as it is added; w: how much it covers

out vec4 spot;
out vec4 spotTint;

void main() {
    spot = corner;
    spotTint = tint;
    gl_Position = viewProjection * vec4(position, 1);
}
