// Without a graphics card, each value that comes from the corners costs every small face time and memory, even one that is the same everywhere.
in vec4 vSoft;                          // with fog; w: how little the floor's shade does here
in vec3 vKey;
in vec4 vShadow;                        // w: its softness
in vec4 vPlace;                         // on the floor's shade; from the middle of the picture, as the vignette counts
out vec4 oColour;

uniform vec3 uTableShadows;
uniform vec4 uTableLights;              // w: saturation
uniform sampler2D uShadowMap, uShade;

const vec2 TAP[16] = vec2[](vec2(-0.94, -0.40), vec2(0.95, -0.77), vec2(-0.09, -0.93), vec2(0.34, 0.29), vec2(-0.92, 0.46), vec2(-0.82, -0.88),
    vec2(-0.38, 0.28), vec2(0.97, 0.76), vec2(0.44, -0.98), vec2(0.54, -0.47), vec2(-0.26, -0.42), vec2(0.79, 0.19), vec2(-0.24, 0.99),
    vec2(-0.81, 0.91), vec2(0.2, 0.79), vec2(0.14, -0.14));

void main()
{
    float opaque = 1.0;
#ifdef OPENS
    opaque = opacity();
#endif
    float lit = 0.0;
    float depth = vShadow.z - 0.0016;
    for (int i = 0; i < TAPS; i++)
        lit += texture(uShadowMap, vShadow.xy + TAP[i] * vShadow.w).r < depth ? 0.0 : 1.0;
    // beyond the map everything is lit
    vec2 side = abs(vShadow.xy - vec2(0.5));
    lit = max(side.x, side.y) > 0.498 ? 1.0 : lit / float(TAPS);

    float shade = mix(texture(uShade, vPlace.xy).r, 1.0, clamp(vSoft.w, 0.0, 1.0));
    vec3 c = vSoft.rgb * shade + vKey * (lit * (0.5 + 0.5 * shade));

    // 1 - exp(-c), and nobody sees the difference
    vec2 off = vPlace.zw * gl_FragCoord.w;
    c = min(c * max(1.0 - dot(off, off), 0.0), vec3(8.0));
    c = 1.0 - c * (0.124415 - 0.006735 * c);
    c *= c;
    c *= c;
    c = sqrt(1.0 - c * c);

    float light = dot(c, vec3(0.3, 0.55, 0.15));
    c = mix(vec3(light), c, uTableLights.w) * uTableLights.rgb;
    c *= 0.65 + c * (1.05 - 0.7 * c);
    oColour = vec4(c + (1.0 - light) * (1.0 - light) * uTableShadows, opaque);
}
