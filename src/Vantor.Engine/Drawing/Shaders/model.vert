// People, weapons, targets and whatever else moves.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normalAndJoint;
layout(location = 2) in vec4 colorAndAmbientOcclusion;
layout(location = 3) in vec4 finish; // gloss, tint, glow, strength of grid lines
layout(location = 4) in vec2 texturePoint;

#ifdef JOINTS
uniform mat4 joints[18];
#else
uniform mat4 joints[1];
#endif
uniform vec4 tint;
uniform vec3 emission;
uniform vec4 textureScale;
uniform vec4 baked; // light of its place; w: how much of the occlusion counts

// With MSAA the middle of a pixel may lie beyond the triangle, where these would leave their range.
centroid out vec3 normal;
centroid out vec3 place;
centroid out vec4 surface;
centroid out vec4 make;
out vec2 texturePlace;
out float covered;
out float inSpot;

void main() {
#ifdef JOINTS
    mat4 joint = joints[int(normalAndJoint.w)];
#else
    mat4 joint = joints[0];
#endif
    vec4 world = joint * vec4(position, 1);
    place = world.xyz;
    normal = normalize(mat3(joint) * normalAndJoint.xyz);
    // Colours come as seen on the screen; light is reckoned with their squares.
    surface = vec4(colorAndAmbientOcclusion.rgb * colorAndAmbientOcclusion.rgb, colorAndAmbientOcclusion.a);
    surface.rgb = mix(surface.rgb, surface.rgb * tint.rgb, finish.y);
    surface = vec4(surface.rgb * baked.rgb, mix(1., surface.a, baked.w));
#ifdef GROUND
    // Floors fill much of the view, so they are lit here and not for each pixel.
    vec3 light = ambientOn(normal.y) * surface.a + keyLight.rgb * (keyOn(dot(normal, keyDirection.xyz)) * mix(surface.a, 1., .5));
    surface.rgb = toneCurve(surface.rgb * (light + finish.z * 4.) + emission);
#endif
    make = finish;
    texturePlace = texturePoint * textureScale.xy + textureScale.zw;
    covered = fogAt(place) * .75 * (1. - finish.z);
    inSpot = spotAt(place);
    gl_Position = viewProjection * world;
}
