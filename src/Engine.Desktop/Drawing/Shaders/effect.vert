layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec2 aSheet;
layout(location = 2) in vec4 aColour;

uniform mat4 uView;

out vec2 vSheet;
out vec4 vColour;

void main()
{
    gl_Position = uView * vec4(aPosition, 1.0);
    vSheet = aSheet;
    vColour = aColour;
}
