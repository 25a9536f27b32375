// Post-process antialiasing in one pass: five exact reads find the strongest edge, one filtered read is moved towards it.
out vec4 color;

uniform sampler2D source;
uniform vec2 pixel;

// Red and green tell brightness well enough.
float brightness(ivec2 place) {
    vec2 c = texelFetch(source, clamp(place, ivec2(0), textureSize(source, 0) - 1), 0).rg;
    return c.x + c.y;
}

void main() {
    ivec2 p = ivec2(gl_FragCoord.xy);
    float here = brightness(p);
    float up = brightness(p + ivec2(0, 1)), down = brightness(p - ivec2(0, 1));
    float right = brightness(p + ivec2(1, 0)), left = brightness(p - ivec2(1, 0));
    float across = abs(right + left - 2. * here), along = abs(up + down - 2. * here);
    float strongest = max(max(abs(right - here), abs(left - here)), max(abs(up - here), abs(down - here)));
    vec2 towards = along > across
        ? vec2(0, sign(abs(up - here) - abs(down - here)))
        : vec2(sign(abs(right - here) - abs(left - here)), 0);
    float share = clamp(strongest * 8. - .25, 0., 1.) * (.18 + .30 * min(across, along) / (max(across, along) + .02));
    color = vec4(texture(source, (gl_FragCoord.xy + towards * share) * pixel).rgb, 1);
}
