in vec2 across;
in vec4 ribbonTint;
out vec4 color;

void main() {
    color = ribbonTint * clamp(across.y + .5 - abs(across.x), 0., 1.);
}
