layout(location = 0) in vec2 aPlace;
layout(location = 1) in vec2 aSheet;
layout(location = 2) in vec4 aColour;
layout(location = 3) in vec4 aClip;
layout(location = 4) in vec2 aLook;

uniform vec4 uWindow;

noperspective out vec2 vSheet;
noperspective out vec4 vColour;
flat out vec4 vClip;
flat out vec2 vLook;

void main()
{
    gl_Position = vec4(aPlace * uWindow.xy - 1.0, 0.0, 1.0);
    vSheet = aSheet;
    vColour = aColour;
    vClip = aClip;
    vLook = aLook;
}
