using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>Flies out and returns, faster, to its thrower's current position. Without a thrower it ends at the turning point.</summary>
internal abstract class ReturningProjectile : BaseProjectile
{
    private const float HomewardSpeed = 1.5f, Caught = 0.5f;

    /// <summary>Metres from it at which it meets whoever stands on its way home.</summary>
    private const float Width = 0.6f;

    private readonly List<Collider> _near = [];
    private readonly List<EnemyCharacter> _met = [];
    private bool _hasTurned;
    private float _turnedAt;

    /// <summary>Seconds until it turns round.</summary>
    public float ReturnDelay { get; set; } = 1.5f;

    public SceneObject? ReturnPoint { get; set; }

    /// <summary>Seconds for which it spins where it has turned.</summary>
    public float Spins { get; set; }

    /// <summary>On its way home it strikes all who stand there, each once, and not only its thrower's enemy; null for those that spare his friends.</summary>
    public Action<EnemyCharacter>? MeetsFriend { get; set; }

    /// <summary>Where it turns round, and once it has, where it comes back to.</summary>
    public Vector3 Goal => FliesOut ? PlaceIn(ReturnDelay - Elapsed)
        : (ReturnPoint.Exists() ? ReturnPoint.Position : Object.Position) with { Y = Object.Position.Y };

    public bool HasTurned => _hasTurned;

    protected virtual bool FliesOut => Elapsed < ReturnDelay;

    public override void Release(float speed)
    {
        _hasTurned = false;
        base.Release(speed);
    }

    protected override bool CanHitTarget(IHitable? hitable) => base.CanHitTarget(hitable) && (FliesOut || !IsCaught());

    protected override void HandleMovement(float step)
    {
        if (FliesOut)
        {
            FlyStraight(step);
            return;
        }

        if (!_hasTurned)
        {
            (_hasTurned, _turnedAt) = (true, Clock.Time);
            ForgetStruck();
            _met.Clear();
        }

        if (Clock.Time - _turnedAt < Spins)
            return;
        MeetFriends();

        if (ReturnPoint.Exists())
        {
            var home = ReturnPoint.Position with { Y = Object.Position.Y };
            Object.LookAt(home);
            Object.Position += Turn.Unit(home - Object.Position) * MathF.Min(_speed * HomewardSpeed * step, Vector3.Distance(home, Object.Position));
            if (Vector3.DistanceSquared(home, Object.Position) >= Caught * Caught)
                return;
        }

        DestroyProjectile(false, false);
    }

    private void MeetFriends()
    {
        if (MeetsFriend is null)
            return;
        Physics.Overlap(Object.Position, Width, Layers.Of(GameLayers.Creature), _near);
        foreach (var one in _near)
            if (one.Object.Get<EnemyCharacter>() is { IsAlive: true } friend && friend != Owner && !_met.Contains(friend))
            {
                _met.Add(friend);
                MeetsFriend(friend);
            }

        _near.Clear();
    }

    private bool IsCaught() =>
        Owner is EnemyCharacter thrower && ((Object.Position - thrower.Object.Position) with { Y = 0 }).Length() < thrower.Skin;
}
