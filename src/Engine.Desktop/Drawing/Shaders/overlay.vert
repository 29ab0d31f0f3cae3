// A ring from where the first of the three effects begins out to the window's edge. All are soft enough to be worked out at its corners.
layout(location = 0) in vec3 aCorner;   // direction from the middle; z: 1 on the edge

uniform vec4 uVignette;     // colour, amount
uniform vec4 uAmounts;      // softness of the vignette, blood, curse, time

out vec4 vColour;

// nearly a sine, and far cheaper without a graphics card
float wave(float x)
{
    float t = 1.0 - 2.0 * fract(x * 0.15915);
    return 4.0 * t * (1.0 - abs(t));
}

vec4 over(vec4 lower, vec4 upper)
{
    return upper + lower * (1.0 - upper.a);
}

void main()
{
    float softness = uAmounts.x, blood = uAmounts.y, curse = uAmounts.z, time = uAmounts.w;
    float inner = uVignette.a > 0.0 ? mix(1.0, 0.72, softness) : 2.0;
    inner = min(inner, blood > 0.0 ? 0.94 - 0.2 * blood : 2.0);
    inner = min(inner, curse > 0.0 ? 0.9 - 0.2 * curse : 2.0);
    float edge = 1.0 / max(abs(aCorner.x), abs(aCorner.y));
    vec2 place = aCorner.xy * mix(min(inner, edge), edge, aCorner.z);
    gl_Position = vec4(place, 0.0, 1.0);

    float rim = length(place);
    vec2 p = place * 6.0;
    float smoke = 0.5 + 0.25 * wave(p.x * 1.1 + wave(p.y * 0.9 + time) * 2.2) + 0.25 * wave(p.y * 1.3 - time * 0.7 + wave(p.x * 1.2) * 2.0);
    float drops = 0.5 + 0.25 * wave(p.x * 2.1 + wave(p.y * 1.7) * 2.0) + 0.25 * wave(p.y * 2.6 + wave(p.x * 2.3) * 1.6);
    vColour = vec4(uVignette.rgb, 1.0) * (uVignette.a * smoothstep(mix(1.0, 0.72, softness), 1.4, rim));
    vColour = over(vColour, vec4(0.22, 0.05, 0.4, 0.72) * (curse * smoothstep(1.2 - 0.2 * curse, 1.66, rim + smoke * 0.3)));
    vColour = over(vColour, vec4(0.42, 0.02, 0.06, 0.78) * (blood * smoothstep(1.2 - 0.2 * blood, 1.62, rim + drops * 0.26)));
}
