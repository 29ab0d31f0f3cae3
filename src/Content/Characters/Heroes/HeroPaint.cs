using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// The hero is found at a glance: a ring lies at his feet, and nothing hides him. Among several creatures and marks, behind a creature, or while he has
/// something else to answer, a light band lies round him, too, which nobody else has, and flames and smoke stay behind him. In the last moment before a blow
/// strikes him where he stands that band is red, and so is the ring: he has to move now. So it is for as long as somebody aims at him from close by. While
/// nothing hurts him it is white, and a second ring lies around him. His own colours and his dark outline always stay: light lines all over him hid him.
/// </summary>
internal sealed class HeroPaint : BodyPaint
{
    private const float Length = 1.8f;

    /// <summary>Seconds between two looks at the marks around him.</summary>
    private const float Look = 0.05f;

    /// <summary>So many seconds before a blow he is told to move: time enough to see it and take two steps.</summary>
    private const float Moment = 0.45f;

    /// <summary>Traps warn for somewhat longer than that; he is told when so much of it is over.</summary>
    private const float TrapsWarning = 0.2f;

    /// <summary>How fast he turns light and red, a second.</summary>
    private const float Haste = 16;

    /// <summary>How faint his own lights and smoke grow while he stands in a mark that leaves him time, or somebody aims at him.</summary>
    private const float Hushed = 0.75f;

    /// <summary>So many creatures within so many metres are a heap, marks below him included.</summary>
    private const int Heap = 2;

    private const float HeapWidth = 2.2f;

    /// <summary>Metres to either side of him in which somebody before him hides him.</summary>
    private const float Width = 1;

    private static readonly Color Silhouette = "#2fe0ccd8", Warded = "#fffbe826";

    /// <summary>His ring, and the band round his outline, while he has to move.</summary>
    private static readonly Color Struck = "#ff1c2c";

    /// <summary>The same band in a heap.</summary>
    private static readonly Color Own = "#9dfff2";

    private readonly List<Collider> _around = [];

    internal required SceneObject _ring, _light;

    private ReviveModule? _revive;
    private float _nextLook, _alarm, _hush, _crowded;
    private Color _calm;
    private bool _isMeant, _isStruck, _isInHeap, _wasSpared;

    public override void Initialize()
    {
        base.Initialize();
        _revive = Controller.GetModule<ReviveModule>();
        _revive?.OnRevived += HandleRevived;
        _attributes?.OnWarded += ShowWard;
        _calm = _ring.Get<GroundMark>()!.Color;
        _ring.Active = true;

        // also the fallen one is seen among those who stand over him
        foreach (var model in _models)
            model.Silhouette = Silhouette;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _revive?.OnRevived -= HandleRevived;
        _attributes?.OnWarded -= ShowWard;
        Warnings.StruckAt = null;
        Warnings.Blame(null);
    }

    protected override void EachFrame()
    {
        _light.Active = _attributes is { IsSpared: true };
        if (Clock.Time >= _nextLook)
        {
            _nextLook = Clock.Time + Look;
            var place = Controller.Object.Position;
            HerosWay.Follow(place, Controller.GetModule<MovementModule>()?.Velocity ?? default);
            var blow = Warnings.PickForemost(place, BodySize.Common);
            _isStruck = !_light.Active && _ring.Active
                && (blow < Moment || Warnings.IsPointBlank || Warnings.IsTrap(place, body: 0, TrapsWarning) || ClosingRing.Shown.Count > 0);
            Warnings.StruckAt = _ring.Active && (blow < float.MaxValue || _isStruck) ? place : null;
            Physics.Overlap(place, HeapWidth, Layers.Of(GameLayers.Creature), _around);
            var marks = Warnings.CountAround(place, BodySize.Common);
            _isMeant = marks > 0;
            _isInHeap = _around.Count + marks >= Heap || AskingAbility.Current is not null;
            foreach (var body in _around)
                _isInHeap |= IsBefore(body.Object.Position - place);
        }

        var (aim, crowded, hush) = (_isStruck ? 1 : 0, _isInHeap ? 1 : 0, _isStruck ? 1 : _isMeant || _isInHeap ? Hushed : 0);
        if (_alarm == aim && _crowded == crowded && _hush == hush && !_wasSpared && !_light.Active)
            return;
        (_alarm, _crowded, _hush, _wasSpared) = (Approach(_alarm, aim), Approach(_crowded, crowded), Approach(_hush, hush), _light.Active);
        var band = _wasSpared ? Color.White : Own.Fade(_crowded).Mix(Struck, _alarm);
        foreach (var model in _models)
            (model.Alarm, model.Hush) = (band, _hush);
        _ring.Get<GroundMark>()!.Color = _calm.Mix(Struck, _alarm);

        static float Approach(float value, float aim) => Math.Clamp(aim, value - Haste * Clock.Delta, value + Haste * Clock.Delta);
    }

    /// <summary>Whether somebody so far from him hides a part of him, as the camera sees them.</summary>
    private static bool IsBefore(Vector3 way) => way.Z < 0 && MathF.Abs(way.X) < Width;

    protected override void HandleDeath()
    {
        _ring.Active = false;
        Run(TipOver(Length));
    }

    /// <summary>He flashes as a shot breaks on him, and keeps his colours.</summary>
    private void ShowWard()
    {
        foreach (var model in _models)
            model.Flash(Warded);
    }

    private void HandleRevived()
    {
        StopRoutines();
        _models.FirstOrDefault()?.Object.LocalPosition = Vector3.Zero;
        _ring.Active = true;
    }
}
