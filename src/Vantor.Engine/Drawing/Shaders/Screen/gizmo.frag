in vec4 faceTint;
out vec4 color;

void main() {
    color = faceTint;
}
