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

    /// <summary>Metres from the last place where it can stand to the edge, and to where it falls.</summary>
    private const float Edge = 0.6f, Out = 1.2f;

    private const float Depth = 1, Leap = 0.5f;

    /// <summary>Seconds.</summary>
    private const float Falling = 0.3f, Below = 0.8f, Climbing = 0.3f;

    private bool _hasFallen;

    /// <summary>It has come down beside the floor.</summary>
    public event Action? OnFallen;

    public override void Initialize()
    {
        base.Initialize();
        _hasFallen = false;
    }

    /// <summary>Tells whether it goes over the edge if it is thrown on that way.</summary>
    public bool TryFall(Vector3 way)
    {
        var from = Controller.Object.Position;
        if (_hasFallen || Controller.Object.Get<EnemyCharacter>() is not { IsAlive: true, Quality: < CreatureQuality.Elite } self
            || Controller.Object.Get<GroundAgent>() is not { Enabled: true, Flies: false } feet
            || !Ground.IsDeep(from + Edge * way) || !Ground.IsDeep(from + Out * way))
            return false;
        _hasFallen = true;
        feet.Enabled = false;
        Controller.GetModule<DazeModule>()?.Stand(Falling + Below + Climbing);
        Run(IE_Fall(self, feet, from, from + Out * way));
        return true;
    }

    private IEnumerator IE_Fall(EnemyCharacter self, GroundAgent feet, Vector3 from, Vector3 to)
    {
        var health = Controller.GetModule<AttributesModule>()!.Hits.MaxValue;
        self.GetHit(new Hit(null, from, Vector3.UnitY, Harm * health, canBeDodged: false), out _);
        yield return IE_Fly(from, to - Depth * Vector3.UnitY, Falling);
        OnFallen?.Invoke();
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
