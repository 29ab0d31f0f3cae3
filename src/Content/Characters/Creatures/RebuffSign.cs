using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Beside the health bar of whoever would send a tap back now stands a thorn, as soon as the hero is near. It goes as the creature winds up. It stands on the
/// side on which he is not, or his own bar would hide it, and stays clear, whatever else is going to strike him: a tap would be his answer.
/// </summary>
internal sealed class RebuffSign : BaseModule
{
    /// <summary>How high it is, and how far beside the creature's head, in metres.</summary>
    private const float Size = 0.55f, Aside = 0.72f;

    /// <summary>So many metres beside the creature the hero is on one side of it.</summary>
    private const float Clearly = 0.3f;

    internal required SceneObject _top;

    private readonly WorldSprite _thorn = new() { Sprite = Icons.Thorns, Height = Size };
    private RebuffModule? _rebuff;
    private int _side = -1;

    public override void Initialize()
    {
        base.Initialize();
        _rebuff = Controller.GetModule<RebuffModule>();
        _top.Children.Add(new SceneObject { Name = "Thorn", Active = false, Components = { _thorn } });
    }

    protected override void EachFrame()
    {
        _thorn.Object.Active = _rebuff is { Warns: true };
        if (_top.Position.X - HerosWay.Here.X is var way && MathF.Abs(way) > Clearly)
            _side = MathF.Sign(way);
        _rebuff?.Sign = _thorn.Object.Active ? _top.Position + Vector3.UnitX * (_side * Aside) : null;
        if (_rebuff is { Sign: { } place })
            _thorn.Object.Position = place;
    }
}
