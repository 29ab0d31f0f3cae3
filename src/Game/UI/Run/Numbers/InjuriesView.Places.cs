using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Where they stand: clear of each other, of the hero and his neighbours, of shots and of a boss's bar.</summary>
internal sealed partial class InjuriesView
{
    /// <summary>How far from the middle of its owner a text begins, in canvas units.</summary>
    private const float Radius = 50;

    /// <summary>From this many texts on no free place is searched for: there would be none.</summary>
    private const int Crowd = 100;

    /// <summary>Fighters within this many metres are neighbours.</summary>
    private const float Neighbourhood = 3.5f;

    /// <summary>No two fighters in the picture are farther apart, in metres.</summary>
    private const float WholePicture = 30;

    /// <summary>All texts of a fighter start at one point, and have drifted to their places after so many seconds.</summary>
    private const float SettlingTime = 0.1f;

    /// <summary>Metres from the hero's feet to above his life bar, and units on the screen for the number over it.</summary>
    private const float HeroHeight = 3.2f, HeroNumber = 24;

    /// <summary>The opacity of a text while a shot or the hero is behind it.</summary>
    private const float Veil = 0.25f;

    /// <summary>That of what the hero does to others while a mark lies within so many metres of him.</summary>
    private const float OwnBlowsNearMarks = 0.3f, NearMarks = 1.6f;

    /// <summary>Heavier than the size of any text. Words yield to the numbers of the hero's wounds.</summary>
    private const float WoundWeight = 10;

    /// <summary>The part of a letter that must stay free for it to be read, and half of a shot.</summary>
    private static readonly Vector2 LetterCore = new(20, 27), HalfShot = new(22);

    private readonly List<Collider> _colliders = [];
    private readonly List<NumberPlaces.Box> _neverHidden = [];

    /// <summary>A random offset on the upper half of a circle.</summary>
    private static Vector2 RandomOffset()
    {
        var direction = Turn.Unit(new Vector3(Dice.Looks.InDisc(), 0)) * Radius;
        return new Vector2(direction.X, MathF.Abs(direction.Y));
    }

    private Vector2 FreeOffset(InjuryController entry, SceneObject target, int letters = 0)
    {
        Place(entry, target);
        var offset = target is Node ? Vector2.UnitX * Radius : RandomOffset();
        if (_active.Count >= Crowd)
            return offset;
        FindFighters(target.Position, Neighbourhood);
        _places.Texts.Clear();
        AddHero(_places.Texts);
        if (BossBar is { } bar)
            _places.Texts.Add(bar with { Middle = bar.Middle - Vector2.UnitY * _rise / 2, Half = bar.Half + Vector2.UnitY * _rise / 2 });
        foreach (var other in _active)
        {
            if (other == entry)
                continue;
            var (length, from, size) = (other.Value.Value.Length, other.Offset.Value, other.Size.Value);
            _places.Texts.Add(NumberPlaces.Around(other._place.Offset, from, size, length));

            // words and the hero's wounds are read together, and the one that was there first has climbed by then
            if (other.Amount == 0 || other.IsWound.Value)
                _places.Texts.Add(NumberPlaces.Around(other._place.Offset, from + Vector2.UnitY * _rise, size, length));
        }

        return _places.Find(entry._place.Offset, offset, entry.Size.Value, letters);
    }

    private void FindFighters(Vector3 around, float radius)
    {
        _places.Figures.Clear();
        Physics.Overlap(around, radius, Layers.Of(GameLayers.Player, GameLayers.Creature), _colliders);
        foreach (var collider in _colliders)
            if (collider is CharacterCapsule && collider.Object.Get<Character>()?.Controller.GetModule<InjuryModule>() is { Anchor: var anchor })
                _places.Figures.Add(_follower.ToCanvas(anchor.Position));
    }

    /// <summary>A part of the display has its texts at its right end.</summary>
    private void Place(InjuryController entry, SceneObject target) => entry._place.Offset =
        target is Node { Corners: var corners } ? (corners.LowerRight + corners.UpperRight) / 2 / Screen.Unit : _follower.ToCanvas(target.Position);

    /// <summary>Adds what the hero and his life bar take up.</summary>
    private void AddHero(List<NumberPlaces.Box> boxes)
    {
        if (_hero is not { IsAlive: true, Object.Position: var feet })
            return;
        var (foot, top) = (_follower.ToCanvas(feet), _follower.ToCanvas(feet + Vector3.UnitY * HeroHeight) + Vector2.UnitY * HeroNumber);
        var half = (top.Y - foot.Y) / 2;
        boxes.Add(new((foot + top) / 2, new Vector2(half / 2, half)));
    }

    /// <summary>With all above it: there a text would leave the window.</summary>
    private NumberPlaces.Box? BossBar
    {
        get
        {
            if (_bars?.BossHpBarView is not { IsShowed: true, Object: Node { Corners: var corners } })
                return null;
            var (low, high) = (corners.LowerLeft / Screen.Unit, corners.UpperRight with { Y = 2 * Screen.Size.Y } / Screen.Unit);
            return new((low + high) / 2, (high - low) / 2);
        }
    }

    /// <summary>In a crowd there may be no free place. What cannot be read goes early, and the hero's wounds stay longest.</summary>
    private void RemoveCovered()
    {
        Span<NumberPlaces.Box> texts = stackalloc NumberPlaces.Box[Crowd];
        var settled = 0;
        for (; settled < _active.Count && Clock.Time - _active[settled].ShowTime > SettlingTime; settled++)
            texts[settled] = LettersOf(_active[settled]);

        Span<bool> isCovered = stackalloc bool[Crowd];
        NumberPlaces.MarkCovered(texts[..settled], isCovered);
        for (var i = settled - 1; i >= 0; i--)
            if (isCovered[i])
                Remove(i);
    }

    private NumberPlaces.Box LettersOf(InjuryController entry) => new(
        entry._place.Offset + entry._floated(),
        LetterCore * new Vector2(entry.Value.Value.Length, 1) * entry.Size.Value / 2,
        entry.Size.Value + (entry.IsWound.Value ? 2 * WoundWeight : IsUrgent(entry) ? WoundWeight : 0));

    /// <summary>What happens to the hero, and the words that tell him why nothing does: both matter most in the thick of a fight.</summary>
    private bool IsUrgent(InjuryController entry) =>
        entry.IsWound.Value || entry.IsUrgent || (entry.Amount == 0 && entry.Target.Exists() && IsHero(entry.Target));

    /// <summary>A text in front of the hero or a shot becomes faint, so that the player sees them.</summary>
    private void Uncover()
    {
        _neverHidden.Clear();
        AddHero(_neverHidden);
        if (ProjectileFactory.IsCreated)
            foreach (var shot in ProjectileFactory.Instance.Flying)
                if (!shot.IsDestroyed && shot.Owner != _hero)
                    _neverHidden.Add(new(_follower.ToCanvas(shot.Object.Position), HalfShot));
        var own = _hero is { } hero && Warnings.CountAround(hero.Object.Position, NearMarks) > 0 ? OwnBlowsNearMarks : 1;
        foreach (var entry in _active)
            entry._veil.Opacity = !entry.IsUrgent && LettersOf(entry).TouchesAny(_neverHidden) ? Veil : IsUrgent(entry) ? 1 : own;
    }

    /// <summary>In the upper part of a room fighters stand behind it.</summary>
    private void KeepBelowBar()
    {
        if (BossBar is not { } bar)
            return;
        foreach (var entry in _active)
            if (LettersOf(entry) is var letters && letters.Touches(bar))
                entry._place.Offset -= Vector2.UnitY * (letters.Middle.Y + letters.Half.Y - bar.Middle.Y + bar.Half.Y);
    }

    /// <summary>Fighters move while a text is shown: it draws back towards its owner from whoever comes near.</summary>
    private void HoldBackFromNeighbours()
    {
        FindFighters((_hero?.Object ?? _active[0].Target!).Position, WholePicture);
        foreach (var entry in _active)
        {
            if (entry == _deed)
                continue;
            var way = entry._floated();
            entry._place.Offset -= way * (1 - _places.AllowedShare(entry._place.Offset, way));
        }
    }
}
