using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// Asks the hero for another answer than a step aside. One creature does so at a time, and at intervals, and the first of each kind in a run comes with a word.
/// Until it is answered nothing else great begins: nobody aims at him or strikes from afar, and nothing closes in on his feet.
/// </summary>
internal abstract class AskingAbility : StrikingAbility
{
    /// <summary>
    /// Seconds from the end of one to the next, whoever does it: after a fight's first, and at most. Each after that doubles them, since six of them in one
    /// room are a chore, but not for a boss or a leader.
    /// </summary>
    private const float Apart = 6, MostApart = 24;

    /// <summary>After so many seconds without any the next one is the first of another fight.</summary>
    private const float Forgotten = 40;

    /// <summary>It does not keep a run in memory that has ended.</summary>
    private static readonly WeakReference<AskingAbility?> Last = new(null);

    private static double _endsAt = double.NegativeInfinity;
    private static float _rest = Apart;

    static AskingAbility() => Statics.OnReset(() => (_endsAt, _rest) = (double.NegativeInfinity, Apart));

    public override bool HasLapsed => !CanCast();

    public override bool HasToWait => HasLapsed;

    /// <summary>The one that has to be answered now.</summary>
    public static AskingAbility? Current => Clock.TotalTime < _endsAt && Last.TryGetTarget(out var last) ? last : null;

    /// <summary>
    /// Others may be about to do the same: then it does something else, and so does whoever is not seen to ask. What the boss next door has begun ends first.
    /// </summary>
    public override bool CanCast() => Clock.TotalTime >= _endsAt + (IsMaster ? Apart : _rest) && !BossReach.IsStriking
        && _enemyModule?.Enemy is PlayerCharacter hero && CanHit(hero) && InCastDistance(hero)
        && Camera.Main?.Shows(Caster.Object.Position) != false && Suits(hero);

    private bool IsMaster => Caster is EnemyCharacter { IsMaster: true };

    /// <summary>Whether he can do now what it will ask for.</summary>
    protected virtual bool Suits(PlayerCharacter hero) => true;

    protected void Begin(float seconds)
    {
        _rest = IsMaster || Clock.TotalTime > _endsAt + Forgotten ? Apart : Math.Min(2 * _rest, MostApart);
        Last.SetTarget(this);
        EndIn(seconds);
        _enemyModule?.Enemy?.Controller.GetModule<RootsModule>()?.Loosen();
    }

    protected static void EndIn(float seconds) => _endsAt = Clock.TotalTime + seconds;

    /// <summary>It has been answered, or broken off.</summary>
    protected void End()
    {
        if (Current == this)
            EndIn(0);
    }
}
