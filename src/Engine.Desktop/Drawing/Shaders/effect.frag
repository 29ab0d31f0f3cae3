in vec2 vSheet;
in vec4 vColour;
out vec4 oColour;

uniform sampler2D uSheet;

void main()
{
    // colours are multiplied with their opacity: alpha 0 adds light, alpha 1 covers
#ifdef PLAIN
    oColour = vColour;
#else
    oColour = vColour * texture(uSheet, vSheet);
#endif
}
