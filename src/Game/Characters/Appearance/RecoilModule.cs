using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// A blow pushes the body back a little, small bodies farther. Whoever it fells is thrown, and stays where he lands, or falls into what lies beside the floor.
/// Only the model moves; the character's position stays.
/// </summary>
internal sealed class RecoilModule : BaseModule
{
    private const float Duration = 0.22f;

    /// <summary>So many times as far the fallen are thrown.</summary>
    private const float Throw = 2.5f;

    /// <summary>Metres that the fallen fly on if the deep is so near, and how they rise and fall there, in metres and seconds.</summary>
    private const float OverEdge = 1, Rise = 2.4f, Weight = 22;

    internal required SceneObject _graphicsParent;

    /// <summary>Metres, for a body of common size.</summary>
    internal float _distance = 0.45f;

    private HitableModule? _hitable;
    private AttributesModule? _life;
    private float _struck;
    private Vector3 _push;
    private bool _falls;

    public override void Initialize()
    {
        base.Initialize();
        (_push, _falls) = (default, false);
        _hitable = Controller.GetModule<HitableModule>();
        _life = Controller.GetModule<AttributesModule>();
        Listen(_hitable, HandleHit, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    protected override void EachFrame()
    {
        if (_push == default && !_falls)
            return;
        var left = Math.Max(0, 1 - (Clock.Time - _struck) / Duration);
        var isDown = _life is { IsAlive: false };
        _graphicsParent.Position = Controller.Object.Position + _push * (isDown ? 1 - left * left : left * left);
        if (_falls && isDown)
            _graphicsParent.Position += Vector3.UnitY * ((Rise - Weight / 2 * (Clock.Time - _struck)) * (Clock.Time - _struck));
        if (left == 0 && !isDown)
            _push = default;
    }

    private void HandleHit(Hit hit)
    {
        var at = Controller.Object.Position;
        var way = hit.WayOverFloor(at);
        var isDown = _life is { IsAlive: false };
        if (isDown ? _falls : way == default)
            return;
        _falls = false;
        _struck = Clock.Time;
        _push = way * (_distance * BodySize.Common / _hitable!.HitableRadius);
        if (!isDown)
            return;

        // nobody comes to lie in a wall or over a pit
        _push *= Throw;
        if (Controller.GetModule<PlungeModule>()?.FallDead(way, _push.Length() + OverEdge) is { } deep)
        {
            (_push, _falls) = (deep - at, true);
            return;
        }

        for (var tries = 0; tries < 4 && Ground.RoomAt(at + _push) < 0; tries++)
            _push /= 2;
    }
}
