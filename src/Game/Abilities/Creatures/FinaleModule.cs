using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// The end of a room is no waiting. A tough one that is left alone, or with one other, comes up to the hero and strikes more often. Soon it throws its shield
/// away and minds no blow any more: from then on whoever goes on striking is through within seconds. Whoever leads a room is bold only then, and on his guard
/// again as he breaks free, or nobody would see the better half of his fight.
/// </summary>
internal sealed class FinaleModule : BaseModule, IHitableModuleAddon
{
    /// <summary>With so many others it is one of the last of a room.</summary>
    private const int Others = 1;

    /// <summary>How much more often it strikes, and how much faster it walks.</summary>
    private const float MoreOften = 0.6f, Faster = 0.25f;

    /// <summary>Seconds for which it is still on its guard. Whoever leads a room is what it has led up to, and often comes alone.</summary>
    private const float Wary = 1.5f, WaryLeader = 13;

    /// <summary>How many times as much a blow does to it then.</summary>
    private const float Harm = 2;

    [Inject] internal MapEnemiesModule? _room;
    [Inject] internal MapDataModule? _map;

    private EnemyCharacter? _self;
    private ShieldModule? _shield;
    private float _aloneFor;

    /// <summary>It has thrown away all caution.</summary>
    public event Action? OnOpened;

    /// <summary>From now on every blow counts, and does more harm.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Before anything that lessens the blow.</summary>
    public int Priority => int.MaxValue;

    private bool IsLast => _self is { IsAlive: true, IgnoreSpawnCount: false }
        && _room is { WaveEnemySpawner.IsArriving: false } && _room.CountOthers(_self) <= Others
        && _map is { CurrentRoom.Boss: false } && (_self.Quality == CreatureQuality.Elite || _shield is { IsHeavy: true });

    public FinaleModule() => Hear(BeWary, (CrownModule it, Action h) => it.OnBrokeFree += h, (it, h) => it.OnBrokeFree -= h);

    public override void Initialize()
    {
        base.Initialize();
        (_self, _shield) = (Controller.Object.Get<EnemyCharacter>(), Controller.GetModule<ShieldModule>());
    }

    public bool CanGetHit(Hit hit) => IsOpen;

    public void GetHit(Hit hit, out float injury) => (hit.damage, injury) = (hit.damage * Harm, 0);

    protected override void EachFrame()
    {
        if (IsOpen || !IsLast)
            return;
        if (_aloneFor == 0 && !_self!.LeadsTheRoom)
            GetBold();
        _aloneFor += Clock.Delta;
        if (_aloneFor < (_self!.LeadsTheRoom ? WaryLeader : Wary))
            return;
        IsOpen = true;
        if (_self.LeadsTheRoom)
            GetBold();
        _shield?.Drop();
        OnOpened?.Invoke();
    }

    private void BeWary() => (IsOpen, _aloneFor) = (false, Math.Min(_aloneFor, float.Epsilon));

    private void GetBold() => Controller.GetModule<BonusesModule>()?.AddMod(
        "Finale", new() { [BonusType.AttackSpeed] = MoreOften, [BonusType.MovementSpeed] = Faster }, adventureOnly: true);
}
