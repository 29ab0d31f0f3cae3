using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Dungeon;

/// <summary>Creatures who have not noticed the hero. All of them do as soon as one is struck, or hears him come near.</summary>
/// <param name="hearing">Metres from which they hear him.</param>
internal sealed class Camp(float hearing)
{
    /// <summary>Seconds for which a camp lets its neighbours fight alone. It comes earlier if most of them have fallen.</summary>
    private const float Alone = 3;

    private const string Asleep = "combat/asleep";

    private readonly List<EnemyCharacter> _members = [];
    private float _wokeAt = float.PositiveInfinity, _waited;

    /// <summary>Most of those who came here still stand.</summary>
    public bool Holds => 2 * _members.Count(static one => one.IsAlive) > _members.Count;

    /// <summary>Where they stand together, if they have a middle to look at.</summary>
    public Vector3? Middle { get; init; }

    /// <summary>The camp whose fight wakes this one: nobody sleeps beside it for long. Null if only the hero does.</summary>
    public Camp? Neighbour { get; set; }

    /// <summary>Seconds after which it comes by itself.</summary>
    public float Patience { get; set; } = float.PositiveInfinity;

    /// <summary>The hero strikes nobody there before the player has chosen whom.</summary>
    public bool IsLeftToPlayer { get; init; }

    /// <summary>They have heard of him, and keep a watch: whoever aims a charge at them for long is seen by its gleam.</summary>
    public bool SeesCharge { get; set; }

    /// <summary>Among those in a room they are the ones of whom it is told what a sleeper is worth.</summary>
    public bool IsExplained { get; set; }

    private bool IsAwake => _wokeAt <= Clock.Time;

    private bool HearsFight => Neighbour is { IsAwake: true } other && (!other.Holds || Clock.Time - other._wokeAt > Alone);

    public void Join(EnemyCharacter one)
    {
        _members.Add(one);
        if (Middle is { } middle && Vector3.Distance(middle, one.Object.Position) > one.HitableRadius)
            one.Object.LookAt(middle with { Y = one.Object.Position.Y });
        one.Run(Rest(one));
    }

    public void Wake() => _wokeAt = Math.Min(_wokeAt, Clock.Time);

    private IEnumerator Rest(EnemyCharacter one)
    {
        if (one.Controller.GetModule<RestModule>() is not { } rest)
            yield break;
        while (!IsAwake)
        {
            rest.Rest();
            rest.IsLeftToPlayer = IsLeftToPlayer;
            yield return null;
            if (one == _members[0] && rest.MayWake)
            {
                _waited += Clock.Delta;
                if (IsExplained)
                    RunScreens.Get<CaptionController>()?.Tell(Asleep, CaptionWeight.Somebody, one);
            }

            if (_waited > Patience || HearsFight || AreDisturbed)
                Wake();
        }

        if (IsExplained)
            RunScreens.Get<CaptionController>()?.TakeBack(Asleep);
        rest.Wake(calls: one == Caller);
    }

    /// <summary>Who tells the others: the strongest of them.</summary>
    private EnemyCharacter? Caller => _members.FindAll(static one => one.IsAlive).MaxBy(static one => (int)one.Quality);

    private bool AreDisturbed
    {
        get
        {
            foreach (var one in _members)
                if (IsDisturbed(one))
                    return true;
            return false;
        }
    }

    private bool IsDisturbed(EnemyCharacter one)
    {
        if (!one.Exists() || one.Controller.GetModule<AttributesModule>() is { } life && life.Hits.Value < life.Hits.MaxValue)
            return true;
        return World.First<PlayerCharacter>() is { } hero && (Vector3.Distance(hero.Object.Position, one.Object.Position) < hearing
            || SeesCharge && hero.Controller.GetModule<FiringLineModule>() is { } line && line.GleamsAt(one.Object.Position));
    }
}
