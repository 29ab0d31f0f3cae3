using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Beside the health bar of whoever would send a tap back now stands a thorn, as soon as the hero is near. It goes as the creature winds up.</summary>
internal sealed class RebuffSign : BaseModule
{
    /// <summary>How high it is, and how far to the left of the creature's head, in metres.</summary>
    private const float Size = 0.55f, Aside = 0.72f;

    internal required SceneObject _top;

    private readonly WorldSprite _thorn = new() { Sprite = Icons.Thorns, Height = Size };
    private readonly Clearness _clearness = new();
    private RebuffModule? _rebuff;

    public override void Initialize()
    {
        base.Initialize();
        _rebuff = Controller.GetModule<RebuffModule>();
        _top.Children.Add(new SceneObject { Name = "Thorn", Active = false, Components = { _thorn } });
    }

    protected override void EachFrame()
    {
        _thorn.Object.Active = _rebuff is { Warns: true };
        if (!_thorn.Object.Active)
            return;
        _thorn.Color = _clearness.At(_top.Position);
        _thorn.Object.Position = _top.Position - Vector3.UnitX * Aside;
    }
}
