in vec3 vSoft;
in vec3 vKey;
in vec4 vShadow;
in vec4 vWorld;
out vec4 oColour;

uniform sampler2D uShadowMap, uShade;
uniform vec4 uShadeRect;                // corner, 1 / size
uniform vec3 uFogColour;
uniform vec4 uGrade;                    // exposure, vignette, softness of shadows, opacity
uniform vec4 uScreen;                   // corner, 1 / size
uniform vec4 uTableShadows;             // w: saturation
uniform vec3 uTableLights;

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
        lit += texture(uShadowMap, vShadow.xy + TAP[i] * uGrade.z).r < depth ? 0.0 : 1.0;
    // beyond the map everything is lit
    vec2 side = abs(vShadow.xy - vec2(0.5));
    lit = max(side.x, side.y) > 0.498 ? 1.0 : lit / float(TAPS);

    float shade = mix(texture(uShade, (vWorld.xz - uShadeRect.xy) * uShadeRect.zw).r, 1.0, clamp(vWorld.y * 0.9 + vShadow.w, 0.0, 1.0));
    vec3 c = vSoft * shade + vKey * (lit * mix(shade, 1.0, 0.5));
    c = mix(c, uFogColour * uFogColour, vWorld.w);

    vec2 off = (gl_FragCoord.xy - uScreen.xy) * uScreen.zw - vec2(0.5, 0.52);
    c *= uGrade.x * (1.0 - uGrade.y * dot(off, off) * 2.2);
    c = sqrt(1.0 - exp(c * -1.35));
    float light = dot(c, vec3(0.3, 0.55, 0.15));
    c = mix(vec3(light), c, 1.14 * uTableShadows.w) * uTableLights;
    c = mix(c, c * c * (3.0 - 2.0 * c), 0.35);
    c += (1.0 - light) * (1.0 - light) * (vec3(0.022, 0.008, 0.045) + uTableShadows.rgb);
    oColour = vec4(c, opaque);
}
