out vec4 oColour;

uniform sampler2D uColours, uDepths;

void main()
{
    ivec2 at = ivec2(gl_FragCoord.xy);
    oColour = texelFetch(uColours, at, 0);
    gl_FragDepth = texelFetch(uDepths, at, 0).r;
}
