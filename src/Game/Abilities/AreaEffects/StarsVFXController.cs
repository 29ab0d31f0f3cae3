namespace Quendal.Abilities;

/// <summary>Stars over whoever is dazed. They go out one after the other.</summary>
internal sealed class StarsVFXController : BaseVFXController
{
    private static readonly Color Lit = "#ffd84a", Out = "#8a86b080";

    internal required SceneObject _circle;
    internal required Halo[] _stars;

    /// <summary>0 to 1: how much of their time is left. The last one shines to the end.</summary>
    public float Left
    {
        set
        {
            for (var star = 0; star < _stars.Length; star++)
                _stars[star].Color = star == 0 || star < value * _stars.Length ? Lit : Out;
        }
    }

    public override void Play() => _circle.Active = true;
}
