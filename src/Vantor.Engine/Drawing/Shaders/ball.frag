in vec2 across;
flat in vec4 ballTint;
flat in vec4 ballEmission;
flat in vec3 light;
flat in float covered;
out vec4 color;

void main() {
    float square = dot(across, across);
    float front = sqrt(max(1. - square, 0.));
    float opacity = ballTint.a * clamp((1. - square) / max(length(vec2(dFdx(square), dFdy(square))), 1e-4) + .5, 0., 1.);

    float lit = dot(vec3(across, front), light) * .5 + .5;
    float rim = (1. - front) * (1. - front);
    float shine = lit * lit;
    shine *= shine; shine *= shine; shine *= shine;
    vec3 c = mix(ballTint.rgb * .85, ballTint.rgb * 1.05 + vec3(.02, .09, .065), smoothstep(.18, .98, lit));
    c += vec3(1., .80, .70) * (rim * .10) + vec3(.5, .42, .38) * (shine * .30);
    c = min(c + ballEmission.rgb, vec3(1.));

    c = mix(c, fog.rgb, covered);
    color = vec4((c + noise()) * opacity, opacity);
}
