// Whoever stands before the hero opens there: its pixels are left out in a fine pattern, so that one sees him, and what lies at his feet.
uniform vec4 uOpening;                  // its middle in pixels, 1 / its half width and height
uniform vec4 uBefore;                   // his depth there, how it changes with each pixel upwards, 1 / the depth in which it opens, how far large ones open

void open()
{
    vec2 off = gl_FragCoord.xy - uOpening.xy;
    float before = (uBefore.x + uBefore.y * off.y - gl_FragCoord.z) * uBefore.z;
    if (before <= 0.0)
        return;
    vec2 share = off * uOpening.zw;
    float far = dot(share, share);
    float opened = min(before, 1.0) * max(clamp(5.0 - 4.0 * far, 0.0, 1.0), uBefore.w * clamp(2.0 - 0.25 * far, 0.0, 1.0));
    ivec2 at = ivec2(gl_FragCoord.xy) & 3;
    int mixed = at.x ^ at.y;
    if (opened * 16.0 > float((mixed & 1) * 8 + (at.y & 1) * 4 + (mixed & 2) + (at.y >> 1)) + 0.5)
        discard;
}
