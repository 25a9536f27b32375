in float dark;
out vec4 color;

void main() { color = vec4(0, 0, .01 * dark, dark); }
