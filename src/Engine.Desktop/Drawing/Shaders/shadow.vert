layout(location = 0) in vec3 aPosition;
layout(location = 3) in vec4 aPart;

uniform mat4 uView;
uniform vec4 uParts[72];

void main()
{
    int part = int(aPart.x) * 3;
    vec4 at = vec4(aPosition, 1.0);
    gl_Position = uView * vec4(dot(uParts[part], at), dot(uParts[part + 1], at), dot(uParts[part + 2], at), 1.0);
}
