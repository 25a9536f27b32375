noperspective in vec2 across;
in vec4 ribbonTint;
out vec4 color;

void main() {
    color = ribbonTint * (clamp(max(across.y, .6) + .5 - abs(across.x), 0., 1.) * min(across.y / .6, 1.));
}
