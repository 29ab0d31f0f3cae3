// What rests meets the pixels of its picture exactly: one read is enough, and nothing is cut off.
noperspective in vec2 vSheet;
noperspective in vec4 vColour;
out vec4 oColour;

uniform sampler2D uSheet;

void main()
{
    oColour = texelFetch(uSheet, ivec2(vSheet), 0) * vColour;
}
