using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// A leader who calls others, and runs from the hero to the far end of the room. After each run he is out of breath, and may be caught. At half his health,
/// or once he is alone, he gives that up and fights, and nobody else comes.
/// </summary>
internal sealed class RunawayModule : AloofLeader
{
    /// <summary>Metres to the hero from which he runs, and that he wants to have between them when he stops.</summary>
    private const float Near = 3.8f, Far = 8;

    /// <summary>Seconds for which he is out of breath, and for which he runs at most.</summary>
    private const float Breath = 2.6f, Longest = 3.5f;

    /// <summary>So many times as fast as the hero walks.</summary>
    private const float Faster = 1.2f;

    /// <summary>Metres to a place at which he is there.</summary>
    private const float Arrived = 0.6f;

    [Inject] internal MapEnemiesModule? _room;

    private EnemyCharacter? _self;
    private BonusesModule? _bonuses;
    private CharacterAnimator? _animator;
    private Vector3? _goal;
    private float _since;
    private bool _runs;

    public override bool GoesOn => _runs && _self is not null && _room?.CountOthers(_self) > 0;

    /// <summary>Others still come to his help.</summary>
    public bool Calls => GoesOn && _room?.WaveEnemySpawner is { } waves && waves.WavesBegun < waves.WavesCount;

    private bool IsWinded => _goal is null && _since > 0 && Clock.Time - _since < Breath;

    public RunawayModule() => Hear(GiveUp, (CrownModule it, Action h) => it.OnBrokeFree += h, (it, h) => it.OnBrokeFree -= h);

    public override void Initialize()
    {
        base.Initialize();
        (_self, _bonuses) = (Controller.Object.Get<EnemyCharacter>(), Controller.GetModule<BonusesModule>());
        _animator = Controller.GetModule<CharacterAnimator>();
    }

    public override void Begin(List<Vector3> places)
    {
        base.Begin(places);
        _runs = places.Count > 0;
    }

    public override void Act()
    {
        if (Feet is not { } feet || !feet.CanMove() || World.First<PlayerCharacter>() is not { } hero)
            return;
        var (here, threat) = (Controller.Object.Position, hero.Object.Position);
        if (_goal is { } goal)
        {
            feet.MoveTo(goal);
            feet.LookTo(goal);
            if (Vector3.Distance(here, goal) < Arrived || Clock.Time - _since > Longest)
                Rest();
            return;
        }

        feet.Stay();
        feet.LookTo(threat);
        if (IsWinded)
            return;
        Pant(false);
        if (Vector3.Distance(here, threat) < Near)
            RunFrom(hero);
        else
            StrikeIfDue();
    }

    /// <summary>As far from him as the room allows, and not past him, also where the way there leads round a wall.</summary>
    private void RunFrom(PlayerCharacter hero)
    {
        var (here, threat) = (Controller.Object.Position, hero.Object.Position);
        _goal = Places.MaxBy(place => Math.Min(Far, Vector3.Distance(place, threat)) - (LeadsPast(place) ? Far : 0));
        _since = Clock.Time;
        RunScreens.Get<CaptionController>()?.Tell("combat/runaway", CaptionWeight.Somebody, Controller.Object.Get<EnemyCharacter>());
        if (Feet is { MovementSpeed: > 0 and var own } && hero.Controller.GetModule<MovementModule>() is { MovementSpeed: var his })
            _bonuses?.AddMod(nameof(RunawayModule), BonusType.MovementSpeed, Math.Max(0, Faster * his / own - 1), adventureOnly: true);

        bool LeadsPast(Vector3 place) => !Ground.NextCorner(here, place, out var corner) || Turn.Angle(corner - here, threat - here) < 45;
    }

    private void Rest()
    {
        (_goal, _since) = (null, Clock.Time);
        _bonuses?.RemoveMod(nameof(RunawayModule));
        Feet?.Stay();
        Pant(true);
        Controller.GetModule<HeavyShieldModule>()?.Rest(Breath);
    }

    private void Pant(bool isWinded) => _animator?.SetWinded(isWinded);

    private void GiveUp()
    {
        if (!_runs)
            return;
        _runs = false;
        _bonuses?.RemoveMod(nameof(RunawayModule));
        Pant(false);
        _room?.WaveEnemySpawner?.IsHeld = true;
    }
}
