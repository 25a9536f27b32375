// A coarse body pressed onto the ground along the light. It fades a few metres from the feet.
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normalAndJoint;

uniform mat4 joints[18];
uniform vec4 foot; // place on the ground, 1 / square of its reach

out float dark;

void main() {
    vec4 world = joints[int(normalAndJoint.w)] * vec4(position, 1);
    float height = max(world.y - foot.y, 0.);
    world.xz -= keyDirection.xz / keyDirection.y * height;
    world.y = foot.y + .01;
    vec2 away = world.xz - foot.xz;
    dark = eye.w * max(1. - dot(away, away) * foot.w, 0.);
    gl_Position = viewProjection * world;
}
