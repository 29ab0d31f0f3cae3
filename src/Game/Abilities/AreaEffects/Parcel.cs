using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>A lit bomb over the hero's head, which goes with him and bursts around him. It goes out once nobody is left to take it to.</summary>
internal sealed class Parcel : ClingingEffect
{
    /// <summary>Seconds from the hand to the hero, and metres above his feet at which it sticks.</summary>
    public const float Flight = 0.45f, OverHead = 3.9f;

    /// <summary>So many who are struck at once are counted aloud.</summary>
    private const int GreatDeed = 2;

    /// <summary>So many metres farther off has to get whoever is in its reach: nobody slips out of it in the last moment.</summary>
    private const float Leeway = 1.2f;

    private readonly List<Collider> _near = [];

    public float Range { get; private set; }

    /// <summary>Null until it has reached him.</summary>
    public Character? Carrier { get; private set; }

    /// <summary>Seconds until it bursts.</summary>
    public float Remaining { get; private set; }

    /// <summary>Who would be struck now.</summary>
    public List<EnemyCharacter> Targets { get; } = [];

    /// <summary>The nearest of those to whom it can be taken.</summary>
    public EnemyCharacter? Nearest { get; private set; }

    public void Raise(float range)
    {
        (Range, Carrier, Nearest) = (range, null, null);
        Targets.Clear();
        Begin("combat/take_it_back");
    }

    /// <param name="burst">Told whom it sticks to, and who is with him.</param>
    public void Throw(Character carrier, float seconds, Action<Character, List<EnemyCharacter>> burst) => Run(IE_Burn(carrier, seconds, burst));

    private IEnumerator IE_Burn(Character carrier, float seconds, Action<Character, List<EnemyCharacter>> burst)
    {
        var (from, start) = (Object.Position, Clock.Time);
        for (var share = 0f; share < 1 && carrier.Exists(); share = (Clock.Time - start) / Flight)
        {
            Object.Position = Vector3.Lerp(from, Over(carrier), share) + Vector3.UnitY * MathF.Sin(MathF.PI * share);
            yield return null;
        }

        (Carrier, start) = (carrier, Clock.Time);
        while (Progress < 1)
        {
            if (!carrier.Exists() || !carrier.IsAlive || (Nearest = FindNearest(carrier.Object.Position)) is null)
            {
                GoOut();
                yield break;
            }

            Remaining = seconds * (1 - Progress);
            Object.Position = Over(carrier);
            FindTargets(carrier.Object.Position);
            TellWhatToDo();
            yield return null;
            Progress = (Clock.Time - start) / seconds;
        }

        FindTargets(carrier.Object.Position);
        End();
        burst(carrier, Targets);
        if (Targets.Count >= GreatDeed && carrier.Controller.GetModule<InjuryModule>() is { Anchor: var place })
            RunScreens.Get<InjuriesController>()?.ShowDeed(place, Targets.Count);
    }

    private static EnemyCharacter? FindNearest(Vector3 place) =>
        World.All<EnemyCharacter>().FindAll(static one => one.IsAlive).MinBy(one => Vector3.DistanceSquared(one.Object.Position, place));

    private static Vector3 Over(Character carrier) => carrier.Object.Position + Vector3.UnitY * OverHead;

    private void FindTargets(Vector3 place)
    {
        Targets.RemoveAll(one => !one.Exists() || !one.IsAlive
            || ((one.Object.Position - place) with { Y = 0 }).Length() > Range + one.HitableRadius + Leeway);
        Physics.Overlap(place, Range, Layers.Of(GameLayers.Creature), _near);
        foreach (var collider in _near)
            if (collider.Object.Get<EnemyCharacter>() is { IsAlive: true } one && !Targets.Contains(one))
                Targets.Add(one);
    }
}
