using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Shows the numbers of a fight, each over its target until its time is up.</summary>
internal sealed class InjuriesView : BaseView
{
    private const int EntriesMadeAhead = 50;
    private const float Radius = 50, CorruptionShift = 55;

    /// <summary>The size of a text, and the step and limit by which it is moved up or down to keep others readable.</summary>
    private const float TextWidth = 104, TextHeight = 41, Lift = 14, MostLift = 98;

    /// <summary>From this many texts on no free place is searched for: there would be none.</summary>
    private const int Crowd = 100;

    /// <summary>Fighters within this many metres are neighbours, and a text goes at most this share of the way to one.</summary>
    private const float Neighbourhood = 3.5f, OwnShare = 0.33f;

    /// <summary>No two fighters in the picture are farther apart, in metres.</summary>
    private const float WholePicture = 30;

    private const int Turns = 8;

    /// <summary>Text sizes: critical blows are larger; damage below 20 is smaller, or the ticks of fire and orbs would hide the rest.</summary>
    private const float StrongSize = 1.5f, FaintSize = 0.75f, FullFrom = 20;

    /// <summary>All texts of a fighter start at one point, and have drifted to their places after so many seconds.</summary>
    private const float SettlingTime = 0.1f;

    /// <summary>The opacity of a text while a shot is behind it, and the size of the shot.</summary>
    private const float Veil = 0.25f, ShotSize = 44;

    /// <summary>The part of a letter that must stay free for it to be read.</summary>
    private static readonly Vector2 LetterCore = new(20, 27);

    internal required Template<InjuryController> _template;

    /// <summary>Inactive; holds the entries that wait.</summary>
    internal required Node _objectPoolLimbo;

    internal required Node _content;
    internal Color _healColor, _corruptionColor, _criticalDamageColor;

    /// <summary>Seconds of game time.</summary>
    internal float _showDuration = 1;

    /// <summary>How far an entry climbs by itself, on top of its offset.</summary>
    internal float _rise;

    internal Sprite? _corruptionIcon, _armorIcon, _shieldIcon, _holyShieldIcon;

    [Inject] internal PlayerCharacter? _hero;
    [Controller(localTransform: true)] internal InjuriesController _controller = null!;

    private readonly List<InjuryController> _active = [];
    private readonly List<Collider> _colliders = [];

    /// <summary>The fighters last searched for: where their numbers start, and where that is on the canvas.</summary>
    private readonly List<(SceneObject Anchor, Vector2 Place)> _fighters = [];

    /// <summary>Where the shots that can hurt the hero are on the canvas.</summary>
    private readonly List<Vector2> _shots = [];

    private ComponentPool<InjuryController> _injuriesPool = null!;
    private WorldFollower _follower = null!;

    protected override void Initialize()
    {
        _content.IgnoresPointer = true;
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        _injuriesPool = EntryPool.Create(_template, _objectPoolLimbo, EntriesMadeAhead);
        Listen(ShowInjury, h => _controller.OnShowInjury += h, h => _controller.OnShowInjury -= h);
        Listen(ShowDodge, h => _controller.OnShowDodge += h, h => _controller.OnShowDodge -= h);
        Listen(ShowHeal, h => _controller.OnShowHeal += h, h => _controller.OnShowHeal -= h);
        Listen(ShowCorruption, h => _controller.OnShowCorruption += h, h => _controller.OnShowCorruption -= h);
        Listen(ShowFreeze, h => _controller.OnShowFreeze += h, h => _controller.OnShowFreeze -= h);
        Listen(UpdatePositions, h => Canvas.BeforeDraw += h, h => Canvas.BeforeDraw -= h);
    }

    private void ShowInjury(SceneObject target, float value, DamageType damageType, InjuryType type)
    {
        if (Is(type, InjuryType.Headshot))
            ShowWord(target, "combat/headshot");
        else if (Is(type, InjuryType.Charge))
            ShowWord(target, "combat/charge");
        else
            ShowNumber(target, -value, ColorOf(type, damageType), IconOf(type), isStrong: Is(type, InjuryType.Critical));
    }

    private void ShowDodge(SceneObject target) => ShowWord(target, "combat/dodge");

    private void ShowFreeze(SceneObject target) => ShowWord(target, "combat/freeze");

    private void ShowHeal(SceneObject target, float value) => ShowNumber(target, value, _healColor, null);

    /// <summary>Shown a little beside the damage number that often comes with it.</summary>
    private void ShowCorruption(SceneObject target, float value) =>
        ShowNumber(target, value, _corruptionColor, _corruptionIcon, CorruptionShift);

    private void ShowNumber(SceneObject target, float value, Color color, Sprite? icon, float shift = 0, bool isStrong = false)
    {
        var entry = Next(isStrong ? StrongSize : float.Lerp(FaintSize, 1, Math.Min(MathF.Abs(value) / FullFrom, 1)));
        entry.IsWound.Value = value < 0 && IsHero(target);
        entry.Show(target, FreeOffset(entry, target, shift), value, color, icon);
    }

    private void ShowWord(SceneObject target, string key)
    {
        var entry = Next(size: 1);
        entry.Show(target, FreeOffset(entry, target, 0), Localization.Get(key), Color.White, null);
    }

    private Color ColorOf(InjuryType type, DamageType damageType)
    {
        if (Is(type, InjuryType.Critical))
            return _criticalDamageColor;
        return Is(type, InjuryType.Damage) ? damageType.GetColorForUI() : Color.White;
    }

    private Sprite? IconOf(InjuryType type)
    {
        if (Is(type, InjuryType.Armor))
            return _armorIcon;
        if (Is(type, InjuryType.HolyShield))
            return _holyShieldIcon;
        return Is(type, InjuryType.Shield) ? _shieldIcon : null;
    }

    private static bool Is(InjuryType type, InjuryType part) => (type & part) != 0;

    private InjuryController Next(float size)
    {
        var entry = _injuriesPool.Get(_content);
        (entry.Size.Value, entry.IsWound.Value) = (size, false);
        _active.Add(entry);
        return entry;
    }

    /// <summary>A random offset on the upper half of a circle.</summary>
    private static Vector3 RandomOffset()
    {
        var point = Dice.Looks.InDisc();
        var direction = Turn.Unit(new Vector3(point, 0)) * Radius;
        return direction with { Y = MathF.Abs(direction.Y) };
    }

    /// <summary>A random offset, turned away from other fighters, and moved up, down or across while it would cover another text.</summary>
    private Vector3 FreeOffset(InjuryController entry, SceneObject target, float shift)
    {
        _follower.Place(entry._place, target.Position);
        var offset = RandomOffset() + Vector3.UnitX * shift;
        if (_active.Count >= Crowd)
            return offset;
        FindFighters(target.Position, Neighbourhood);
        offset = TurnedFromNeighbours(entry, target, offset);
        for (var lift = 0f; MathF.Abs(lift) <= MostLift; lift = lift < 0 ? -lift : -lift - Lift)
            foreach (var side in (ReadOnlySpan<float>)[1, 0, -1])
                if (new Vector3(offset.X * side, offset.Y + lift, 0) is var moved && !Strays(entry, target, moved) && !Covers(entry, moved))
                    return moved;
        return offset;
    }

    private void FindFighters(Vector3 around, float radius)
    {
        _fighters.Clear();
        Physics.Overlap(around, radius, Layers.Of(GameLayers.Player, GameLayers.Creature), _colliders);
        foreach (var collider in _colliders)
            if (collider is CharacterCapsule && collider.Object.Get<Character>()?.Controller.GetModule<InjuryModule>() is { Anchor: var anchor })
                _fighters.Add((anchor, _follower.ToCanvas(anchor.Position)));
    }

    /// <summary>With neighbours on all sides, the text stays on its own target.</summary>
    private Vector3 TurnedFromNeighbours(InjuryController entry, SceneObject target, Vector3 offset)
    {
        for (var i = 0; i < Turns; i++)
            if (Vector3.Transform(offset, Matrix4x4.CreateRotationZ(i * MathF.Tau / Turns)) is var turned && !Strays(entry, target, turned))
                return turned;
        return new Vector3(0, -_rise / 2, 0);
    }

    /// <summary>Whether a text with that offset comes too near to a neighbour, before its rise or after it.</summary>
    private bool Strays(InjuryController entry, SceneObject target, Vector3 offset)
    {
        var (place, way) = (entry._place.Offset, new Vector2(offset.X, offset.Y));
        return AllowedShare(target, place, way) < 1 || AllowedShare(target, place, way + Vector2.UnitY * _rise) < 1;
    }

    /// <summary>How much of that way a text may go from its owner's place before it comes too near to another fighter; at most 1.</summary>
    private float AllowedShare(SceneObject owner, Vector2 place, Vector2 way)
    {
        var (share, length) = (1f, way.Length());
        foreach (var (anchor, at) in _fighters)
        {
            if (anchor == owner)
                continue;

            // figures are wide: a way past one counts half, and only a way straight from it is free
            var distance = Vector2.Distance(at, place);
            var towards = (length * distance + Vector2.Dot(at - place, way)) / 2;
            if (towards > 0)
                share = Math.Min(share, OwnShare * distance * distance / towards);
        }

        return share;
    }

    private bool IsHero(SceneObject target) => _hero is { } hero && target.Parent == hero.Object;

    private bool Covers(InjuryController entry, Vector3 offset)
    {
        var place = entry._place.Offset + new Vector2(offset.X, offset.Y);
        foreach (var other in _active)
        {
            if (other == entry)
                continue;
            var apart = Vector2.Abs(other._place.Offset + new Vector2(other.Offset.Value.X, other.Offset.Value.Y) - place);
            var size = (entry.Size.Value + other.Size.Value) / 2;
            if (apart.X < TextWidth * size && apart.Y < TextHeight * size)
                return true;
        }
        return false;
    }

    private void UpdatePositions()
    {
        for (var i = _active.Count - 1; i >= 0; i--)
        {
            var entry = _active[i];
            if (entry.Target.Exists() && Clock.Time <= entry.ShowTime + _showDuration)
            {
                _follower.Place(entry._place, entry.Target.Position);
                continue;
            }

            Remove(i);
        }

        if (_active.Count is 0 or >= Crowd)
            return;
        HoldBackFromNeighbours();
        RemoveCovered();
        UncoverShots();
    }

    private void Remove(int index)
    {
        _injuriesPool.Put(_active[index]);
        _active.RemoveAt(index);
    }

    /// <summary>In a crowd there may be no free place. Of two texts that lie on each other neither could be read, so the lesser one goes early.</summary>
    private void RemoveCovered()
    {
        Span<(Vector2 Middle, Vector2 Half)> boxes = stackalloc (Vector2, Vector2)[Crowd];
        var settled = 0;
        for (; settled < _active.Count && Clock.Time - _active[settled].ShowTime > SettlingTime; settled++)
        {
            var entry = _active[settled];
            boxes[settled] = (entry._place.Offset + entry._floated(), HalfCore(entry));
        }

        Span<bool> isCovered = stackalloc bool[Crowd];
        for (var newer = settled - 1; newer > 0; newer--)
        {
            for (var older = newer - 1; older >= 0 && !isCovered[newer]; older--)
            {
                var (apart, reach) = (Vector2.Abs(boxes[newer].Middle - boxes[older].Middle), boxes[newer].Half + boxes[older].Half);
                if (apart.X < reach.X && apart.Y < reach.Y && !isCovered[older])
                    isCovered[MattersMore(_active[older], _active[newer]) ? newer : older] = true;
            }
        }

        for (var i = settled - 1; i >= 0; i--)
            if (isCovered[i])
                Remove(i);
    }

    private static Vector2 HalfCore(InjuryController entry) => LetterCore * new Vector2(entry.Value.Value.Length, 1) * entry.Size.Value / 2;

    /// <summary>No news is worth a hidden danger.</summary>
    private void UncoverShots()
    {
        if (!ProjectileFactory.IsCreated)
            return;
        _shots.Clear();
        foreach (var shot in ProjectileFactory.Instance.Flying)
            if (!shot.IsDestroyed && shot.Owner != _hero)
                _shots.Add(_follower.ToCanvas(shot.Object.Position));
        foreach (var entry in _active)
            entry._veil.Opacity = HidesShot(entry) ? Veil : 1;
    }

    private bool HidesShot(InjuryController entry)
    {
        var (middle, reach) = (entry._place.Offset + entry._floated(), HalfCore(entry) + new Vector2(ShotSize / 2));
        foreach (var shot in _shots)
            if (Vector2.Abs(shot - middle) is var apart && apart.X < reach.X && apart.Y < reach.Y)
                return true;
        return false;
    }

    /// <summary>The hero's wounds come first, then the larger text.</summary>
    private static bool MattersMore(InjuryController entry, InjuryController other) =>
        entry.IsWound.Value == other.IsWound.Value ? entry.Size.Value > other.Size.Value : entry.IsWound.Value;

    /// <summary>Fighters move while a text is shown: it draws back towards its owner from whoever comes near.</summary>
    private void HoldBackFromNeighbours()
    {
        FindFighters(_active[0].Target!.Position, WholePicture);
        foreach (var entry in _active)
        {
            var way = entry._floated();
            entry._place.Offset -= way * (1 - AllowedShare(entry.Target!, entry._place.Offset, way));
        }
    }
}
