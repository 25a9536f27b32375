in vec3 shade;
flat in vec3 edge;
out vec4 color;

void main() { color = vec4(shade, 1) * clamp(1. - dot(edge, vec3(gl_FragCoord.xy, 1)), 0., 1.); }
