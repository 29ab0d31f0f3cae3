// All light is worked out at the corners: models are flat shaded, and arithmetic here is nearly free.
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec4 aNormal;   // w: gloss
layout(location = 2) in vec4 aColour;   // w: 1 lit, 0 shines by itself
layout(location = 3) in vec4 aPart;

uniform mat4 uView;
uniform vec4 uParts[72];                // three rows for each part
uniform mat4 uShadow;
uniform vec3 uEye;
uniform vec3 uKey, uKeyColour, uSky, uGround, uRim, uRimColour;
uniform vec4 uPoints[4];                // w: radius
uniform vec3 uPointColours[4];
uniform vec4 uFog;                      // start, 1 / range, height of the dark, 1 / its range
uniform vec4 uTint, uCoat;
uniform vec4 uOutline;                  // w: strength of what glows
uniform vec3 uGrade;                    // exposure, vignette, softness of shadows
uniform vec4 uShadeRect;                // corner, 1 / size
uniform vec3 uFogColour;
uniform float uLift;                    // how far before others it counts as standing

out vec4 vSoft, vShadow, vPlace;
out vec3 vKey;

// x to the 18th and the 22nd: without a graphics card pow would cost more than all other light together
float shine18(float x)
{
    float x2 = x * x, x4 = x2 * x2, x8 = x4 * x4;
    return x8 * x8 * x2;
}

float shine22(float x)
{
    return shine18(x) * x * x * x * x;
}

void main()
{
#ifdef STILL
    // scenery has one part and nothing laid over its colours: without a graphics card, to look a part up costs a corner as much as much light
    const int part = 0;
    const vec4 tint = vec4(0.0), coat = vec4(0.0), outline = vec4(0.0, 0.0, 0.0, 1.0);
#else
    int part = int(aPart.x) * 3;
    vec4 tint = uTint, coat = uCoat, outline = uOutline;
#endif
    vec4 at = vec4(aPosition, 1.0);
    vec3 world = vec3(dot(uParts[part], at), dot(uParts[part + 1], at), dot(uParts[part + 2], at));
    vec3 normal = normalize(vec3(dot(uParts[part].xyz, aNormal.xyz), dot(uParts[part + 1].xyz, aNormal.xyz), dot(uParts[part + 2].xyz, aNormal.xyz)));
    gl_Position = uView * vec4(world, 1.0);
#ifdef OPENS
    gl_Position.z -= uLift * gl_Position.w;
#endif

    vec3 paint = mix(aColour.rgb, coat.rgb * (0.7 + 0.5 * dot(aColour.rgb, vec3(0.3, 0.55, 0.15))), coat.a);
    vec3 albedo = paint * paint;
    float glow = (1.0 - aColour.a) * (1.0 - coat.a);
    float gloss = max(aNormal.w, 0.0);
    vec3 view = normalize(uEye - world);
    float edge = 1.0 - max(dot(normal, view), 0.0);

    vec3 soft = mix(uGround, uSky, normal.y * 0.5 + 0.5);
    soft += uRimColour * (max(dot(normal, uRim), 0.0) * (0.35 + 0.65 * edge * edge));
    vec3 shine = vec3(0.0);
    for (int i = 0; i < POINTS; i++)
    {
        vec3 way = uPoints[i].xyz - world;
        float far = dot(way, way);
        float reach = max(1.0 - far / (uPoints[i].w * uPoints[i].w), 0.0);
        vec3 to = way * inversesqrt(far + 0.01);
        soft += uPointColours[i] * (reach * reach * max(dot(normal, to) * 0.75 + 0.25, 0.0) / (0.6 + far * 0.12));
        if (gloss > 0.0)
            shine += uPointColours[i] * (reach * reach * shine18(max(dot(normal, normalize(to + view)), 0.0)));
    }
    float spark = gloss > 0.0 ? shine22(max(dot(normal, normalize(uKey + view)), 0.0)) * gloss : 0.0;

    float fog = clamp((length(uEye - world) - uFog.x) * uFog.y, 0.0, 1.0);
    float dark = clamp((uFog.z - world.y) * uFog.w, 0.0, 1.0);
    float clear = (1.0 - fog * fog) * (1.0 - dark) * uGrade.x;

    vec3 own = albedo * soft * (1.0 - glow) + albedo * glow * (2.6 * outline.w) + shine * gloss * 0.5 + tint.rgb * tint.a
        + outline.rgb * (edge * edge * edge * 1.5 * (1.0 - coat.a));
    vec3 key = (albedo * max(dot(normal, uKey), 0.0) + vec3(spark * 0.8)) * uKeyColour * (1.0 - glow) * (1.0 - tint.a * 0.5);
    // what stands on the floor darkens neither what is above it nor what one sees far below
    vSoft = vec4(own * clear + uFogColour * (uGrade.x - clear), max(world.y * 0.9, -0.5 * (world.y + 1.0)) + glow);
    vKey = key * clear;

    // pushed out a little, so that no face shades itself
    vShadow = vec4((uShadow * vec4(world + normal * 0.035, 1.0)).xyz * 0.5 + 0.5, uGrade.z);
    vPlace.xy = (world.xz - uShadeRect.xy) * uShadeRect.zw;
    vPlace.zw = (gl_Position.xy * 0.5 - vec2(0.0, gl_Position.w * 0.02)) * uGrade.y;
}
