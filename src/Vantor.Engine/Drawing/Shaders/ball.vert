// A sphere is a quad that faces the eye, shaded as a ball: a perfect outline from four vertices.
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 corner;
layout(location = 2) in vec4 tint;      // colour as seen, w: opacity
layout(location = 3) in vec4 emission;  // w: dissolved share
layout(location = 4) in vec3 toLight;   // in the quad's own directions

out vec2 across;
flat out vec4 ballTint;
flat out vec4 ballEmission;
flat out vec3 light;
flat out float covered;

void main() {
    across = corner;
    ballTint = tint;
    ballEmission = emission;
    light = toLight;
    covered = (1. - exp(-length(position - eye.xyz) * fog.w)) * .15;
    gl_Position = viewProjection * vec4(position, 1);
}
