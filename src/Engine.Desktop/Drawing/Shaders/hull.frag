out vec4 oColour;

uniform vec4 uColour;

void main()
{
#ifdef OPENS
    open();
#endif
    oColour = uColour;
}
