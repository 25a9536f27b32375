// A capsule is all the balls between its two ends. The share of the way from one to the other tells which is meant.
in vec4 onQuad;
flat in vec4 shape;
flat in vec4 surface, toKey, toSky;
out vec4 color;

#ifdef HIT
in vec3 ray;
uniform vec3 emission;
uniform vec4 flash;
#endif

void main() {
    // The ball at a share s stands out of the quad by the root of c + 2bs - as^2.
    float a = shape.x * shape.x - shape.y * shape.y;
    float b = shape.y + shape.x * onQuad.x;
    float c = 1. - dot(onQuad.xy, onQuad.xy);

    // The one that stands out most makes the outline, which fades over one pixel. What is thin fades as a whole.
    float widest = clamp(b * max(shape.z, 0.), 0., 1.);
    float inside = 1. + shape.y * widest - length(vec2(onQuad.x - shape.x * widest, onQuad.y));
    float opacity = min(min(inside * onQuad.z + .5, onQuad.z * 2.5 - 1.5), 1.);
    if (opacity <= 0.) discard;

    // The one that comes nearest to the eye makes the surface.
    float first = clamp((b - shape.w * sqrt(max(a * c + b * b, 0.))) * shape.z, 0., 1.);
    vec3 point = vec3(onQuad.x - shape.x * first, onQuad.y, sqrt(max(c + (2. * b - a * first) * first, 0.)));
    vec3 n = normalize(point);
    float nearness = (surface.w + toKey.w * first) * (1. + toSky.w * point.z);
    gl_FragDepth = 1. - (1. - gl_FragCoord.z) * nearness;

    float upward = dot(n, toSky.xyz);
    vec3 light = surface.rgb * (ambientOn(upward) + keyLight.rgb * keyOn(dot(n, toKey.xyz))) + rimOn(upward, 1. - n.z);
#ifdef HIT
    light += flashAt(eye.xyz + ray / nearness, flash) + emission;
#endif
    color = vec4(mix(quickToneCurve(light), fog.rgb, onQuad.w) * opacity, opacity);
}
