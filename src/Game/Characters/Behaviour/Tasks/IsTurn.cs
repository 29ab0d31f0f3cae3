using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters.Tasks;

/// <summary>
/// Creatures strike one after the other, and shoot and cast so too, however many there are: a hero can dodge each blow and each shot, but not all of them at
/// once. What one announces is seen for a moment before the next one begins. They also wait while enough others have announced something that can meet him,
/// while so many marks lie under him that nobody could tell them apart, or around him that few ways out are left, while one asks him for something else than
/// to step aside, while a trap strikes him, and while a boss sees stars; he himself only waits for his last bombs. Ask this last, as whoever is told yes has
/// had his turn.
/// </summary>
internal sealed class IsTurn : BehaviourTask
{
    /// <summary>Seconds from what one announces to the next, and the same from Hard on.</summary>
    private const float Apart = 0.5f, ApartOnHard = 0.35f;

    /// <summary>Seconds after which a fight in which nobody has begun anything is dull.</summary>
    private const float Dull = 1;

    /// <summary>Seconds after a turn from which on nobody waits for its mark: some have none, and others move theirs.</summary>
    private const float Longest = 0.8f;

    /// <summary>The same for a boss, whose patterns follow each other as he likes, and before a hero who has taken root; then for the same deed.</summary>
    private const float Unspared = 0.2f, UnsparedAgain = 0.35f;

    /// <summary>
    /// Marks under the hero beside which none is added. Blows are struck at arm's length, where a second mark would lie under two bodies: only a hero who has
    /// taken root is not spared it.
    /// </summary>
    private const int MostMarks = 2, MostBesideBlow = 1;

    /// <summary>
    /// So many creatures at a time may have announced something that can meet the hero on Easy; on Medium one more, on Hard two. A shot may be the last of
    /// four, but nothing that covers the floor.
    /// </summary>
    private const int MostStrikers = 2, MostOnFloor = 3;

    /// <summary>
    /// So many kinds of danger may be near the hero: of each he has to know what it does. All that creatures of one kind do is one, and so are all traps. What
    /// clings to him counts for one more: it asks for another answer than all others.
    /// </summary>
    private const int MostKinds = 2;

    /// <summary>Some swing, dive or throw before anything is marked: they count from their turn on, and for so many seconds at least.</summary>
    private const float Opening = 0.7f;

    /// <summary>Metres from the hero in which a creature is beside him.</summary>
    private const float Beside = 3.5f;

    /// <summary>
    /// Seconds from one bomb to the next, whoever throws it, and the same from Hard on: by then the hero has left its circle and charged a shot. Near the boss
    /// they are fewer, as all rests are.
    /// </summary>
    private const float BetweenBombs = 3.3f, BetweenBombsOnHard = 2.8f;

    /// <summary>Seconds more for which each waits for everybody who could have thrown before him.</summary>
    private const float LetsOthers = 0.6f;

    private static double _lastTurn = double.NegativeInfinity, _lastBomb = double.NegativeInfinity;
    private static Deed _lastDeed;

    /// <summary>They keep no room in memory that the hero has left.</summary>
    private static readonly List<(WeakReference<EnemyCharacter> Who, double At)> Begun = [];

    private static readonly List<EnemyCharacter> Strikers = [];

    static IsTurn() => Statics.OnReset(Forget);

    internal enum Deed { Blow, Shot, Cast }

    internal required Deed _deed;

    private static MapDataModule? Map => Workflow.Instance.DIContainer.Get<MapDataModule>();

    private static GameDifficulty Difficulty => (GameDifficulty)(Map?.CurrentDifficulty ?? 0);

    /// <summary>There one servant strikes at a time: with his master, who waits for nobody, that makes two.</summary>
    private static bool IsWithBoss => Map is { CurrentRoom.Boss: true };

    private static int Most => MostStrikers + Math.Clamp((int)Difficulty, 0, (int)GameDifficulty.Hard);

    /// <summary>
    /// From Medium on nobody comes only to walk about: if nothing else happens, whoever has not had his first turn yet and has an answer from afar begins with
    /// it. Bosses have rests of their own.
    /// </summary>
    public static bool IsOverdue(Character one) => Clock.TotalTime - _lastTurn > Dull && one is EnemyCharacter { Quality: < CreatureQuality.Elite }
        && one.Controller.GetModule<FirstTurnModule>() is { HasActed: false } && one.Controller.GetModule<FormationModule>() is not { HoldsBack: true }
        && Difficulty > GameDifficulty.Easy && !IsWithBoss;

    public static bool Take(Deed deed, SceneObject who)
    {
        var striker = who.Get<EnemyCharacter>();
        if (IsTooSoon(striker, deed, goesOn: false))
            return false;
        if (striker is { Boss: false }
            && (IsBombTooSoon(striker, deed) || BossStarsModule.IsHerosTurn || BoldnessModule.HasJustEnded || IsElseAsked(deed, striker)
                || HaveEnough(deed, striker, goesOn: false) || IsHeap(who, deed)))
            return false;
        if (deed == Deed.Cast && striker is { Boss: true } && World.First<PlayerCharacter>() is { } hero && Warnings.Means(striker, hero))
            return false;
        Begin(deed, striker);
        return true;
    }

    /// <summary>Whoever has just struck may go on at once, without a new turn, but counts among those who strike.</summary>
    public static bool Follow(Deed deed, SceneObject who)
    {
        if (who.Get<EnemyCharacter>() is not { Boss: false } striker)
            return true;
        if (IsElseAsked(deed, striker) || IsTooSoon(striker, deed, goesOn: true) || IsBombTooSoon(striker, deed) || HaveEnough(deed, striker, goesOn: true)
            || (striker.Controller.GetModule<BaseEnemyModule>()?.Enemy is { } hero && (IsHemmedIn(hero) || IsHeaped(hero, MostMarks))))
            return false;
        Begin(deed, striker);
        return true;
    }

    protected override BehaviourStatus Update() => Take(_deed, Object) ? BehaviourStatus.Success : BehaviourStatus.Failure;

    private static void Begin(Deed deed, EnemyCharacter? striker)
    {
        (_lastTurn, _lastDeed) = (Clock.TotalTime, deed);
        if (striker is null)
            return;
        Begun.Add((new(striker), Clock.TotalTime));
        if (BombOf(striker, deed) is not null)
            _lastBomb = Clock.TotalTime;
    }

    /// <summary>What he throws it with; null if he does something else.</summary>
    private static RangedWeaponCombatModule? BombOf(EnemyCharacter striker, Deed deed) =>
        deed == Deed.Shot && striker.Controller.GetModule<RangedWeaponCombatModule>() is { } weapon && ProjectileFactory.IsLobbed(weapon.ProjectileType)
            ? weapon : null;

    /// <summary>Whoever has taken root is spared none.</summary>
    private static bool IsBombTooSoon(EnemyCharacter striker, Deed deed) =>
        BombOf(striker, deed) is { } bomb && !RootsModule.Hold(striker.Controller.GetModule<BaseEnemyModule>()?.Enemy)
        && Clock.TotalTime - _lastBomb - (Difficulty >= GameDifficulty.Hard ? BetweenBombsOnHard : BetweenBombs) * (Map?.RestBetweenBlows ?? 1) is var late
        && (late < 0 || late < LetsOthers * CountBefore(bomb));

    /// <summary>How many who see the hero wait longer for a throw.</summary>
    private static int CountBefore(RangedWeaponCombatModule bomb)
    {
        var count = 0;
        foreach (var one in Everybody.Here)
            if (one is EnemyCharacter { IsAlive: true } other && BombOf(other, Deed.Shot) is { } its && its.DueFor > bomb.DueFor
                && other.Controller.GetModule<BaseEnemyModule>() is { Enemy: not null })
                count++;
        return count;
    }

    /// <summary>
    /// He has to answer something else first: nobody aims at him, or begins anything from afar. While something clings to him those beside him go on all the
    /// same, or it would be a rest. A trap has its turn as they do, but shelters nobody who stays there.
    /// </summary>
    private static bool IsElseAsked(Deed deed, EnemyCharacter striker) =>
        (Warnings.IsTrapsTurn && !RootsModule.Waits(striker.Controller.GetModule<BaseEnemyModule>()?.Enemy))
        || (AskingAbility.Current is { } asked
            && (asked is BiddingAbility || deed == Deed.Shot || Vector3.DistanceSquared(striker.Object.Position, HerosWay.Here) > Beside * Beside));

    /// <summary>Somebody else has just had his turn, or swings and has marked nothing yet, or is seen only now to have had it.</summary>
    private static bool IsTooSoon(EnemyCharacter? striker, Deed deed, bool goesOn)
    {
        if (striker is { Boss: true } || RootsModule.Hold(striker?.Controller.GetModule<BaseEnemyModule>()?.Enemy))
            return !goesOn && Clock.TotalTime - _lastTurn < (deed == _lastDeed ? UnsparedAgain : Unspared);
        var (since, apart) = (Clock.TotalTime - _lastTurn, Difficulty >= GameDifficulty.Hard ? ApartOnHard : Apart);
        return since < apart || (since < Longest && (Clock.TotalTime - Warnings.LastAnnounced(striker) < apart || DoesAnotherOpen(striker)));
    }

    private static bool DoesAnotherOpen(EnemyCharacter? striker)
    {
        foreach (var (one, at) in Begun)
            if (Clock.TotalTime - at < Opening && one.TryGetTarget(out var who) && who != striker && who.IsAlive && !Warnings.HasAnnounced(who, at))
                return true;
        return false;
    }

    /// <summary>Bold ones strike one more at a time.</summary>
    private static int MostFor(Deed deed) => (deed == Deed.Shot ? Most : Math.Min(Most, MostOnFloor)) + (BoldnessModule.Reigns ? 1 : 0);

    private static bool IsHeap(SceneObject who, Deed deed) =>
        who.Get<EnemyCharacter>() is { Controller: var creature } && creature.GetModule<BaseEnemyModule>()?.Enemy is { } hero
        && ((deed == Deed.Cast && creature.GetModule<CreatureAbilitiesModule>() is not { StaysAway: true } && !KeepOff.HasRoom(who, hero))
            || IsHemmedIn(hero)
            || IsHeaped(hero, !RootsModule.Hold(hero) && (deed == Deed.Blow || Warnings.IsStruckByHand(hero)) ? MostBesideBlow : MostMarks));

    private static bool IsHeaped(Character hero, int most) => Warnings.CountBelow(hero) >= most;

    /// <summary>Whoever has taken root does not look for a way out. Between shots that fly out and home he has to.</summary>
    private static bool IsHemmedIn(Character hero) => !RootsModule.Hold(hero) && (LightningNovaAbility.MeetsHero || !Warnings.LeaveWayOut(hero));

    /// <summary>
    /// So many others strike, or in so many ways, that this one has to wait. Two whose shots bounce or fly all round never aim at once, nor does one whose
    /// shots bounce beside volleys: nobody could follow both.
    /// </summary>
    /// <param name="goesOn">It has just struck, and the hero knows what it does.</param>
    private static bool HaveEnough(Deed deed, EnemyCharacter striker, bool goesOn)
    {
        FindStrikers();
        var kinds = (BossReach.IsStriking || Warnings.IsTrap(HerosWay.Here, Warnings.Nearby) ? 1 : 0) + (ClingingAbility.Now is not null ? 1 : 0);
        for (var i = 0; i < Strikers.Count; i++)
            if (FirstOfKind(Strikers[i]) == i)
                kinds++;
        var isEnough = Strikers.Count >= MostFor(deed) || (IsWithBoss && Strikers.Exists(static one => !one.Boss))
            || (!goesOn && kinds >= MostKinds && FirstOfKind(striker) < 0)
            || (deed != Deed.Blow && Bounces(striker) && (MultishotAbility.FillsAir || IsAnotherHardToFollow(striker)))
            || (deed == Deed.Shot && IsHardToFollow(striker) && IsAnotherHardToFollow(striker));
        Strikers.Clear();
        return isEnough;
    }

    /// <summary>Its place among those who strike; -1 when none does. Many ask in each frame, so these loops leave no garbage.</summary>
    private static int FirstOfKind(EnemyCharacter kind)
    {
        for (var i = 0; i < Strikers.Count; i++)
            if (IsOfOneKind(Strikers[i], kind))
                return i;
        return -1;
    }

    private static bool IsAnotherHardToFollow(EnemyCharacter striker)
    {
        foreach (var one in Strikers)
            if (one != striker && IsHardToFollow(one))
                return true;
        return false;
    }

    private static bool IsOfOneKind(EnemyCharacter one, EnemyCharacter other) => one.ID == other.ID && one.Quality == other.Quality;

    private static bool Bounces(EnemyCharacter one) => one.Controller.GetModule<RangedWeaponCombatModule>() is { ProjectileBounces: > 0 };

    private static bool IsHardToFollow(EnemyCharacter one) => Bounces(one)
        || one.Controller.GetModule<CreatureAbilitiesModule>()?.Slots.Exists(static slot => slot.Ability is MultishotAbility { ShootsAllRound: true }) == true;

    private static void FindStrikers()
    {
        Begun.RemoveAll(static one => !one.Who.TryGetTarget(out var who) || !who.Exists() || !who.IsAlive
            || (Clock.TotalTime - one.At > Opening && !IsStillToStrike(who)));
        Warnings.FindStrikers(Strikers);
        foreach (var (one, _) in Begun)
            if (one.TryGetTarget(out var who) && !Strikers.Contains(who))
                Strikers.Add(who);
    }

    private static bool IsStillToStrike(EnemyCharacter who) =>
        who.Controller.GetModule<DazeModule>() is { Threatens: true } || who.Controller.GetModule<RangedWeaponCombatModule>() is { IsAttacking: true };

    private static void Forget()
    {
        _lastTurn = _lastBomb = double.NegativeInfinity;
        Begun.Clear();
    }
}
