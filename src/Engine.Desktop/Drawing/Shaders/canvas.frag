noperspective in vec2 vSheet;
noperspective in vec4 vColour;
flat in vec4 vClip;
flat in vec2 vLook; // softness of the mask in pixels, and how grey
out vec4 oColour;

uniform sampler2D uSheet;

void main()
{
    // colours are multiplied with their opacity: alpha 0 adds light, alpha 1 covers
    vec4 colour = texture(uSheet, vSheet) * vColour;
    vec2 inside = min(gl_FragCoord.xy - vClip.xy, vClip.zw - gl_FragCoord.xy);
    float shown = clamp(min(inside.x, inside.y) / vLook.x + 0.5 / vLook.x, 0.0, 1.0);
    float light = dot(colour.rgb, vec3(0.3, 0.55, 0.15));
    colour.rgb = mix(colour.rgb, light * vec3(0.78, 0.74, 0.86), vLook.y);
    oColour = colour * shown;
}
