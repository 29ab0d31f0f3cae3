out vec4 oColour;

uniform vec4 uColour;

void main()
{
    oColour = uColour;
#ifdef OPENS
    oColour.a *= opacity();
#endif
}
