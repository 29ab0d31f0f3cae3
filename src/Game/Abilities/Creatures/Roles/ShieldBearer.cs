using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Walks slowly before the others, and plain shots from his front bounce off. Go round him, strike him with the blade, or break the shield with a charged shot:
/// then he sees stars.
/// </summary>
internal sealed class ShieldBearer : WaveRole
{
    private const float Slower = -0.2f;

    private ShieldModule? _shield;

    /// <summary>What is seen of it, tagged as a body's own shield is.</summary>
    internal required SceneObject _guard;

    public override CreatureRole Role => CreatureRole.Shield;

    public override void Initialize()
    {
        base.Initialize();
        Controller.GetModule<EnemyGraphicsModule>()?.Shiled = _guard;
        _shield = Controller.GetModule<ShieldModule>();
        Listen(_shield, (Hit _, float _) => Break(), (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
    }

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        Controller.GetModule<BonusesModule>()?.AddMod("Shield", BonusType.MovementSpeed, Slower, adventureOnly: true);
    }

    protected override void HandleDeath()
    {
        base.HandleDeath();
        _guard.Active = false;
    }

    private void Break()
    {
        if (_shield is not { HP: <= 0 })
            return;
        _guard.Active = false;
        Stumble();
    }
}
