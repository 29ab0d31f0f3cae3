layout(location = 0) in vec2 aPosition;

out vec2 vPlace;

void main()
{
    gl_Position = vec4(aPosition, 0.0, 1.0);
    vPlace = aPosition;
}
