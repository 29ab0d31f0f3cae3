using System.Collections;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>The evening on which the last lamp burns: everybody before the gate cheers, and lanterns rise over the roofs.</summary>
internal sealed class TownFeast : Component
{
    /// <summary>Seconds from one to the next who joins in, and between two of the hero's hops.</summary>
    private const float Catching = 0.12f, BetweenHops = 0.9f;

    private readonly Particles _lanterns = new()
    {
        Loop = true,
        PlaysAtOnce = false,
        Burst = 24,
        Rate = 8,
        Most = 90,
        Radius = 9,
        Life = (6, 9),
        Size = (0.3f, 0.55f),
        EndSize = 0.6f,
        Color = "#ffb04a",
        EndColor = "#ff7a2e00",
        Direction = Vector3.UnitY,
        Spread = 0.12f,
        Speed = (0.5f, 1.1f),
        Pull = default,
        Drag = 0,
    };

    private readonly SoundSource _fanfare = new() { Output = Mixer.Main.Sound, Clip = Sounds.Cheer };

    internal required StandingHero Hero { get; init; }

    /// <summary>And whatever else stands beside them: it keeps still.</summary>
    internal required IReadOnlyList<SceneObject> People { get; init; }

    public bool IsToday => Talk?.IsFeast == true;

    public bool HasSpeeches => Talk?.HasSpeeches == true;

    private static TownTalk? Talk => Workflow.Instance.DIContainer.Get<TownTalk>();

    private IEnumerable<Rig> Cheerful => People.Select(body => body.Get<Model>()?.Rig).OfType<Rig>().Where(rig => rig.Has("cheer"));

    public SceneObject Build() => new() { Name = "Feast", Position = new Vector3(0, 4, 15), Components = { this, _lanterns, _fanfare } };

    public void Begin()
    {
        _lanterns.Play();
        _fanfare.Play();
        Run(Cheer());
    }

    /// <summary>The last lanterns still rise while everybody goes back to work.</summary>
    public void End()
    {
        StopRoutines();
        _lanterns.Stop();
        foreach (var rig in Cheerful)
            rig.Play("idle");
    }

    private IEnumerator Cheer()
    {
        foreach (var rig in Cheerful)
        {
            rig.Play("cheer");
            yield return After.RealSeconds(Catching);
        }

        while (true)
        {
            Hero.Hop();
            yield return After.RealSeconds(BetweenHops);
        }
    }
}
