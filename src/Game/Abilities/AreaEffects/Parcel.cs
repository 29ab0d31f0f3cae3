using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// A lit bomb over the hero's head. The first creature that he touches has it from then on, and it bursts round whoever has it. It goes out once nobody is left
/// to touch.
/// </summary>
internal sealed class Parcel : ClingingEffect
{
    /// <summary>Seconds from the hand to the hero, and metres above somebody's feet at which it sticks.</summary>
    public const float Flight = 0.45f, OverHead = 3.9f;

    /// <summary>Metres from the hero to the body of whoever he touches: an arm's length.</summary>
    public const float Touch = 1.4f;

    /// <summary>So many who are struck at once are counted aloud.</summary>
    private const int GreatDeed = 2;

    /// <summary>How quickly it leaps from one to the other.</summary>
    private const float Leap = 14;

    private readonly List<Collider> _near = [];

    /// <summary>The radius in which it bursts among creatures.</summary>
    public float Range { get; private set; }

    /// <summary>Who has it; null until it has reached the hero.</summary>
    public Character? Carrier { get; private set; }

    /// <summary>Where he stands, or has fallen.</summary>
    public Vector3 Place { get; private set; }

    /// <summary>Seconds until it bursts.</summary>
    public float Remaining { get; private set; }

    /// <summary>The nearest of those whom the hero can touch.</summary>
    public EnemyCharacter? Nearest { get; private set; }

    /// <summary>A creature has it now.</summary>
    public bool IsPassedOn => Carrier is EnemyCharacter;

    /// <summary>For sparks and sounds as the hero gets rid of it.</summary>
    public Action? PassedOn { get; set; }

    public void Raise(float range)
    {
        (Range, Carrier, Nearest) = (range, null, null);
        Begin("combat/take_it_back");
    }

    /// <param name="passedOn">Told as the hero is rid of it.</param>
    /// <param name="burst">Told where it bursts, and on whom.</param>
    public void Throw(Character hero, float seconds, Action passedOn, Action<Vector3, List<Character>> burst) =>
        Run(IE_Burn(hero, seconds, passedOn, burst));

    private IEnumerator IE_Burn(Character hero, float seconds, Action passedOn, Action<Vector3, List<Character>> burst)
    {
        var (from, start) = (Object.Position, Clock.Time);
        for (var share = 0f; share < 1 && hero.Exists(); share = (Clock.Time - start) / Flight)
        {
            Object.Position = Vector3.Lerp(from, hero.Object.Position + Vector3.UnitY * OverHead, share) + Vector3.UnitY * MathF.Sin(MathF.PI * share);
            yield return null;
        }

        (Carrier, start) = (hero, Clock.Time);
        while (Progress < 1 && Carrier.Exists() && Carrier.IsAlive)
        {
            Place = Carrier.Object.Position;
            Remaining = seconds * (1 - Progress);
            Object.Position = Vector3.Lerp(Object.Position, Place + Vector3.UnitY * OverHead, Math.Min(1, Leap * Clock.Delta));
            if (!IsPassedOn)
            {
                if ((Nearest = FindNearest(Place)) is null)
                    break;
                TellWhatToDo();
                if (Gap(Nearest, Place) is var gap && (gap <= hero.HitableRadius || gap <= Touch && IsActive(hero)))
                    PassOn(Nearest, passedOn);
            }

            yield return null;
            Progress = (Clock.Time - start) / seconds;
        }

        if (!IsPassedOn && Progress < 1)
        {
            GoOut();
            yield break;
        }

        var struck = IsPassedOn ? FindStruck() : [hero];
        End();
        burst(Place, struck);
        if (struck.Count >= GreatDeed && hero.Exists() && hero.Controller.GetModule<InjuryModule>() is { Anchor: var place })
            RunScreens.Get<InjuriesController>()?.ShowDeed(place, struck.Count);
    }

    private void PassOn(EnemyCharacter one, Action passedOn)
    {
        Carrier = one;
        RunScreens.Get<CaptionController>()?.TakeBack(Words);
        passedOn();
        PassedOn?.Invoke();
    }

    /// <summary>He walks or strikes with the blade: whoever only stands there among them keeps it, unless one comes right over him.</summary>
    private static bool IsActive(Character hero) => hero.Controller.GetModule<MovementModule>() is { InMovement: true }
        || hero.Controller.GetModule<PlayerMeleeWeaponCombatModule>() is { IsAsked: true, IsAttacking: true };

    private static EnemyCharacter? FindNearest(Vector3 place) =>
        World.All<EnemyCharacter>().FindAll(static one => one.IsAlive).MinBy(one => Gap(one, place));

    private static float Gap(EnemyCharacter one, Vector3 place) => ((one.Object.Position - place) with { Y = 0 }).Length() - one.HitableRadius;

    private List<Character> FindStruck()
    {
        Physics.Overlap(Place, Range, Layers.Of(GameLayers.Creature), _near);
        return [.. _near.Select(static collider => collider.Object.Get<EnemyCharacter>()).OfType<EnemyCharacter>().Where(static one => one.IsAlive).Distinct()];
    }
}
