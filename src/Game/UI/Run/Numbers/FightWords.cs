using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>The single short words of a fight, over whoever they are about. One is read at a time.</summary>
internal sealed class FightWords(
    ShownNumbers shown, NumberSurroundings around, WorldFollower follower, InjuriesController controller, PlayerCharacter? hero)
{
    /// <summary>A word of so many letters is read at a glance. Each further one adds so many seconds.</summary>
    private const int Glance = 10;

    private const float SecondsPerLetter = 0.04f;

    /// <summary>What one blow has done to many stands in larger letters.</summary>
    private const float MightySize = 1.3f, SmallWord = 0.7f;

    /// <summary>Units below the hero's feet at which a charged shot is announced: those whom it is for stand anywhere else.</summary>
    private const float BelowFeet = 70;

    /// <summary>Seconds for which a word holds its place against another one that matters as much.</summary>
    private const float OneMoment = 0.4f;

    /// <summary>What is told in small letters, beside what happens by chance.</summary>
    private static readonly string[] Asides = ["combat/block", WavesController.Guard, "combat/recovered", "combat/lamp_dims", "combat/faster_strikes"];

    /// <summary>What he is bidden to do, and in its place that he has done it.</summary>
    private static readonly string[] Orders = ["combat/hold_still", "combat/come_close", "combat/dance", "combat/way_table", "combat/safe"];

    /// <summary>What he has done to them.</summary>
    private static readonly string[] Feats = ["combat/unawares", "combat/parried", "combat/overboard"];

    private static readonly string[] Excuses = ["combat/too_far", "combat/no_clear_shot"];

    /// <summary>
    /// Praise is heard each time, and so is luck, or nobody would trust a mark again, and why a shot strikes nobody or is wasted. All else is told by signs,
    /// colours and sounds, too, and by them alone to whoever has read it as often as any other lesson.
    /// </summary>
    private static readonly string[] NeverOld =
    [
        .. Excuses, "combat/interrupted", "combat/unawares", "combat/parried", "combat/headshot", "combat/dodge", "combat/stars_wasted", "combat/nobody_near",
        "combat/fills_standing",
    ];

    /// <summary>Of what the hero has done to others, and of a blow that he has stepped out of.</summary>
    internal required Color _feat, _sidestep;

    /// <summary>How far a word climbs by itself.</summary>
    internal required float _rise;

    private InjuryController? _deed;

    public static bool IsKnown(string key) => !NeverOld.Contains(key) && GuaranteedRandom.TimesTaught(key) >= CaptionController.Lessons;

    /// <summary>
    /// It was luck, and looks like less than what the player does himself. It is told each time, or nobody would trust a mark again; but not
    /// beside what he has lost to something else.
    /// </summary>
    public void ShowDodge(SceneObject target)
    {
        if (!shown.All.Any(static entry => entry.IsWound))
            Show(target, "combat/dodge", WordWeight.Luck, SmallWord);
    }

    public void ShowSidestep(SceneObject target) => Show(target, "combat/sidestep", WordWeight.Dodge)?.Color.Value = _sidestep;

    public void ShowFreeze(SceneObject target) => Show(target, "combat/freeze", WordWeight.Aside);

    public void ShowRemark(SceneObject target, string key)
    {
        // beside the number of the blow before it one could not tell whether this one has counted
        if (key == "combat/block" && shown.LastBlow(target) is >= 0 and var last)
            shown.Remove(last);
        if (target.GetAbove<EnemyCharacter>() is { Boss: true } boss && boss.Controller.GetModule<TurningPointModule>() is { } light
            && (key == light.Answered || key == TurningPointModule.Found))
            ShowAnswer(target, key, boss);
        else if (key == PlayerAbilitiesModule.ShotFirst)
            PutBelowFeet(target, Show(target, key, WordWeight.Remark)); // over his head arrows tell how far the shot is charged
        else if (Orders.Contains(key))
            Show(target, key, WordWeight.Order);
        else if (!Excuses.Contains(key))
            Show(target, key, Feats.Contains(key) ? WordWeight.Feat : Asides.Contains(key) ? WordWeight.Aside : WordWeight.Remark);
        else if (!controller.TellsBlows && !around.IsShooting)
            Show(target, key, WordWeight.Excuse);
    }

    /// <summary>How a boss's light has ended: over his head, or below his feet where his bar or the hero is.</summary>
    private void ShowAnswer(SceneObject target, string key, EnemyCharacter boss)
    {
        const float apart = 50;
        if (Show(target, key, WordWeight.Remark) is not { } word)
            return;
        var (feet, size) = (boss.Object.Position, boss.Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<BodySize>());
        var head = follower.ToCanvas(feet + new Vector3(0, size?.Height ?? 0, size?.Reach ?? 0)) + Vector2.UnitY * apart;
        var isTaken = around.BossBar is { } bar && head.Y + apart + _rise > bar.Middle.Y - bar.Half.Y
            || around.Hero is { } body && NumberPlaces.Around(head, Vector2.UnitY * _rise, word.Size.Value, word.Value.Value.Length).Touches(body);
        var place = isTaken ? follower.ToCanvas(feet - Vector3.UnitZ * (size?.Reach ?? 0)) - Vector2.UnitY * (apart + _rise) : head;
        (word.HoldsPlace, word.Offset.Value) = (true, place - around.PlaceOf(target));
    }

    /// <summary>The count goes on in its place, and the time to read it begins anew.</summary>
    public void ShowDeed(SceneObject target, int felled)
    {
        var place = _deed is { } last && last.Target == target && shown.All.Contains(last) ? last.Offset.Value : (Vector2?)null;
        shown.RemoveWords();
        _deed = ShowText(target, Localization.Get("combat/at_one_blow").Replace("{value}", $"{felled}"), WordWeight.Feat, MightySize);
        if (_deed is { } word)
            (word.HoldsPlace, word.Offset.Value) = (true, place ?? shown.QuietOffset(word));
    }

    /// <summary>A shot that takes all sparks along is announced in larger letters.</summary>
    public void Announce(SceneObject target, bool takesSparks) =>
        PutBelowFeet(target, Show(target, "combat/charge", WordWeight.Announcement, takesSparks ? 1 : SmallWord));

    public InjuryController? Show(SceneObject target, string key, WordWeight weight, float size = 1)
    {
        var text = Localization.Get(key);
        if (IsThere(target, text) || IsKnown(key) || ShowText(target, text, weight, weight == WordWeight.Aside ? SmallWord : size) is not { } word)
            return null;
        GuaranteedRandom.Teach(key);
        return word;
    }

    private void PutBelowFeet(SceneObject target, InjuryController? word)
    {
        if (word is null)
            return;
        word.HoldsPlace = true;
        if (hero is not null)
            word.Offset.Value = follower.ToCanvas(hero.Object.Position) - follower.ToCanvas(target.Position) - Vector2.UnitY * BelowFeet;
    }

    /// <summary>Null if it is there already, or another one that matters more, or as much and came first: one word is read at a time.</summary>
    private InjuryController? ShowText(SceneObject target, string word, WordWeight weight, float size)
    {
        if (IsThere(target, word) || shown.All.Any(IsWeightier))
            return null;
        shown.RemoveWords();
        var entry = shown.Add(size);
        entry.Show(target, shown.FreeOffset(entry, target, word.Length), word, weight == WordWeight.Feat ? _feat : Color.White, null);
        (entry.Weight, entry.IsUrgent, entry.Longer) = (weight, weight > WordWeight.Aside, Math.Max(0, word.Length - Glance) * SecondsPerLetter);
        return entry;

        bool IsWeightier(InjuryController other) =>
            other.Amount == 0 && (other.Weight > weight || (other.Weight == weight && Clock.Time - other.ShowTime < OneMoment));
    }

    /// <summary>Whoever says again what is still read only keeps it there.</summary>
    private bool IsThere(SceneObject target, string word)
    {
        foreach (var entry in shown.All)
        {
            if (entry.Target != target || entry.Value.Value != word)
                continue;
            entry.Longer = Math.Max(entry.Longer, Clock.Time - entry.ShowTime);
            return true;
        }

        return false;
    }
}
