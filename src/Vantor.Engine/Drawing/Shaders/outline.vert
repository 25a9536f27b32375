// An edge of the scenery, moved outward so that its line meets the first pixel beyond it in each row or column.
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 otherEnd;
layout(location = 2) in vec4 light; // w: the share of its way by which it is brought nearer to the eye

out vec3 shade;
flat out vec3 edge; // gives the distance in pixels of a place on the screen

void main() {
    vec4 here = viewProjection * vec4(mix(position, eye.xyz, light.w), 1), there = viewProjection * vec4(otherEnd, 1);
    // Each edge begins with an even vertex, and has its face on the right.
    vec3 size = vec3(pixels.xy, 1);
    edge = cross(here.xyw * size, there.xyw * size) * ((gl_VertexID & 1) == 0 ? 1. : -1.);
    edge /= max(max(abs(edge.x), abs(edge.y)), 1e-9);
    edge.z -= dot(edge.xy, pixels.xy);
    vec2 outward = abs(edge.x) > abs(edge.y) ? vec2(edge.x, 0) : vec2(0, edge.y);
    here.xy += outward * .47 / pixels.xy * here.w; // just under half, or rounding would leave gaps
    shade = mix(light.rgb, fogColor(position), fogAt(position));
    gl_Position = here;
}
