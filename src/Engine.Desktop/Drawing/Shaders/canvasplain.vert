layout(location = 0) in vec2 aPlace;
layout(location = 1) in vec2 aSheet;
layout(location = 2) in vec4 aColour;

uniform vec4 uWindow;

noperspective out vec2 vSheet;
noperspective out vec4 vColour;

void main()
{
    gl_Position = vec4(aPlace * uWindow.xy - 1.0, 0.0, 1.0);
    vSheet = aSheet * uWindow.z;
    vColour = aColour;
}
