// Whoever stands before the hero is glass there, so that one sees him, and what lies at his feet. What is glass is drawn by itself, after all the rest.
uniform vec4 uOpening;                  // its middle in pixels, 1 / its half width and height
uniform vec4 uBefore;                   // his depth there, how it changes with each pixel upwards, 1 / the depth in which it opens, how far large ones open
uniform int uGlass;                     // 1 for what is glass, 0 for what is not
uniform float uKept;                    // how much of it is seen where it is clearest

float opacity()
{
    vec2 off = gl_FragCoord.xy - uOpening.xy;
    float before = clamp((uBefore.x + uBefore.y * off.y - gl_FragCoord.z) * uBefore.z, 0.0, 1.0);
    vec2 share = off * uOpening.zw;
    float far = dot(share, share);
    float left = 1.0 - (1.0 - uKept) * before * max(clamp(2.5 - 1.5 * far, 0.0, 1.0), uBefore.w * clamp(2.0 - 0.25 * far, 0.0, 1.0));
    if (left <= 0.0 || (left < 1.0) != (uGlass == 1))
        discard;
    return left;
}
