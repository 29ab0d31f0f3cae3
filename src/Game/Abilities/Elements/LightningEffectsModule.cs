using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Bolts along a row of things, and sparks over bodies.</summary>
internal class LightningEffectsModule : BaseModule
{
    internal Template<BoltPath>? _chainligtningEffect;
    internal Template<BodySparks>? _bodyLighningEffect;

    public void Chainglighting(List<SceneObject> targets, bool showBodyLightning) { }

    public void BodyLigtning(SceneObject target) { }
}

// unfinished
internal sealed class DarkGraspLightningEffectsModule : LightningEffectsModule;
