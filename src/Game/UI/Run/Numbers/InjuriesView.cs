using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Shows the numbers of a fight, each over its target until its time is up.</summary>
internal sealed class InjuriesView : BaseView
{
    private const int EntriesMadeAhead = 50;
    private const float Radius = 50;

    /// <summary>From this many texts on no free place is searched for: there would be none.</summary>
    private const int Crowd = 100;

    /// <summary>Fighters within this many metres are neighbours.</summary>
    private const float Neighbourhood = 3.5f;

    /// <summary>No two fighters in the picture are farther apart, in metres.</summary>
    private const float WholePicture = 30;

    /// <summary>
    /// Text sizes: critical blows are larger, and the greatest is what a charged shot does to whoever sees stars. Damage below 20 is smaller, or the ticks of
    /// fire and orbs would hide the rest. So is what an armour or a shield took in the hero's place.
    /// </summary>
    private const float GreatSize = 2.4f, StrongSize = 1.5f, FaintSize = 0.75f, FullFrom = 20;

    /// <summary>That of a blow without a guard. A mark always lies there, and it stays clear all the same.</summary>
    private const float CaughtSize = 1.9f;

    /// <summary>What one blow has done to many stands in larger letters.</summary>
    private const float MightySize = 1.3f;

    /// <summary>Units below the hero's feet at which a charged shot is announced: those whom it is for stand anywhere else.</summary>
    private const float BelowFeet = 70;

    /// <summary>What one blow has done stands above the numbers of the hero's wounds, whoever is near.</summary>
    private const float DeedHeight = 64;

    /// <summary>Up to this share of a number that is still seen over the same fighter, another one is slight, and only adds to it.</summary>
    private const float Slight = 0.34f;

    /// <summary>Why nothing hurts a boss for a while must be read among all the numbers over him.</summary>
    private const string TurningPoint = "combat/wrapped";

    /// <summary>Words like "Dodged" come often, and say less than a number.</summary>
    private const float SmallWord = 0.7f;

    /// <summary>All texts of a fighter start at one point, and have drifted to their places after so many seconds.</summary>
    private const float SettlingTime = 0.1f;

    /// <summary>What strikes somebody within so many seconds is one wound: the numbers of a volley would cover each other.</summary>
    private const float VolleyTime = 0.15f;

    /// <summary>The hero's wounds add up for longer: one number at a time stands over him, long enough to be read.</summary>
    private const float WoundTime = 0.4f;

    /// <summary>Metres from the hero's feet to above his life bar, and units on the screen for the number over it.</summary>
    private const float HeroHeight = 3.2f, HeroNumber = 24;

    /// <summary>
    /// They stand at his side, apart from what he deals: so many metres above his feet, units from there to their near end, and above them what armour and
    /// shields took, line by line and farther from his bar.
    /// </summary>
    private const float WoundHeight = 1.1f, BesideHero = 66, WardedFrom = 34, WardedLine = 26, BesideBar = 40;

    /// <summary>Half of a digit's width in a wound of the usual size, and what the longest takes up between him and the side of the window.</summary>
    private const float HalfDigit = 15, WoundRoom = 300;

    /// <summary>The opacity of a text while a shot or the hero is behind it.</summary>
    private const float Veil = 0.25f;

    /// <summary>That of what the hero does to others: a mark on the floor behind it matters more.</summary>
    private const float OwnBlows = 0.75f;

    /// <summary>The same while a mark lies within so many metres of the hero.</summary>
    private const float OwnBlowsNearMarks = 0.3f, NearMarks = 1.6f;

    /// <summary>Heavier than the size of any text. Words yield to the numbers of the hero's wounds.</summary>
    private const float WoundWeight = 10;

    /// <summary>The part of a letter that must stay free for it to be read, and half of a shot.</summary>
    private static readonly Vector2 LetterCore = new(20, 27), HalfShot = new(22);

    internal required Template<InjuryController> _template;

    /// <summary>Inactive; holds the entries that wait.</summary>
    internal required Node _objectPoolLimbo;

    internal required Node _content;
    internal Color _healColor, _corruptionColor, _criticalDamageColor;

    /// <summary>Of what was warded off and cost the hero no health.</summary>
    internal Color _wardedColor;

    /// <summary>Seconds of game time.</summary>
    internal float _showDuration = 1;

    /// <summary>How far an entry climbs by itself, on top of its offset.</summary>
    internal float _rise;

    internal Sprite? _corruptionIcon, _armorIcon, _shieldIcon, _holyShieldIcon;

    [Inject] internal PlayerCharacter? _hero;
    [Controller(localTransform: true)] internal InjuriesController _controller = null!;

    /// <summary>Nothing can be read under the bar of a boss or leader.</summary>
    [Controller] internal HPBarsManager? _bars;

    /// <summary>Corruption that is gained rises beside its meter.</summary>
    [Controller] internal CurseBarController? _meter;

    private readonly List<InjuryController> _active = [];
    private readonly List<Collider> _colliders = [];
    private readonly List<NumberPlaces.Box> _neverHidden = [];

    private ComponentPool<InjuryController> _injuriesPool = null!;
    private InjuryController? _deed, _announcement;
    private WorldFollower _follower = null!;
    private NumberPlaces _places = null!;

    protected override void Initialize()
    {
        _content.IgnoresPointer = true;
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        _places = new NumberPlaces(_rise);
        _injuriesPool = EntryPool.Create(_template, _objectPoolLimbo, EntriesMadeAhead);
        Listen(ShowInjury, h => _controller.OnShowInjury += h, h => _controller.OnShowInjury -= h);
        Listen(ShowDodge, h => _controller.OnShowDodge += h, h => _controller.OnShowDodge -= h);
        Listen(ShowRemark, h => _controller.OnShowWord += h, h => _controller.OnShowWord -= h);
        Listen(ShowDeed, h => _controller.OnShowDeed += h, h => _controller.OnShowDeed -= h);
        Listen(ShowHeal, h => _controller.OnShowHeal += h, h => _controller.OnShowHeal -= h);
        Listen(ShowCorruption, h => _controller.OnShowCorruption += h, h => _controller.OnShowCorruption -= h);
        Listen(ShowFreeze, h => _controller.OnShowFreeze += h, h => _controller.OnShowFreeze -= h);
        Listen(UpdatePositions, h => Canvas.BeforeDraw += h, h => Canvas.BeforeDraw -= h);
    }

    private void ShowInjury(SceneObject target, float value, DamageType damageType, InjuryType type)
    {
        if (Is(type, InjuryType.Headshot))
            ShowWord(target, "combat/headshot", 1);
        else if (Is(type, InjuryType.Interrupted))
            ShowInterruption(target);
        else if (type == InjuryType.Charge)
            Announce(target, value > 0 ? 1 : SmallWord);
        else
            ShowNumber(target, -value, ColorOf(type, damageType), IconOf(type), type);
    }

    private void ShowDodge(SceneObject target) => ShowSmallWord(target, "combat/dodge");

    private void ShowFreeze(SceneObject target) => ShowSmallWord(target, "combat/freeze");

    private void ShowSmallWord(SceneObject target, string key) => ShowWord(target, key, SmallWord);

    /// <summary>What becomes of a charged shot takes the place of its announcement, or that would cover it.</summary>
    private void ShowRemark(SceneObject target, string key)
    {
        RemoveAnnouncement();
        if (key != TurningPoint)
            ShowSmallWord(target, key);
        else if (ShowWord(target, key, 1) is { } word)
            (word.IsUrgent, word.Offset.Value) = (true, Vector2.UnitY * DeedHeight);
    }

    /// <summary>It is what the hero has dared the shot for, so nothing lies over it.</summary>
    private void ShowInterruption(SceneObject target)
    {
        RemoveAnnouncement();
        if (ShowWord(target, "combat/interrupted", 1) is { } word)
            (word.IsUrgent, word.Color.Value) = (true, _criticalDamageColor);
    }

    /// <summary>The count goes on in its place, and the time to read it begins anew.</summary>
    private void ShowDeed(SceneObject target, int felled)
    {
        RemoveAnnouncement();
        if (_deed is { } shown)
            Remove(_active.IndexOf(shown));
        _deed = ShowText(target, Localization.Get("combat/at_one_blow").Replace("{value}", $"{felled}"), MightySize);
        if (_deed is { } word)
            (word.IsUrgent, word.Color.Value, word.Offset.Value) = (true, _criticalDamageColor, Vector2.UnitY * DeedHeight);
    }

    /// <summary>A shot that takes all sparks along is announced in larger letters.</summary>
    private void Announce(SceneObject target, float size)
    {
        RemoveAnnouncement();
        _announcement = ShowWord(target, "combat/charge", size);
        if (_hero is { } hero)
            _announcement?.Offset.Value = _follower.ToCanvas(hero.Object.Position) - _follower.ToCanvas(target.Position) - Vector2.UnitY * BelowFeet;
    }

    private void RemoveAnnouncement()
    {
        if (_announcement is { } shown)
            Remove(_active.IndexOf(shown));
    }

    private void ShowHeal(SceneObject target, float value) => ShowNumber(target, value, _healColor, null);

    private void ShowCorruption(SceneObject target, float value) => ShowNumber(_meter?.Object ?? target, value, _corruptionColor, _corruptionIcon);

    private void ShowNumber(SceneObject target, float value, Color color, Sprite? icon, InjuryType type = InjuryType.None)
    {
        // a blow that takes nothing has no text, and others would have to keep clear of it
        if (value == 0)
            return;
        var isWound = value < 0 && IsHero(target);
        var isWarded = isWound && icon is not null;
        if (isWarded)
            color = _wardedColor;
        else if (value < 0 && !isWound)
            color = color.Fade(OwnBlows);
        if ((value < 0 || target is Node) && Gathering(target, value, color, icon, isWound) is { } same)
        {
            if (value < same.Amount)
                same.Color.Value = color;
            same.Add(value);
            same.Size.Value = MathF.Max(same.Size.Value, isWarded ? FaintSize : SizeOf(same.Amount, type));
            return;
        }

        if (isWound)
            RemoveWounds(icon);
        else if (value < 0)
            value += TakeSlight(target, value, icon);
        var entry = Next(isWarded ? FaintSize : SizeOf(value, type));
        (entry.IsWound.Value, entry.IsUrgent) = (isWound, Is(type, InjuryType.Caught));
        entry.Show(target, isWound ? default : FreeOffset(entry, target), value, color, icon);
        if (isWound)
            PutBesideHero(entry);
    }

    /// <summary>On the side where fewer others stand, which stays the same while he has other wounds there.</summary>
    private void PutBesideHero(InjuryController entry)
    {
        Place(entry, entry.Target!);
        var beside = _follower.ToCanvas(_hero!.Object.Position + Vector3.UnitY * WoundHeight);
        if (!_active.Exists(other => other != entry && other.IsWound.Value))
        {
            FindFighters(entry.Target!.Position, Neighbourhood);
            var balance = 0;
            foreach (var figure in _places.Figures)
                balance += Math.Sign(figure.X - beside.X);
            var isAtRightEnd = beside.X > Screen.Size.X / Screen.Unit - WoundRoom;
            _controller.WoundSide = isAtRightEnd || (balance > 0 && beside.X > WoundRoom) ? -1 : 1;
        }

        var icon = entry.Icon.Value;
        var line = icon is null ? 0 : WardedFrom + WardedLine * (icon == _armorIcon ? 0 : icon == _shieldIcon ? 1 : 2);
        var away = BesideHero + (icon is null ? 0 : BesideBar) + HalfDigit * entry.Value.Value.Length * entry.Size.Value;
        entry.Offset.Value = beside - entry._place.Offset + new Vector2(_controller.WoundSide * away, line);
    }

    private static float SizeOf(float value, InjuryType type)
    {
        if (Is(type, InjuryType.Charge))
            return GreatSize;
        if (Is(type, InjuryType.Caught))
            return CaughtSize;
        return Is(type, InjuryType.Critical) ? StrongSize : float.Lerp(FaintSize, 1, Math.Min(MathF.Abs(value) / FullFrom, 1));
    }

    /// <summary>Clears the place over the hero for the next wound.</summary>
    private void RemoveWounds(Sprite? icon)
    {
        for (var i = _active.Count - 1; i >= 0; i--)
            if (_active[i].IsWound.Value && _active[i].Icon.Value == icon)
                Remove(i);
    }

    /// <summary>
    /// The number that another one adds up with: one of the same moment, or else the greatest, if that is far greater. What a shield took is told apart, and so
    /// are elements and critical blows, but not on the hero: his number has the colour of the worst.
    /// </summary>
    private InjuryController? Gathering(SceneObject target, float value, Color color, Sprite? icon, bool isWound)
    {
        InjuryController? greatest = null;
        for (var i = _active.Count - 1; i >= 0; i--)
        {
            var entry = _active[i];
            if (entry.Target != target || entry.Icon.Value != icon || entry.Amount * value <= 0)
                continue;
            if ((isWound || entry.Color.Value == color) && Clock.Time - entry.ShowTime < (isWound ? WoundTime : VolleyTime))
                return entry;
            if (!isWound && value < 0 && value >= Slight * entry.Amount && entry.Amount < (greatest?.Amount ?? 0))
                greatest = entry;
        }

        return greatest;
    }

    /// <summary>The slight numbers that would stand beside this one: it tells their sum.</summary>
    private float TakeSlight(SceneObject target, float value, Sprite? icon)
    {
        var sum = 0f;
        for (var i = _active.Count - 1; i >= 0; i--)
        {
            if (_active[i] is not { Amount: < 0 } entry || entry.Target != target || entry.Icon.Value != icon || entry.Amount < Slight * value)
                continue;
            sum += entry.Amount;
            Remove(i);
        }

        return sum;
    }

    /// <summary>Null if it is there already: no word stands twice over the same fighter.</summary>
    private InjuryController? ShowWord(SceneObject target, string key, float size) => ShowText(target, Localization.Get(key), size);

    private InjuryController? ShowText(SceneObject target, string word, float size)
    {
        if (_active.Exists(shown => shown.Target == target && shown.Value.Value == word))
            return null;
        var entry = Next(size);
        entry.Show(target, FreeOffset(entry, target, word.Length), word, Color.White, null);
        return entry;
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
        (entry.Size.Value, entry.IsWound.Value, entry.IsUrgent) = (size, false, false);
        _active.Add(entry);
        return entry;
    }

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

    /// <summary>The hero's own texts begin far above him, where those of whoever stands close behind him belong.</summary>
    private void FindFighters(Vector3 around, float radius)
    {
        _places.Figures.Clear();
        Physics.Overlap(around, radius, Layers.Of(GameLayers.Player, GameLayers.Creature), _colliders);
        foreach (var collider in _colliders)
            if (collider is CharacterCapsule && collider.Object.Get<Character>()?.Controller.GetModule<InjuryModule>() is { Anchor: var anchor })
                _places.Figures.Add(_follower.ToCanvas(IsHero(anchor) ? _hero!.Object.Position + Vector3.UnitY * HeroHeight / 4 : anchor.Position));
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

    private bool IsHero(SceneObject target) => _hero is { } hero && target.Parent == hero.Object;

    private void UpdatePositions()
    {
        for (var i = _active.Count - 1; i >= 0; i--)
        {
            var entry = _active[i];
            if (entry.Target.Exists() && Clock.Time <= entry.ShowTime + _showDuration)
            {
                Place(entry, entry.Target);
                continue;
            }

            Remove(i);
        }

        if (_active.Count is 0 or >= Crowd)
            return;
        HoldBackFromNeighbours();
        KeepBelowBar();
        RemoveCovered();
        Uncover();
    }

    private void Remove(int index)
    {
        if (_active[index] == _deed)
            _deed = null;
        if (_active[index] == _announcement)
            _announcement = null;
        _injuriesPool.Put(_active[index]);
        _active.RemoveAt(index);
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
        entry != _announcement && (entry.IsWound.Value || entry.IsUrgent || (entry.Amount == 0 && entry.Target.Exists() && IsHero(entry.Target)));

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
            if (entry == _deed || entry == _announcement || entry.IsWound.Value)
                continue;
            var way = entry._floated();
            entry._place.Offset -= way * (1 - _places.AllowedShare(entry._place.Offset, way));
        }
    }
}
