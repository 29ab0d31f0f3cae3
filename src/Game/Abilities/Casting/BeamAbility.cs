using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// Two of a kind take hold of one beam of light, fly apart and sweep it over the floor where the enemy is. He gets round its ends, or fells one of the two: the
/// other sees stars then.
/// </summary>
internal sealed class BeamAbility : AskingAbility
{
    /// <summary>Metres from the middle of the beam to either of them, and those behind the enemy at which it ends its way.</summary>
    private const float Half = 3, Beyond = 2.5f;

    /// <summary>The farthest that one is from the other when they begin, and how much faster than they sweep they take their places.</summary>
    private const float Farthest = 9, Hurry = 2;

    /// <summary>Metres above the floor at which a wall is in its way.</summary>
    private const float Height = 1;

    private ReactionModule? _reaction;
    private DazeModule? _daze;
    private BeamAbility? _other;
    private int? _line;

    /// <summary>The marker that shows it.</summary>
    public int Look { get; set; }

    public float Width { get; set; }

    /// <summary>Seconds for which it burns at most.</summary>
    public float Duration { get; set; }

    /// <summary>Metres a second at which it sweeps.</summary>
    public float Speed { get; set; }

    public override bool GoesAlong => _other is not null;

    private Vector3 Place => Caster.Object.Position with { Y = 0 };

    private bool CanHold => Caster.Exists() && Caster is Character { IsAlive: true } && _daze is not { IsDazed: true };

    public override void Initialize()
    {
        base.Initialize();
        (_reaction, _daze) = (Caster.Controller.GetModule<ReactionModule>(), Caster.Controller.GetModule<DazeModule>());
    }

    /// <summary>Whoever is asked for takes hold.</summary>
    public override bool CanCast() => _other is not null || base.CanCast();

    /// <summary>Whatever ends it for one of them has torn it out of the other's hold, too.</summary>
    public override void StopCasting()
    {
        base.StopCasting();
        if (_other is not { } other)
            return;
        Part(other);
        if (other.CanHold)
            other._daze?.Stumble(DazeModule.LongSeconds);
    }

    protected override bool Suits(PlayerCharacter hero) => FindOther() is not null;

    protected override IEnumerator IE_Cast(Action callback)
    {
        _reaction?.IsAiming = true;
        if (_other is null && _enemyModule?.Enemy is { } enemy && FindOther() is { } other)
        {
            (_other, other._other) = (other, this);
            Begin(TargetDuration + Duration);
            yield return IE_Sweep(enemy, other);
            if (_other is not null)
                Part(other);
            yield return IE_Rest(RestDuration);
        }

        while (_other is not null)
            yield return null;
        Finish(callback);
    }

    private IEnumerator IE_Sweep(Character enemy, BeamAbility other)
    {
        var (aim, middle) = (enemy.Object.Position with { Y = 0 }, (Place + other.Place) / 2);
        var ahead = Turn.Unit(aim - middle);
        var aside = new Vector3(ahead.Z, 0, -ahead.X) * Half;
        if (Vector3.Dot(Place - other.Place, aside) < 0)
            aside = -aside;
        var (way, length) = (0f, Vector3.Distance(aim, middle) + Beyond);
        yield return IE_Announce(TargetDuration, () => Fly(middle, Hurry * Speed));
        for (var end = Clock.Time + Duration; Clock.Time < end && way < length && _other is not null && !TryStrike(enemy);)
        {
            way += Speed * Clock.Delta;
            Fly(middle + ahead * way, Hurry * Speed);
            yield return null;
        }

        void Fly(Vector3 to, float speed)
        {
            if (_other is null)
                return;
            GoTo(to + aside, speed);
            other.GoTo(to - aside, speed);
            Show();
            if (_line is { } line)
                _attackAreaModule?.LeadLine(
                    line, [(Place, other.Place), (Place + ahead * (length - way), other.Place + ahead * (length - way))], (length - way) / Speed);
        }
    }

    private static BeamAbility? BeamOf(Character creature) =>
        creature.Controller.GetModule<CreatureAbilitiesModule>()?.Slots.Find(static slot => slot.Ability is BeamAbility)?.Ability as BeamAbility;

    private BeamAbility? FindOther()
    {
        BeamAbility? found = null;
        foreach (var creature in Everybody.Here)
            if (found is null && creature != Caster && BeamOf(creature) is { CanHold: true } one && one._other is null
                && Vector3.Distance(one.Place, Place) < Farthest && EndTo(one) == one.Place)
                found = one;
        return found;
    }

    /// <summary>Where it ends on its way to the other one: behind a pillar one is safe.</summary>
    private Vector3 EndTo(BeamAbility other)
    {
        var way = other.Place - Place;
        return Physics.Ray(Place with { Y = Height }, Turn.Unit(way), way.Length(), GameLayers.Walls, out var wall)
            ? Place + Turn.Unit(way) * wall.Distance
            : other.Place;
    }

    private void Show()
    {
        ReadOnlySpan<Vector3> way = [Place, EndTo(_other!)];
        if (_line is { } line)
            _attackAreaModule?.UpdateLine(line, way, Width);
        else
            _attackAreaModule?.ShowLine(way, Width, TargetDuration, shown => _line = shown, IsGreat, Look, DamageMultiplier);
    }

    private void Part(BeamAbility other)
    {
        End();
        foreach (var one in (ReadOnlySpan<BeamAbility>)[this, other])
        {
            one._other = null;
            one._reaction?.IsAiming = false;
            if (one._line is { } line)
                one._attackAreaModule?.HideLine(line);
            one._line = null;
        }
    }

    private bool TryStrike(Character enemy)
    {
        var to = EndTo(_other!);
        if (!CanHit(enemy) || Rim.DepthIn(enemy.Object.Position, Place, to, Width) < Rim.Width)
            return false;
        DamageDirection = Turn.Unit(to - Place);
        ComputeDamage(this, out var damage, out var isCritical, DamageType);
        return Strike(enemy, new Hit(this, enemy.HitableTransform.Position, -DamageDirection, damage, DamageType, isCritical));
    }
}
