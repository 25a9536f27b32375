// A dome round the eye, coloured at its vertices.
layout(location = 0) in vec3 position;

out vec3 shade;

void main() {
    gl_Position = (viewProjection * vec4(position + eye.xyz, 1)).xyww;
    vec3 way = normalize(position);
    float up = max(way.y, 0.);
    shade = mix(horizon.rgb, sky.rgb, clamp(up * 4.5, 0., 1.));
    shade = mix(shade, fogBelow.rgb, clamp(-way.y * fogBelow.w, 0., 1.));
    shade = mix(shade, zenith.rgb, clamp(up * 1.6, 0., 1.));
    float sun = max(dot(way, sunDirection.xyz), 0.);
    sun *= sun; sun *= sun;
    shade += sunGlow.rgb * (sun * sun * .5 + sun * .2) * (1. - up);
}
