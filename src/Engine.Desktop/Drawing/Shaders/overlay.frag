in vec2 vPlace;
out vec4 oColour;

uniform vec4 uVignette;     // colour, amount
uniform vec4 uAmounts;      // softness of the vignette, blood, curse, time

#ifndef VIGNETTE
// nearly a sine, and far cheaper without a graphics card
float wave(float x)
{
    float t = 1.0 - 2.0 * fract(x * 0.15915);
    return 4.0 * t * (1.0 - abs(t));
}
#endif

void main()
{
    float rim = length(vPlace);
    vec2 p = vPlace * 6.0;
#if defined(VIGNETTE)
    oColour = vec4(uVignette.rgb, 1.0) * (uVignette.a * smoothstep(mix(1.0, 0.72, uAmounts.x), 1.4, rim));
#elif defined(BLOOD)
    float drops = 0.5 + 0.25 * wave(p.x * 2.1 + wave(p.y * 1.7) * 2.0) + 0.25 * wave(p.y * 2.6 + wave(p.x * 2.3) * 1.6);
    oColour = vec4(0.42, 0.02, 0.06, 0.78) * (uAmounts.y * smoothstep(1.2 - 0.2 * uAmounts.y, 1.62, rim + drops * 0.26));
#else
    float smoke = 0.5 + 0.25 * wave(p.x * 1.1 + wave(p.y * 0.9 + uAmounts.w) * 2.2) + 0.25 * wave(p.y * 1.3 - uAmounts.w * 0.7 + wave(p.x * 1.2) * 2.0);
    oColour = vec4(0.22, 0.05, 0.4, 0.72) * (uAmounts.z * smoothstep(1.2 - 0.2 * uAmounts.z, 1.66, rim + smoke * 0.3));
#endif
}
