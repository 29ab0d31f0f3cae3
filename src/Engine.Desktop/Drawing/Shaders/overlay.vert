// A ring from where the first of the three effects begins out to the window's edge.
layout(location = 0) in vec3 aCorner;   // direction from the middle; z: 1 on the edge

uniform vec4 uVignette;
uniform vec4 uAmounts;

out vec2 vPlace;

void main()
{
    float inner = uVignette.a > 0.0 ? mix(1.0, 0.72, uAmounts.x) : 2.0;
    inner = min(inner, uAmounts.y > 0.0 ? 0.94 - 0.2 * uAmounts.y : 2.0);
    inner = min(inner, uAmounts.z > 0.0 ? 0.9 - 0.2 * uAmounts.z : 2.0);
    float edge = 1.0 / max(abs(aCorner.x), abs(aCorner.y));
    vPlace = aCorner.xy * mix(min(inner, edge), edge, aCorner.z);
    gl_Position = vec4(vPlace, 0.0, 1.0);
}
