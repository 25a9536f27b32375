// A picture laid over the screen: any quad, given by its corners.
uniform vec4 corners[2]; // lower left, lower right; upper left, upper right

out vec2 texturePlace;

void main() {
    texturePlace = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    vec4 row = corners[gl_VertexID >> 1];
    gl_Position = vec4(mix(row.xy, row.zw, texturePlace.x), 0, 1);
}
