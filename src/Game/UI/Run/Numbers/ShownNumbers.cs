using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>The texts of a fight that are seen now. Each finds a free place, follows its target, and gives way to what matters more.</summary>
/// <param name="rise">How far a text climbs by itself, on top of its offset.</param>
/// <param name="duration">Seconds for which a number is shown.</param>
internal sealed class ShownNumbers(
    ComponentPool<InjuryController> pool, Node content, NumberSurroundings around, PlayerCharacter? hero, float rise, float duration)
{
    private const float Radius = 50;

    /// <summary>What a creature loses stands so many units above its chest, over its bar; or beside it, where it takes so much for each letter.</summary>
    private const float AboveCreature = 74, BesideCreature = 26, HalfLetter = 15;

    /// <summary>From this many texts on no free place is searched for: there would be none.</summary>
    private const int Crowd = 100;

    /// <summary>Seconds in which it fades at the end.</summary>
    private const float Fading = 0.15f;

    /// <summary>
    /// The opacity of a text while a shot is behind it, or a blow is about to fall beside it. In front of the hero or of whoever strikes him next there is
    /// none.
    /// </summary>
    private const float Veil = 0.25f;

    /// <summary>Of more texts than that each is shown for a shorter time, down to this share.</summary>
    private const float Many = 6, Shortest = 0.6f;

    /// <summary>Heavier than the size of any text. Words yield to the numbers of the hero's wounds.</summary>
    private const float WoundWeight = 10;

    /// <summary>Where praise may stand, from its target: the first that hides nobody.</summary>
    private static readonly Vector2[] Praising = [new(0, 64), new(0, 130), new(0, 200), new(-330, 0), new(330, 0), new(0, -230), new(-330, 130), new(330, 130)];

    /// <summary>The part of a letter that must stay free for it to be read.</summary>
    private static readonly Vector2 LetterCore = new(20, 27);

    /// <summary>The size up to which a number tells of nothing that the player has done himself.</summary>
    public const float Small = 0.85f;

    /// <summary>Two numbers side by side would be read as one if they were nearer to each other than this.</summary>
    private const float BetweenNumbers = 30;

    /// <summary>The size of that word's letters.</summary>
    private const float SmallLetter = 0.6f;

    /// <summary>Units from a number to the word that tells what has made it so great.</summary>
    private const float ReasonBelow = 32;

    private readonly List<InjuryController> _active = [];
    private readonly List<NumberPlaces.Box> _fighters = [], _attackers = [], _shots = [], _ways = [];
    private readonly NumberPlaces _places = new(rise);

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<InjuryController> All => _active;

    public InjuryController Add(float size)
    {
        var entry = pool.Get(content);
        (entry.Size.Value, entry.IsWound, entry.IsUrgent) = (size, false, false);
        (entry.Weight, entry.HoldsPlace, entry.Longer, entry._veil.Opacity, entry.Reason.Value) = (default, false, 0, 1, "");
        (entry.Warded, entry.HasHurt.Value) = (0, false);
        _active.Add(entry);
        return entry;
    }

    /// <summary>The number of what that creature has lost; -1 for none.</summary>
    public int LastBlow(SceneObject target)
    {
        var last = _active.Count - 1;
        while (last >= 0 && !(_active[last].Target == target && _active[last].Amount < 0))
            last--;
        return last;
    }

    public void Remove(int index)
    {
        pool.Put(_active[index]);
        _active.RemoveAt(index);
    }

    /// <summary>For another one: a single word at a time is read, and what has made a number so great is a word, too.</summary>
    public void RemoveWords()
    {
        for (var i = _active.Count - 1; i >= 0; i--)
        {
            _active[i].Reason.Value = "";
            if (_active[i].Amount == 0)
                Remove(i);
        }
    }

    /// <summary>They are no longer true.</summary>
    public void RemoveWords(WordWeight weight)
    {
        for (var i = _active.Count - 1; i >= 0; i--)
            if (_active[i].Amount == 0 && _active[i].Weight == weight)
                Remove(i);
    }

    /// <summary>How many fighters stand on the right of a point near the target, less those on its left.</summary>
    public int BalanceBeside(Vector2 point, SceneObject target)
    {
        around.FindNeighbours(_places.Figures, target.Position);
        var balance = 0;
        foreach (var figure in _places.Figures)
            balance += Math.Sign(figure.X - point.X);
        return balance;
    }

    /// <summary>Near its target; but what happens to whoever stands right at the hero is told beside him.</summary>
    /// <param name="isBlow">It is what a creature loses, and rises beside it.</param>
    public Vector2 FreeOffset(InjuryController entry, SceneObject target, int letters = 0, bool isBlow = false)
    {
        entry._place.Offset = around.PlaceOf(target);
        var offset = target is Node ? Vector2.UnitX * Radius : isBlow ? OffsetOfBlow(entry, letters) : Vector2.UnitY * Radius;
        if (_active.Count >= Crowd)
            return offset;
        around.FindNeighbours(_places.Figures, target.Position);
        _places.Texts.Clear();
        around.AddHero(_places.Texts);
        around.AddAttackers(_places.Texts);
        if (around.BossBar is { } bar)
            _places.Texts.Add(bar with { Middle = bar.Middle - Vector2.UnitY * rise / 2, Half = bar.Half + Vector2.UnitY * rise / 2 });
        foreach (var other in _active)
        {
            if (other == entry)
                continue;
            var (length, from, size) = (other.Value.Value.Length, other.Offset.Value, other.Size.Value);
            _places.Texts.Add(NumberPlaces.Around(other._place.Offset, from, size, length));
            if (other.Reason.Value != "")
                _places.Texts.Add(NumberPlaces.Around(other._place.Offset, from - Vector2.UnitY * ReasonBelow * size, size));

            // words and the hero's wounds are read together, and the one that was there first has climbed by then
            if (other.Amount == 0 || other.IsWound)
                _places.Texts.Add(NumberPlaces.Around(other._place.Offset, from + Vector2.UnitY * rise, size, length));
        }

        entry.HoldsPlace = target is not Node && !around.IsHero(target) && around.Hero is { } body
            && NumberPlaces.Around(entry._place.Offset, default, entry.Size.Value, letters).Touches(body);
        return entry.HoldsPlace
            ? _places.FindBeside(around.Hero!.Value, around.SideOfBlows, entry._place.Offset, entry.Size.Value, letters)
            : _places.Find(entry._place.Offset, offset, entry.Size.Value, letters);
    }

    /// <summary>Above it; or beside it and away from the hero, where he stands above, or something is about to strike him.</summary>
    private Vector2 OffsetOfBlow(InjuryController entry, int letters)
    {
        var (owner, above) = (entry._place.Offset, Vector2.UnitY * AboveCreature);
        if (around.Hero is not { } hero)
            return above;
        var side = owner.X < hero.Middle.X ? -1 : 1;
        var beside = Vector2.UnitX * side * (BesideCreature + HalfLetter * letters * entry.Size.Value);
        var text = NumberPlaces.Around(owner, above + Vector2.UnitY * rise / 2, entry.Size.Value, letters);
        return (text with { Half = text.Half + Vector2.UnitY * rise / 2 }).Touches(hero)
            || (NumberSurroundings.IsOnMark(owner + above) && !NumberSurroundings.IsOnMark(owner + beside)) ? beside : above;
    }

    /// <summary>For a text in large letters, which everybody looks at: neither on a fighter nor under the display.</summary>
    public Vector2 QuietOffset(InjuryController entry)
    {
        around.FindAll(_places.Figures, entry.Target!.Position);
        around.FindDisplay(_places.Display);
        var (owner, least, quiet) = (around.PlaceOf(entry.Target), int.MaxValue, default(Vector2));
        foreach (var offset in Praising)
        {
            var text = NumberPlaces.Around(owner, offset + Vector2.UnitY * rise, entry.Size.Value, entry.Value.Value.Length);
            if (_places.CountHidden(text, around.Hero) is var hidden && hidden < least)
                (least, quiet) = (hidden, offset);
        }

        return quiet;
    }

    public void Follow()
    {
        for (var i = _active.Count - 1; i >= 0; i--)
            if (_active[i] is var entry && entry.Target.Exists() && SecondsLeft(entry) >= 0 && !IsAdviceToFallen(entry))
                entry._place.Offset = around.PlaceOf(entry.Target);
            else
                Remove(i);
        if (_active.Count is 0 or >= Crowd)
            return;
        HoldBackFromNeighbours();
        KeepClear();
        RemoveCovered();
        Uncover();
    }

    private float SecondsLeft(InjuryController entry) => entry.ShowTime + entry.Longer - Clock.Time
        + (entry is { Amount: < 0, IsWound: false } ? duration * Math.Clamp(Many / _active.Count, Shortest, 1) : duration);

    /// <summary>Whoever lies there is not told to move.</summary>
    private bool IsAdviceToFallen(InjuryController entry) => entry.Amount == 0 && hero is { IsAlive: false } && around.IsHero(entry.Target!);

    /// <summary>Fighters move while a text is shown: it draws back towards its owner from whoever comes near.</summary>
    private void HoldBackFromNeighbours()
    {
        around.FindAll(_places.Figures, _active[0].Target!.Position);
        foreach (var entry in _active)
        {
            if (entry.HoldsPlace || entry.IsOfDisplay)
                continue;
            var way = entry._floated();
            entry._place.Offset -= way * (1 - _places.AllowedShare(entry._place.Offset, way));
        }
    }

    /// <summary>
    /// Fighters also stand behind the display and at the edges of the picture. Whoever is out of sight takes his texts along. What others lose never lies on
    /// the hero, wherever he walks meanwhile.
    /// </summary>
    private void KeepClear()
    {
        around.FindDisplay(_places.Display);
        var (window, hero) = (Screen.Size / Screen.Unit, around.Hero);
        foreach (var entry in _active)
            if (entry._place.Offset is { X: > 0, Y: > 0 } owner && owner.X < window.X && owner.Y < window.Y)
                entry._place.Offset += _places.WayIntoTheClear(entry.Lines, window, entry is { Amount: < 0, IsWound: false } ? hero : null);
    }

    /// <summary>In a crowd there may be no free place. What cannot be read goes early, and the hero's wounds stay longest.</summary>
    private void RemoveCovered()
    {
        Span<NumberPlaces.Box> texts = stackalloc NumberPlaces.Box[Crowd];
        for (var i = 0; i < _active.Count; i++)
            texts[i] = LettersOf(_active[i]) is var letters && _active[i].Amount != 0
                ? letters with { Half = letters.Half + Vector2.UnitX * BetweenNumbers / 2 } : letters;

        Span<bool> isCovered = stackalloc bool[Crowd];
        NumberPlaces.MarkCovered(texts[.._active.Count], isCovered);
        for (var i = _active.Count - 1; i >= 0; i--)
            if (isCovered[i])
                Remove(i);
    }

    private NumberPlaces.Box LettersOf(InjuryController entry)
    {
        var below = entry.Reason.Value == "" ? default : Vector2.UnitY * ReasonBelow / 2;
        return new(
            entry._place.Offset + entry._floated() - below * entry.Size.Value,
            (LetterCore * new Vector2(Math.Max(entry.Value.Value.Length, SmallLetter * entry.Reason.Value.Length), 1) / 2 + below) * entry.Size.Value,
            entry.Size.Value + (entry.IsWound ? 2 * WoundWeight : IsUrgent(entry) ? WoundWeight : 0));
    }

    /// <summary>What happens to the hero, and the words that tell him why nothing does: both matter most in the thick of a fight.</summary>
    private bool IsUrgent(InjuryController entry) => (entry.Amount != 0 || entry.Weight != WordWeight.Announcement)
        && (entry.IsWound || entry.IsUrgent || (entry.Amount == 0 && entry.Target.Exists() && around.IsHero(entry.Target)));

    /// <summary>The player sees the hero, whoever strikes him next, and shots: what stands before them goes out, or is faint.</summary>
    private void Uncover()
    {
        _fighters.Clear();
        _attackers.Clear();
        _shots.Clear();
        _ways.Clear();
        around.AddHero(_fighters);
        around.AddStriker(_fighters);
        around.AddAttackers(_attackers);
        around.AddShots(_shots);
        around.AddWaysToHero(_ways);
        foreach (var entry in _active)
            entry._veil.Opacity = Math.Min(SecondsLeft(entry) / Fading, 1) * ClearnessOf(entry);
    }

    private float ClearnessOf(InjuryController entry)
    {
        var letters = LettersOf(entry);
        var isOfOthers = entry is { Amount: <= 0, IsWound: false, IsOfDisplay: false } && !around.IsHero(entry.Target!);
        if (isOfOthers && (letters.TouchesAny(_ways) || letters.TouchesAny(_attackers) || (around.Hero is { } body && letters.Touches(body))))
            return 0;
        if (isOfOthers && NumberSurroundings.IsOnMark(letters.Middle))
            return Veil;
        if (entry.IsOfDisplay || entry.IsUrgent)
            return 1;
        if (letters.TouchesAny(_fighters))
            return 0;
        if (letters.TouchesAny(_shots))
            return Veil;

        // those beside him tell less than what is about to strike there, unless they are of a boss
        if (entry is not { Amount: < 0, Target: { } target } || !Warnings.NeedRoom(target.Position) || target.GetAbove<EnemyCharacter>() is { Boss: true })
            return 1;
        return entry.Size.Value <= Small ? 0 : Warnings.StruckAt is null ? 1 : Veil;
    }
}
