using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// What a boss's light hangs on stands there, and a thread of light leads from it to him. A golden place shows where the hero is to go for it, and a ring
/// around that runs out with the time. Arrows lead there if the boss is to be led, too. Over whoever has put out the lights hangs a shield. Where the
/// hero is sent he can find him: then the thread shows the way, and the sign of a charged shot hangs there.
/// </summary>
internal sealed class FloorLightLook : BaseModule
{
    /// <summary>Seconds for which he is seen to wince.</summary>
    private const float Wince = 0.35f;

    /// <summary>The radius of the ring, the share of the time from which on it blinks, and how often it does so in a second.</summary>
    private const float TimeRadius = FloorLight.Radius + 0.4f, Soon = 0.35f, Blinks = 4;

    /// <summary>How high the sign is, and how far above his head, in metres.</summary>
    private const float SignSize = 1.2f, Above = 0.6f;

    private static readonly Color Light = "#fff4c8", Gold = "#ffd05a";

    [Inject] internal HitEffectFactory? _effects;

    internal required SceneObject _top;
    internal required SoundSource _voice;

    private WorldSprite? _sign;

    private readonly List<(Vector3 Place, SceneObject Thing, Polyline Thread, GroundMark Time, ArrowRow Way)> _shown = [];
    private readonly List<SceneObject> _done = [];
    private FloorLightModule? _lights;
    private TurningPointModule? _turningPoint;

    public override void Initialize()
    {
        base.Initialize();
        (_lights, _turningPoint) = (Controller.GetModule<FloorLightModule>(), Controller.GetModule<TurningPointModule>());
        Listen(_lights, Burst, (it, h) => it.OnDone += h, (it, h) => it.OnDone -= h);
    }

    protected override void EachFrame()
    {
        var isOpen = _turningPoint!.IsSeen;
        ShowGuard(_turningPoint.IsWrapped && _lights!.Light is { Seen: TurnLook.Dark }, isOpen);
        if (_lights!.Places.Count == 0 && _shown.Count == 0)
        {
            _done.ForEach(static thing => thing.Destroy());
            _done.Clear();
            return;
        }

        for (var i = _shown.Count - 1; i >= 0; i--)
            if (!_lights.Places.Contains(_shown[i].Place))
            {
                _shown[i].Thing.Destroy();
                _shown.RemoveAt(i);
            }

        var chest = Controller.Object.Position + Vector3.UnitY * Controller.GetModule<CreaturePaint>()!.Chest;
        foreach (var place in _lights.Places)
        {
            if (!_shown.Exists(one => one.Place == place))
                Show(place);
            var (_, _, thread, time, way) = _shown.Find(one => one.Place == place);
            var goal = time.Object.Position = _lights.GoalOf(place);
            GoalWay.Lead(way, World.First<PlayerCharacter>(), goal, FloorLight.Radius, _lights.Light!.Order == FloorLightOrder.AcrossRoom ? Gold : Color.Clear);
            var left = _turningPoint.Left;
            (time.Angle, time.Color) = (360 * left, Light.Fade(left < Soon && Clock.Time * Blinks % 1 > 0.5f ? 0.35f : 1));
            if (!_lights.Light.IsForDeed || isOpen)
                thread.Set([place + Vector3.UnitY * 0.4f, chest]);
        }
    }

    private void ShowGuard(bool isGuarded, bool isOpen)
    {
        if (isGuarded && _sign is null)
            _top.Children.Add(new SceneObject { LocalPosition = Vector3.UnitY * Above, Components = { (_sign = new WorldSprite { Height = SignSize }) } });
        _sign?.Object.Active = isGuarded;
        _sign?.Sprite = isOpen ? Icons.Volley : Icons.Shield;
    }

    private void Show(Vector3 place)
    {
        var thread = new Polyline { Flat = false, Width = 0.16f, Color = "#ffeeb0", EndColor = "#ffeeb080", Add = 0.7f };
        var thing = _lights!.Light!.Look.Create(at: place);
        var time = new GroundMark { Shape = EffectShape.Ring, Color = Light, Radius = TimeRadius, Order = 5, OverBodies = true, IsGoal = true };
        var way = new ArrowRow();
        thing.Children.Add(new SceneObject { Name = "Thread", Components = { thread } });
        thing.Children.Add(new SceneObject
        {
            Name = "Goal",
            Components =
            {
                new GroundMark { Shape = EffectShape.Disc, Color = Gold.Fade(0.28f), Radius = FloorLight.Radius, Add = 0.3f, Order = 3, IsGoal = true },
                new GroundMark { Shape = EffectShape.Ring, Color = Gold, Radius = FloorLight.Radius, Add = 0.1f, Order = 4, OverBodies = true, IsGoal = true },
                time, way,
            },
        });
        _shown.Add((place, thing, thread, time, way));
    }

    /// <summary>One of the places is done: its thread tears, and the boss winces.</summary>
    private void Burst(Vector3 place)
    {
        _voice.PlayOnce(Sounds.LineTears);
        _effects?.CreateAsync(HitEffects.Caught, place, Quaternion.Identity, null);
        if (_lights!.Light?.Done is not { } done)
            return;
        _done.Add(done.Create(at: place));
        var paint = Controller.GetModule<CreaturePaint>()!;
        paint.Flash(CreaturePaint.Heat.Fade(0.6f), Wince);
        paint.Show(HitEffects.Flare, paint.Chest);
        CreaturePaint.Shake(0.7f);
        Controller.GetModule<CharacterAnimator>()?.Animator?.Fire("Hit");
    }
}
