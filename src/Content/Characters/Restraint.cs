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
    private float _share = 1;

    public override void Initialize()
    {
        base.Initialize();
        _plainReach = _reach.Color;
    }

    protected override void EachFrame()
    {
        var aim = Warnings.CountAround(Controller.Object.Position, Near) > 0 ? Least : 1;
        if (aim == _share)
            return;
        _share += Math.Clamp(aim - _share, -Speed * Clock.Delta, Speed * Clock.Delta);
        _reach.Color = _plainReach.Fade(_share);
        foreach (var slash in _slashes)
            slash.Strength = _share;
        foreach (var sign in _signs.Children)
            sign.Get<WorldSprite>()!.Color = Color.White.Fade(_share);
    }
}
