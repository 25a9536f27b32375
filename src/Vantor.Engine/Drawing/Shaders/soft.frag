in vec4 spot;
in vec4 spotTint;
out vec4 color;

void main() {
    vec2 outside = spot.z < 0. // a round core
        ? vec2(max(length(spot.xy) + spot.z, 0.) / (1. + spot.z), 0.)
        : max(abs(spot.xy) - spot.zw, 0.) / (1. - spot.zw);
    float left = max(1. - dot(outside, outside), 0.);
    color = spotTint * (left * left);
}
