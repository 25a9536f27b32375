// One straight segment of a thin line. Its width is in metres, but never under 1.2 pixels: further away it fades instead.
// A negative width is in pixels, and such a line knows no fog.
layout(location = 0) in vec3 from;
layout(location = 1) in vec3 to;
layout(location = 2) in vec3 corner; // 0 at its start or 1 at its end; side -1 or 1; half width
layout(location = 3) in vec4 tint;

noperspective out vec2 across; // in pixels: from the middle, and half the true width
out vec4 ribbonTint;

void main() {
    vec4 start = viewProjection * vec4(from, 1), end = viewProjection * vec4(to, 1);
    // What lies behind the eye is cut off first, or the direction on the screen would turn round.
    const float nearest = .12;
    float cut = (nearest - start.w) / (end.w - start.w);
    if (start.w < nearest && end.w > nearest) start = mix(start, end, cut);
    else if (end.w < nearest && start.w > nearest) end = mix(start, end, cut);
    vec4 here = corner.x < .5 ? start : end;

    vec2 way = normalize((end.xy / end.w - start.xy / start.w) * pixels.xy + 1e-5);
    float wanted = corner.z < 0. ? -corner.z : corner.z * pixels.y * pixels.z / here.w;
    float reach = max(wanted, .6) + .7;
    across = vec2(corner.y * reach, wanted);
    float far = corner.z < 0. ? 0. : length(mix(from, to, corner.x) - eye.xyz) * fog.w;
    ribbonTint = tint * exp(-far * far);
    here.xy += vec2(-way.y, way.x) * (corner.y * reach) / pixels.xy * here.w;
    here.z -= .0006 * here.w; // in front of the surface it lies on
    gl_Position = here;
}
