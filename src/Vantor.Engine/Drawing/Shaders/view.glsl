// Stands before every shader: the camera and the light of the scene, the same for all that one camera draws.
layout(std140) uniform View {
    mat4 viewProjection;
    vec4 eye;            // place; w: brightness of shadows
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
    vec2 pixel = fwidth(place);
    vec2 distance = .5 - abs(fract(place) - .5);
    vec2 width = max(vec2(lines.w), pixel * .7);
    vec2 line = clamp((width + pixel * .5 - distance) / pixel, 0., 1.) * min(lines.w / width, 1.);
    line *= clamp(2. - pixel * 4., 0., 1.);
    return max(line.x, line.y);
}
#endif

vec3 toneCurve(vec3 light) { return sqrt(1. - exp2(light * -1.9)); }

float fogAt(vec3 place) {
    float far = length(place - eye.xyz) * fog.w;
    return min(1. - exp(-far * far), zenith.w);
}

vec3 fogColor(vec3 place) {
    vec3 way = place - eye.xyz;
    return mix(fog.rgb, fogBelow.rgb, clamp(-way.y / length(way) * fogBelow.w, 0., 1.));
}
