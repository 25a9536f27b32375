centroid in vec3 normal;
centroid in vec3 place;
centroid in vec4 surface;
centroid in vec4 make;
in vec2 texturePlace;
in float covered;
in float inSpot;
out vec4 color;

uniform vec4 tint;      // w: opacity
uniform vec3 emission;  // light added to the surface
uniform vec4 flash;     // a spot of light: its place, w: strength
uniform float dissolve; // 0 whole, 1 gone
uniform float shown;    // how much of a pane or field can be seen

#ifdef POINTS
uniform vec4 dissolvePoints[30];
uniform int dissolvePointCount;
#endif

#ifdef DISSOLVE
float grain(vec3 p) {
    p = fract(p * .3183099 + .1);
    p *= 17.;
    return fract(p.x * p.y * p.z * (p.x + p.y + p.z));
}

// Smooth noise: blobs about a fifth of a metre wide.
float blobs(vec3 p) {
    vec3 cell = floor(p), f = fract(p);
    f = f * f * (3. - 2. * f);
    return mix(
        mix(mix(grain(cell), grain(cell + vec3(1, 0, 0)), f.x), mix(grain(cell + vec3(0, 1, 0)), grain(cell + vec3(1, 1, 0)), f.x), f.y),
        mix(mix(grain(cell + vec3(0, 0, 1)), grain(cell + vec3(1, 0, 1)), f.x), mix(grain(cell + vec3(0, 1, 1)), grain(cell + vec3(1)), f.x), f.y), f.z);
}
#endif

void main() {
    vec3 n = normalize(normal);
    vec3 toEye = normalize(eye.xyz - place);
    float facing = dot(n, toEye);
    float edge = 1. - clamp(facing, 0., 1.);
    float open = surface.a, gloss = make.x;
    float opacity = tint.a;

#ifdef SMOOTH
    // Round bodies fade out over their last pixel.
    float outline = facing * abs(facing);
    float change = max(length(vec2(dFdx(outline), dFdy(outline))), 1e-4);
  #if !defined(TARGET) && !defined(POLISHED)
    // A body of few sides ends before its normals have turned away, so the fade lies up to a pixel further in.
    outline -= min(.1, change);
  #endif
    opacity *= clamp(outline / change + .1, 0., 1.);
#endif

    vec3 around = ambientOn(n.y) * open;
    float towardsKey = dot(n, keyDirection.xyz);
    float key = keyOn(towardsKey) * mix(open, 1., .5) * inSpot;
    vec3 light = around + keyLight.rgb * key;

    float highlight = clamp(dot(n, normalize(toEye + keyDirection.xyz)), 0., 1.);
    highlight *= highlight; highlight *= highlight; highlight *= highlight; highlight *= highlight;

    // Between the two normals of a bevel the interpolated one is short: what is missing tells an edge.
    float bevel = clamp(1. - dot(normal, normal) - .03, 0., .5);

#if defined(GROUND)
    vec3 c = surface.rgb;
#elif defined(FLAT)
    vec3 c = sqrt(surface.rgb) + emission;
#elif defined(GLASS)
    // A pane covers a little of what is behind it and mirrors light in a slanting band.
    float band = 1. - smoothstep(0., .25, abs(texturePlace.x * .6 + texturePlace.y - .95));
    vec3 c = sqrt(surface.rgb) * (.75 + .35 * texturePlace.y + .35 * band) + emission;
    opacity *= shown;
#elif defined(FIELD)
    // Rings of light round the middle, with finer lines between them.
    vec2 fromMiddle = texturePlace * 2. - 1.;
    float away = length(fromMiddle);
    vec2 cell = abs(fract(fromMiddle * 6.) - .5);
    float line = smoothstep(.42, .5, max(cell.x, cell.y)) * .5 + smoothstep(.8, 1., fract(away * 4.)) * .5;
    vec3 c = sqrt(surface.rgb) + emission;
    opacity *= shown * clamp(1. - away, 0., 1.) * (.25 + .75 * line);
#elif defined(TARGET)
    // Targets skip the tone curve, which would bleach them.
    vec3 c = sqrt(surface.rgb) * (.60 + .36 * (around.g + keyLight.g * key));
    c += vec3(1., .9, .85) * (bevel * .55 * clamp(towardsKey * .7 + .35, 0., 1.) + highlight * .10);
    c = min(c + emission, vec3(1.));
#else
    vec3 c = surface.rgb * light;
  #ifdef POLISHED
    // A soft box of light overhead and a strip beside it, sharper the more polished the surface is.
    vec3 mirrored = reflect(-toEye, n);
    float blur = mix(.9, .12, gloss);
    float boxes = smoothstep(-blur, blur, mirrored.y - .55) * .9
        + (1. - smoothstep(0., blur * .6, abs(mirrored.x * .8 - mirrored.y * .3 + .55))) * .5 * step(0., mirrored.z + 1.);
    vec3 seen = mix(lightBelow.rgb, lightAbove.rgb, smoothstep(-blur, blur, mirrored.y)) + sheen.rgb * boxes;
    float edge2 = edge * edge;
    float strength = .025 + .16 * gloss * gloss * gloss + edge2 * edge2 * edge * .14 * gloss;
    c = c * (1. - .5 * gloss * gloss) + seen * (strength * (.30 + .70 * gloss) * open * open);
    c += keyLight.rgb * (highlight * highlight * (.1 + gloss * gloss) * .55 * open);
    c += (lightAbove.rgb * .35 + keyLight.rgb * clamp(towardsKey * .6 + .4, 0., 1.) * .35)
        * (bevel * (.12 + .25 * gloss + .5 * surface.g) * open);
  #else
    c += keyLight.rgb * (highlight * gloss * .35) + flashAt(place, flash);
    c += (surface.rgb + .12) * (lightAbove.rgb + keyLight.rgb) * (bevel * .55 * open * clamp(towardsKey * .6 + .5, 0., 1.));
  #endif
    c += rimOn(n.y, edge) * open;
    c += surface.rgb * (make.z * 4.) + emission;
    c = toneCurve(c);
#endif

#ifdef GRID
    c += lines.rgb * (make.w * gridLine(texturePlace));
#endif

#ifdef DISSOLVE
    float gone = dissolve;
  #ifdef POINTS
    for (int i = 0; i < dissolvePointCount; i++) gone = max(gone, 1.2 - distance(place, dissolvePoints[i].xyz) * .8);
  #endif
    float left = blobs(place * 9.) * .94 + .03 - gone;
    if (left < 0.) discard;
    c = mix(c, vec3(1., .78, .62), exp2(-left * 26.) * step(.001, gone));
#endif

    c = mix(c, fog.rgb, covered);
    color = vec4((c + noise()) * opacity, opacity);
}
