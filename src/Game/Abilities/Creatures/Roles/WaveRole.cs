using Quendal.Characters;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// What one creature of a wave does for the others: whoever sees it has to choose whom he strikes first, or where he stands. It is known from afar by what it
/// carries, and can be answered at once.
/// </summary>
internal abstract class WaveRole : BaseModule
{
    /// <summary>So much more health it has, as a share: it lives to do what it came for.</summary>
    private const float Toughness = 0.5f;

    /// <summary>Metres from the hero at which it is told what it does.</summary>
    private const float Near = 15;

    /// <summary>The key of that sentence.</summary>
    public required string Words { get; init; }

    /// <summary>What it carries over its head.</summary>
    internal SceneObject? _emblem;

    [Inject] internal PlayerCharacter? _hero;

    private DazeModule? _daze;
    private BaseEnemyModule? _eyes;
    private RestModule? _rest;

    public abstract CreatureRole Role { get; }

    /// <summary>Alive, awake, and with its wits about it.</summary>
    public bool IsUp => Life is { IsAlive: true } && _daze is not { IsDazed: true } && _rest is not { IsResting: true };

    protected AttributesModule? Life { get; private set; }

    protected SceneObject Body => Controller.Object;

    /// <summary>Whoever does that helps all of them, wherever they are, from a place of his own.</summary>
    public static bool KeepsPost(CreatureRole role) => role is CreatureRole.Mender or CreatureRole.Drummer;

    /// <summary>Elites have to bear their wounds and keep their pace, or their fights would have no end, and so has whoever keeps a post himself.</summary>
    public static bool CanBeHelped(Character one) =>
        one is EnemyCharacter { IsAlive: true, IsTreasureGoblin: false, Quality: < CreatureQuality.Elite } && !Rests(one.Controller)
        && one.Controller.GetModule<PostModule>() is not { IsKept: true };

    public static bool Rests(ModulesController one) => one.GetModule<RestModule>() is { IsResting: true };

    public override void Initialize()
    {
        base.Initialize();
        (Life, _daze, _eyes) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<DazeModule>(), Controller.GetModule<BaseEnemyModule>());
        _rest = Controller.GetModule<RestModule>();
        if (Controller.GetModule<EnemyGraphicsModule>()?._top is { } top)
            _emblem?.AttachTo(top, Keep.Reset);
        Controller.GetModule<PostModule>()?.IsKept = KeepsPost(Role);
        Listen(Life, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        Controller.GetModule<BonusesModule>()?.AddMod("Role", BonusType.HealthPercent, Toughness, adventureOnly: true);
    }

    /// <summary>He sees stars, and whatever he was doing is over.</summary>
    protected void Stumble() => _daze?.Stumble();

    protected override void EachFrame()
    {
        // while the room is still dark its eyes are shut, and nobody could read
        if (IsUp && _eyes is { RoundIsActive: true } && _hero.OrNull() is { IsAlive: true } hero
            && Vector3.Distance(hero.Object.Position, Body.Position) < Near)
            RunScreens.Get<CaptionController>()?.Tell(Words, CaptionWeight.Somebody, Body.Get<Character>());
    }

    protected virtual void HandleDeath()
    {
        StopRoutines();
        _emblem?.Active = false;
    }
}
