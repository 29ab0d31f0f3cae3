using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What the hero lets flash and wears himself grows faint while a mark lies near him: where a blow will fall matters more.</summary>
internal sealed class Restraint : BaseModule
{
    /// <summary>How much is left.</summary>
    private const float Least = 0.3f;

    /// <summary>Metres around him, and how fast he holds back.</summary>
    private const float Near = 1.6f, Speed = 6;

    internal required Slash[] _slashes;
    internal required GroundMark _reach;
    internal required SceneObject _signs;

    private Color _plainReach;

    /// <summary>How much he shows: 1 while no mark is near.</summary>
    public float Share { get; private set; } = 1;

    public override void Initialize()
    {
        base.Initialize();
        _plainReach = _reach.Color;
    }

    protected override void EachFrame()
    {
        var aim = Warnings.CountAround(Controller.Object.Position, Near) > 0 ? Least : 1;
        if (aim == Share)
            return;
        Share += Math.Clamp(aim - Share, -Speed * Clock.Delta, Speed * Clock.Delta);
        _reach.Color = _plainReach.Fade(Share);
        foreach (var slash in _slashes)
            slash.Strength = Share;
        foreach (var sign in _signs.Children)
            sign.Get<WorldSprite>()!.Color = Color.White.Fade(Share);
    }
}
