uniform sampler2D atlas;

in vec2 glyphPlace;
in vec4 glyphTint;
out vec4 color;

void main() {
    vec4 straight = glyphTint * texture(atlas, glyphPlace);
    color = vec4(straight.rgb * straight.a, straight.a);
}
