// Floors, walls and ceilings: their light is already in the vertices.
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 grid;
layout(location = 2) in vec4 light; // w: strength of grid lines

out vec4 shade;
out vec2 gridPlace;
out vec3 place;
out float covered;

void main() {
    gl_Position = viewProjection * vec4(position, 1);
    place = position;
    gridPlace = grid;
    shade = light;
    covered = fogAt(position);
#ifndef LAMPS
    // Where nothing is added to the surface later, fog can be mixed in here.
    shade.rgb = mix(light.rgb, fogColor(position), covered);
    shade.a *= clamp((.925 - covered) * 12., 0., 1.);
#endif
}
