using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>Lays out the <see cref="FloorLight"/> of a boss who changes, and breaks his light once the hero has been everywhere.</summary>
internal sealed class FloorLightModule : BaseModule
{
    /// <summary>Whoever has stood for so many seconds is not on his way there.</summary>
    private const float Idle = 0.3f;

    /// <summary>Metres from the middle of a boss within which nobody gets to it.</summary>
    private const float Covered = 2.5f;

    private CreatureAbilitiesModule? _abilities;
    private TurningPointModule? _turningPoint;
    private float _stood;
    private int _rounds;

    /// <summary>One of them is done.</summary>
    public event Action<Vector3>? OnDone;

    /// <summary>Those that are left.</summary>
    public List<Vector3> Places { get; private set; } = [];

    public FloorLight? Light => Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<FloorLight>();

    /// <summary>0 to 1: how much of the time is over for which the hero has to stand there.</summary>
    public float Stood => Light is { Stay: > 0 and var stay } ? Math.Min(_stood / stay, 1) : 0;

    public override void Initialize()
    {
        base.Initialize();
        (_abilities, _turningPoint) = (Controller.GetModule<CreatureAbilitiesModule>(), Controller.GetModule<TurningPointModule>());
        Listen(Lay, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
    }

    protected override void EachFrame()
    {
        if (Places.Count == 0)
            return;
        if (_turningPoint is not { IsWrapped: true } || World.First<PlayerCharacter>() is not { IsAlive: true } hero)
        {
            Places.Clear();
            return;
        }

        // he was pushed over it
        if (Light is { Order: FloorLightOrder.BehindBoss } light && Find(Controller.Object, Covered) >= 0)
            Places = light.Lay(Controller.Object.Position, hero.Object.Position);
        var reached = Find(hero.Object, FloorLight.Radius);
        _stood = reached < 0 ? 0 : _stood + Clock.Delta;
        if (reached >= 0 || hero.Controller.GetModule<MovementModule>() is { StandsFor: < Idle })
            _abilities!.HoldLight();
        if (reached < 0 || _stood < Light!.Stay)
            return;
        var done = Places[reached];
        Places.RemoveAt(reached);
        _stood = 0;
        OnDone?.Invoke(done);
        if (Places.Count == 0 && ++_rounds < Light.Rounds)
            Places = Light.Lay(Controller.Object.Position, hero.Object.Position);
        if (Places.Count == 0)
            _turningPoint.Break();
    }

    private int Find(SceneObject one, float within) => Places.FindIndex(place => ((one.Position - place) with { Y = 0 }).Length() < within);

    private void Lay(CreatureAbilitiesModule boss)
    {
        if (boss == _abilities && Light is { } light && World.First<PlayerCharacter>() is { } hero)
            (Places, _stood, _rounds) = (light.Lay(Controller.Object.Position, hero.Object.Position), 0, 0);
    }
}
