// A quad that faces the eye, with the image of a capsule on it. On the quad, x runs from the middle of the thick end to that of
// the thin one, z towards the eye, and lengths are in radii of the thick end.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 corner;   // x and y; pixels in a radius; glow
layout(location = 2) in vec4 cone;     // length, growth of the radius, 1 / a (see the other shader), how steeply it runs away
layout(location = 3) in vec3 nearness; // of the thick end, with the quad's as 1; its growth to the thin end, and for each z
layout(location = 4) in vec3 color;
layout(location = 5) in vec3 key;      // towards the main light
layout(location = 6) in vec3 up;

// A software driver pays for every one of these with every triangle, so they are packed.
out vec4 onQuad; // w: fog
flat out vec4 shape;
flat out vec4 surface, toKey, toSky; // w: the three parts of the nearness
#ifdef HIT
out vec3 ray;
#endif

void main() {
    onQuad = vec4(corner.xyz, fogAt(position) * .75 * (1. - corner.w));
    shape = cone;
    surface = vec4(color * (1. + corner.w * 6.), nearness.x);
    toKey = vec4(key * spotAt(position), nearness.y);
    toSky = vec4(up, nearness.z);
#ifdef HIT
    ray = position - eye.xyz;
#endif
    gl_Position = viewProjection * vec4(position, 1);
}
