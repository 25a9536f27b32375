in vec4 shade;
in vec2 gridPlace;
in vec3 place;
in float covered;
out vec4 color;

#ifdef FLOOR
// The mirrored ray is followed up to the ceiling; there the lamps are soft stripes.
float mirroredLamps() {
    vec3 way = place - eye.xyz;
    float down = -way.y * inversesqrt(dot(way, way));
    float far = (lamps.x - place.y) / max(-way.y, .01);
    float across = abs(place.x + way.x * far);
    float blur = .12 + far * eye.y * .035;
    float outside = max(abs(across - lamps.y) - lamps.z, 0.);
    float steep = (1. - down) * (1. - down);
    return (.04 + steep * steep) * exp2(-outside * outside / (blur * blur) * 1.5) * (.35 / (.35 + blur));
}
#endif

void main() {
    vec3 c = shade.rgb;
#ifdef GRID
    c += lines.rgb * (shade.a * gridLine(gridPlace));
#endif
#ifdef FLOOR
    c += lampMirrored.rgb * mirroredLamps();
#endif
#ifdef CEILING
    float aside = abs(abs(place.x) - lamps.y);
    float lamp = clamp((lamps.z - aside) / fwidth(place.x) + .5, 0., 1.);
    c = mix(c + lampMirrored.rgb * exp2(-max(aside - lamps.z, 0.) * 5.) * .16, lampColor.rgb, lamp);
#endif
#ifdef LAMPS
    c = mix(c, fog.rgb, covered);
#endif
    color = vec4(c + noise(), 1);
}
