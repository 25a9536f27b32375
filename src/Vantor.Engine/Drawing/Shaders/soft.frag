in vec4 spot;
in vec4 spotTint;
out vec4 color;

void main() {
    vec2 outside = max(abs(spot.xy) - spot.zw, 0.) / (1. - spot.zw);
    float left = max(1. - dot(outside, outside), 0.);
    color = spotTint * (left * left);
}
