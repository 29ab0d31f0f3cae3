using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>
/// Whoever is thrown over the edge of the floor falls into the water or the deep beside it, is hurt, and climbs out again where it stood. Nobody falls for that
/// twice, or the hero would fight with nothing else.
/// </summary>
internal sealed class PlungeModule : BaseModule
{
    /// <summary>The share of its health that it takes: less than a trap, to which somebody has to be led.</summary>
    private const float Harm = 0.25f;

    /// <summary>Metres from the last place where it can stand to the edge, and as many more to where it falls.</summary>
    private const float Edge = 0.6f;

    private const float Depth = 1, Leap = 0.5f;

    /// <summary>Seconds.</summary>
    private const float Falling = 0.3f, Below = 0.8f, Climbing = 0.3f;

    private bool _hasFallen;

    /// <summary>It has come down beside the floor, there.</summary>
    public event Action<Vector3>? OnFallen;

    private EnemyCharacter? Self => Controller.Object.Get<EnemyCharacter>();

    private bool CanFall => !_hasFallen && Self is { IsAlive: true, Quality: < CreatureQuality.Elite }
        && Controller.Object.Get<GroundAgent>() is { Enabled: true, Flies: false };

    public override void Initialize()
    {
        base.Initialize();
        _hasFallen = false;
    }

    /// <summary>Whether it goes over an edge if it is thrown so far.</summary>
    public bool IsBefore(Vector3 way, float distance) => CanFall && FindDeep(way, distance) is not null;

    /// <summary>Tells whether it goes over the edge if it is thrown on that way.</summary>
    public bool TryFall(Vector3 way)
    {
        var from = Controller.Object.Position;
        if (!CanFall || FindDeep(way, Edge) is not { } deep)
            return false;
        _hasFallen = true;
        var feet = Controller.Object.Get<GroundAgent>()!;
        feet.Enabled = false;
        Controller.GetModule<DazeModule>()?.Stand(Falling + Below + Climbing);
        Run(IE_Fall(Self!, feet, from, deep));
        return true;
    }

    /// <summary>A blow has felled it and throws it so far.</summary>
    /// <returns>Where it falls in; null if there is floor.</returns>
    public Vector3? FallDead(Vector3 way, float distance)
    {
        if (Self is not { Quality: < CreatureQuality.Elite } || FindDeep(way, distance) is not { } deep)
            return null;
        this.DelayedAction(Falling, () => OnFallen?.Invoke(deep));
        return deep;
    }

    private Vector3? FindDeep(Vector3 way, float reach)
    {
        var from = Controller.Object.Position;
        for (var far = 0f; far <= reach; far += Edge / 2)
            if (Ground.IsDeep(from + far * way) && Ground.IsDeep(from + (far + Edge) * way))
                return from + (far + Edge) * way;
        return null;
    }

    private IEnumerator IE_Fall(EnemyCharacter self, GroundAgent feet, Vector3 from, Vector3 to)
    {
        var health = Controller.GetModule<AttributesModule>()!.Hits;
        self.GetHit(new Hit(null, from, Vector3.UnitY, Harm * health.MaxValue, canBeDodged: false), out _);
        yield return IE_Fly(from, to - Depth * Vector3.UnitY, Falling);
        OnFallen?.Invoke(to);
        yield return After.Seconds(Below);
        if (!self.IsAlive)
            yield break;
        yield return IE_Fly(Controller.Object.Position, from, Climbing);
        feet.Enabled = true;
        Controller.GetModule<DazeModule>()?.Trip();
    }

    private IEnumerator IE_Fly(Vector3 from, Vector3 to, float seconds)
    {
        for (var share = 0f; share < 1;)
        {
            yield return null;
            share = Math.Min(share + Clock.Delta / seconds, 1);
            Controller.Object.Position = Vector3.Lerp(from, to, share) + Vector3.UnitY * (Leap * MathF.Sin(MathF.PI * share));
        }
    }
}
