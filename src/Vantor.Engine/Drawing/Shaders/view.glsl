// Stands before every shader: the camera and the light of the scene, the same for all that one camera draws.
layout(std140) uniform View {
    mat4 viewProjection;
    vec4 eye;            // place
    vec4 pixels;         // half the viewport's width and height in pixels, zoom
    vec4 fog;            // colour, density
    vec4 fogBelow;       // colour when looking down, how soon
    vec4 zenith;         // sky straight up; w: the most that fog covers
    vec4 sky;            // sky at half height
    vec4 horizon;
    vec4 sunGlow;
    vec4 sunDirection;
    vec4 keyDirection;   // w: cosine of half the cone, if the main light is a spot
    vec4 keyLight;
    vec4 lightAbove;
    vec4 lightBelow;
    vec4 rimLight;
    vec4 sheen;
    vec4 lines;          // brightness of grid lines, half their width in metres
    vec4 lamps;          // ceiling lamps: height, distance from the middle, half width
    vec4 lampColor;
    vec4 lampMirrored;
    vec4 spotLight;      // place of the main light and its range; 0 for one from a direction
};

#ifdef PIXELS
// Dithering by one 255th hides the banding of dark shades.
float noise() {
    vec2 p = gl_FragCoord.xy;
    return (fract(52.9829189 * fract(dot(p, vec2(.06711056, .00583715)))) - .5) / 255.;
}

// Lines at whole numbers that never get thinner than a pixel; further away they fade instead of flickering.
float gridLine(vec2 place) {
    vec2 pixel = max(fwidth(place), 1e-6); // some faces run along a line
    vec2 distance = .5 - abs(fract(place) - .5);
    vec2 width = max(vec2(lines.w), pixel * .7);
    vec2 line = clamp((width + pixel * .5 - distance) / pixel, 0., 1.) * min(lines.w / width, 1.);
    line *= clamp(2. - pixel * 4., 0., 1.);
    return max(line.x, line.y);
}
#endif

vec3 toneCurve(vec3 light) { return sqrt(max(1. - exp2(light * -1.9), 0.)); }

// The same within two 255ths, without the exponential.
vec3 quickToneCurve(vec3 light) {
    vec3 growth = light * (1.36 + light * (.53 + light * .81));
    return sqrt(growth / (1. + growth));
}

float fogAt(vec3 place) {
    float far = length(place - eye.xyz) * fog.w;
    return min(1. - exp(-far * far), zenith.w);
}

vec3 fogColor(vec3 place) {
    vec3 way = place - eye.xyz;
    return mix(fog.rgb, fogBelow.rgb, clamp(-way.y / length(way) * fogBelow.w, 0., 1.));
}

// The light on what moves, by how far its normal points upward and towards the main light.
vec3 ambientOn(float upward) { return mix(lightBelow.rgb, lightAbove.rgb, upward * .5 + .5); }

float keyOn(float towardsKey) { return clamp(towardsKey * .8 + .2, 0., 1.); }

// The edge is 0 where the surface faces the eye and 1 at the outline.
vec3 rimOn(float upward, float edge) { return rimLight.rgb * (edge * edge * edge * clamp(upward * .6 + .5, 0., 1.)); }

// The light of a hit: its place, w: strength.
vec3 flashAt(vec3 place, vec4 flash) {
    vec3 fromFlash = place - flash.xyz;
    float spot = max(1. - dot(fromFlash, fromFlash) * 11., 0.);
    return vec3(2.6, 1.3, .9) * (flash.w * spot * spot * spot);
}

// How much of the main light reaches a place.
float spotAt(vec3 place) {
    if (spotLight.w <= 0.) return 1.;
    vec3 toSpot = spotLight.xyz - place;
    float cone = smoothstep(keyDirection.w, mix(keyDirection.w, 1., .3), dot(normalize(toSpot), keyDirection.xyz));
    return cone * clamp(1. - dot(toSpot, toSpot) / (spotLight.w * spotLight.w), 0., 1.);
}
