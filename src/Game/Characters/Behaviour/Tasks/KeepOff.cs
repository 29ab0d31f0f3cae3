using Quendal.Core;

namespace Quendal.Characters.Tasks;

/// <summary>
/// Of those who fight hand to hand one at a time runs up to the hero. The others keep a few steps away, all round him, and shift about: so he sees himself, who
/// strikes next, and a way out. Whoever has struck steps back again, and whoever throws does so between two throws. Elites go first, but step back as
/// well; bosses stay, and walking bombs, which announce no blow, come straight on. Once the hero has taken root they follow each other without a rest.
/// </summary>
internal sealed class KeepOff : BehaviourTask
{
    /// <summary>Metres between the hero's feet and the body of whoever waits. From farther off he comes nearer first.</summary>
    private const float Nearest = 2.1f, Farthest = 2.7f, Nearer = 0.5f;

    /// <summary>Where others run in to strike, so many metres are added: whoever waits is not to be taken for the one whose turn it is.</summary>
    private const float Behind = 0.4f;

    /// <summary>Where so many are nearer to him, the next ones stand so many metres farther back: the floor round him is seen, and who runs in.</summary>
    private const int Front = 2;
    private const float Back = 0.9f, Interval = 0.2f;

    /// <summary>With so many others within so many metres of him, who are nearer, nobody runs in: he could not be told from them, nor could the hero.</summary>
    private const int Most = 2;
    private const float ArmsLength = 2.2f;

    /// <summary>
    /// Whoever has not struck after so many seconds lets another one go, and for so many he does not try again. One who is so many metres nearer goes first.
    /// </summary>
    private const float Patience = 1.5f, Rest = 0.4f, Clearly = 0.5f;

    /// <summary>Among several whoever has struck leaves the others so many seconds for their blows.</summary>
    private const float Round = 1.8f;

    /// <summary>Seconds for which he keeps a place.</summary>
    private const float ShortStop = 0.5f, LongStop = 1.3f;

    /// <summary>The metres that he likes to have to the next one, the degrees from place to place, and the metres that each of these must be worth.</summary>
    private const float Elbows = 1.8f, Stride = 24, Laziness = 0.006f;

    /// <summary>Nearer than this to his place he stands.</summary>
    private const float There = 0.12f;

    /// <summary>The shares of his speed at which he goes from place to place, and runs in. To one that is more metres away he hurries.</summary>
    private const float Stroll = 0.6f, Dart = 1.6f, Far = 1.2f;

    /// <summary>
    /// He strikes from so many metres beside the hero's middle: right behind or before him one would hide the other. Common ones are small enough to come from
    /// behind, too, if they are no nearer to the player than this; an elite takes his other side if there is a wall, and so many seconds to get round him.
    /// </summary>
    private const float Beside = 1, BesideOfElite = 1.4f, Tolerance = 0.3f, Below = -0.4f, Around = 0.6f;

    /// <summary>After as many seconds without a step there was a blow in between, and for so many he then steps back at full speed.</summary>
    private const float Pause = 0.3f, Retreat = 0.8f;

    /// <summary>Whose turn it is. It keeps no room in memory that the hero has left.</summary>
    private static readonly WeakReference<KeepOff?> Next = new(null);

    private static readonly List<Collider> Near = [];

    internal required SharedVariable<MovementModule> _movementModule;
    internal required SharedVariable<Character> _enemy;
    internal required WeaponCombatModule _weapon;

    private readonly List<Collider> _others = [];
    private EnemyCharacter? _self;
    private GroundAgent? _feet;
    private Vector3 _place;
    private float _distance, _looksAt, _choosesAt, _struckAt, _lastStep, _wentAt, _restsUntil;
    private bool _isBehind;

    static KeepOff() => Statics.OnReset(() => Next.SetTarget(null));

    private bool IsOnTheWay => _self is { IsAlive: true } && _weapon.CanAttack(null) && Clock.Time - _wentAt < Patience;

    private bool IsElite => _self is { Quality: CreatureQuality.Elite };

    /// <summary>Whoever runs from the hero turns for a single blow, and has no time for that.</summary>
    private bool GoesRound =>
        IsElite && Clock.Time - _wentAt < Around && _self!.Controller.GetModule<RunawayModule>() is not { GoesOn: true };

    private bool IsThrower => _weapon is RangedWeaponCombatModule;

    /// <summary>Whether it is his turn, and he comes for his blow or has just begun it.</summary>
    public static bool RunsIn(EnemyCharacter one) =>
        Next.TryGetTarget(out var next) && next._self == one && (next.IsOnTheWay || next._weapon.IsAttacking);

    /// <summary>Whether few enough are nearer to the enemy for one more to come up to him. Once he has taken root they do not ask.</summary>
    public static bool HasRoom(SceneObject who, Character enemy)
    {
        var (there, others) = (enemy.Object.Position, 0);
        var distance = Math.Min(Vector3.Distance(who.Position, there), ArmsLength);
        Physics.Overlap(there, distance, Layers.Of(GameLayers.Creature), Near);
        foreach (var other in Near)
            if (other.Object != who && Vector3.Distance(other.Object.Position, there) < distance)
                others++;
        Near.Clear(); // or it would keep a room in memory that the hero has left
        return others < Most || RootsModule.Hold(enemy);
    }

    protected override BehaviourStatus Update()
    {
        (_self, _feet) = (_self ?? Object.Get<EnemyCharacter>(), _feet ?? Object.Get<GroundAgent>());
        if (_self is not { Quality: not CreatureQuality.Boss } || _feet is null || !_weapon.Channelling
            || _self.Controller.GetModule<ComebackModule>() is { IsComing: true }
            || _movementModule.Value is not { } movement || !movement.CanMove() || _enemy.Value is not { } enemy)
            return BehaviourStatus.Failure;
        var way = (Object.Position - enemy.Object.Position) with { Y = 0 };
        _distance = way.Length();
        if (_distance > _feet.Radius + (IsThrower ? Nearest : Farthest + Behind + Nearer + Back) || (IsThrower && _weapon.CanAttack(null)))
            return BehaviourStatus.Failure;
        if (Clock.Time >= _looksAt)
            _isBehind = IsBehind(enemy.Object.Position);
        if (!_isBehind && !IsThrower && _distance > _feet.Radius + Farthest + Behind + Nearer)
            return BehaviourStatus.Failure;
        if (_weapon.CanAttack(null) && IsNext(enemy))
            return TryDart(movement, _feet, enemy, way) ? BehaviourStatus.Success : BehaviourStatus.Failure;

        if (Clock.Time - _lastStep > Pause)
        {
            _struckAt = _choosesAt = Clock.Time;
            if (_isBehind && !_weapon.IsDue)
                _restsUntil = Clock.Time + Round;
        }

        (_lastStep, _feet.KeepsOff) = (Clock.Time, true);
        if (Clock.Time >= _choosesAt)
            ChoosePlace(enemy.Object.Position, way, _feet);
        var left = (enemy.Object.Position + _place - Object.Position) with { Y = 0 };

        // a hero who comes on parts them: they do not retreat before him
        if (enemy.Feet is { InMovement: true } run && Turn.Unit(run.Velocity) is var ahead && Vector3.Dot(ahead, way) > 0)
            left -= ahead * Math.Max(Vector3.Dot(ahead, left), 0);
        if (left.Length() < There)
            movement.Stay();
        else
            movement.Move(Turn.Unit(left) * (Clock.Time - _struckAt < Retreat || left.Length() > Far ? 1 : Stroll));
        movement.LookTo(enemy.Object.Position);
        return BehaviourStatus.Success;
    }

    private bool IsNext(Character enemy)
    {
        Next.TryGetTarget(out var next);
        if (next == this)
        {
            if (IsOnTheWay && HasRoom(Object, enemy))
                return true;
            Next.SetTarget(next = null);
            _restsUntil = Clock.Time + Rest;
        }

        if ((Clock.Time < _restsUntil && !RootsModule.Hold(enemy)) || (!IsElite && next is { IsOnTheWay: true } && next._distance <= _distance + Clearly)
            || !HasRoom(Object, enemy))
            return false;
        Next.SetTarget(this);
        _wentAt = Clock.Time;
        return true;
    }

    /// <summary>The last steps he runs, if nothing is in between.</summary>
    private bool TryDart(MovementModule movement, GroundAgent feet, Character enemy, Vector3 way)
    {
        var beside = IsElite ? BesideOfElite : Beside;
        var aside = Math.Abs(way.X) < beside ? Vector3.UnitX * (way.X < 0 ? -beside : beside) : Vector3.Zero;
        if (!feet.CanRunTo(enemy.Object.Position + aside, near: IsElite ? Tolerance : 0))
            aside = IsElite && feet.CanRunTo(enemy.Object.Position - aside, Tolerance) ? -aside : Vector3.Zero;
        var hidesHim = aside != Vector3.Zero && (way.Z < Below || GoesRound) && Math.Abs(way.X) < beside * 0.8f;
        if ((_weapon.IsInAttackRange(enemy.HitableTransform.Position) && !hidesHim) || !feet.CanRunTo(enemy.Object.Position, _weapon.GetAttackRange))
            return false;
        movement.Move(Turn.Unit(aside - way) * Dart);
        movement.LookTo(enemy.Object.Position);
        return true;
    }

    /// <summary>Whoever has just struck makes room for the next ones.</summary>
    private bool IsBehind(Vector3 enemy)
    {
        _looksAt = Clock.Time + Interval;
        var nearer = _weapon.IsDue ? _distance : Farthest + Behind + Back + 2 * Nearer;
        Physics.Overlap(enemy, nearer, Layers.Of(GameLayers.Creature), _others);
        var before = 0;
        foreach (var other in _others)
            before += other.Object != Object && Vector3.Distance(other.Object.Position, enemy) < nearer ? 1 : 0;
        return before >= Front;
    }

    /// <summary>Where he has most room among the others, rather near than far. If there is no ground he stays where he is.</summary>
    private void ChoosePlace(Vector3 enemy, Vector3 way, GroundAgent feet)
    {
        _choosesAt = Clock.Time + Dice.Rules.Float(ShortStop, LongStop);
        Physics.Overlap(enemy, Farthest + Behind + Back + 2 * Nearer, Layers.Of(GameLayers.Creature), _others);
        var (distance, off) = (Dice.Rules.Float(Nearest, Farthest) + feet.Radius, Dice.Rules.Float(-Stride, Stride) / 2);
        distance += (IsThrower ? 0 : Behind) + (_isBehind ? Back : 0);
        (_place, var most) = (way, float.NegativeInfinity);
        for (var turn = -3 * Stride; turn <= 3 * Stride; turn += Stride)
        {
            var place = Vector3.Transform(Turn.Unit(way), Turn.ByYaw(turn + off)) * distance;
            var room = RoomAt(enemy + place) - Math.Abs(turn) * Laziness;
            if (room > most && feet.CanRunTo(enemy + place, near: 0))
                (_place, most) = (place, room);
        }
    }

    private float RoomAt(Vector3 place)
    {
        var room = _isBehind ? Elbows * (Farthest + Back) / Farthest : Elbows;
        foreach (var other in _others)
            if (other.Object != Object)
                room = Math.Min(room, Picture.Between(other.Object.Position, place));
        return room;
    }
}
