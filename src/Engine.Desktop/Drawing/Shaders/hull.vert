// A figure's hull in one colour: grown and seen from within it is the contour, as it is the silhouette.
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec4 aNormal;
layout(location = 3) in vec4 aPart;

uniform mat4 uView;
uniform vec4 uParts[72];
uniform vec4 uGrow;                     // the way the eye looks; w: metres outwards
uniform float uLift;                    // how far before everything else it counts as standing

void main()
{
    int part = int(aPart.x) * 3;
    vec4 at = vec4(aPosition, 1.0);
    vec3 world = vec3(dot(uParts[part], at), dot(uParts[part + 1], at), dot(uParts[part + 2], at));
    vec3 normal = vec3(dot(uParts[part].xyz, aNormal.xyz), dot(uParts[part + 1].xyz, aNormal.xyz), dot(uParts[part + 2].xyz, aNormal.xyz));

    // a little farther away too, so that it shows around the figure and not around each of its buckles
    gl_Position = uView * vec4(world + (normal / max(length(normal), 0.001) + uGrow.xyz * 2.0) * uGrow.w, 1.0);
    gl_Position.z -= uLift * gl_Position.w;
}
