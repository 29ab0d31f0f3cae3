using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>At each stroke of his drum all others run and strike faster until the next one, wherever they are.</summary>
internal sealed class Drummer : WaveRole
{
    /// <summary>Seconds from stroke to stroke. Each lasts a little longer, so that nobody falls out of step.</summary>
    public const float Beat = 1.6f;
    private const float Echo = 0.2f;

    private static readonly Dictionary<BonusType, float> Haste = new() { [BonusType.MovementSpeed] = 0.35f, [BonusType.AttackSpeed] = 0.3f };

    private float _beatsAt;

    public event Action? OnBeat;

    public override CreatureRole Role => CreatureRole.Drummer;

    /// <summary>Those who heard the last stroke.</summary>
    public List<EnemyCharacter> Hastened { get; } = [];

    public override void Initialize()
    {
        base.Initialize();
        _beatsAt = Clock.Time + Beat;
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!IsUp)
            FallSilent();
        else if (Clock.Time >= _beatsAt)
            Strike();
    }

    protected override void HandleDeath()
    {
        base.HandleDeath();
        FallSilent();
    }

    private void Strike()
    {
        _beatsAt = Clock.Time + Beat;
        Hastened.Clear();
        foreach (var one in Everybody.Here)
            if (one is EnemyCharacter { Boss: true, IsAlive: true } boss)
            {
                boss.Controller.GetModule<CreatureAbilitiesModule>()?.IsSpurred = true;
                Hastened.Add(boss);
            }
            else if (one.Object != Body && CanBeHelped(one))
            {
                one.Controller.GetModule<BonusesModule>()?.AddMod("Drummer", Haste, Beat + Echo, adventureOnly: true);
                Hastened.Add((EnemyCharacter)one);
            }

        OnBeat?.Invoke();
    }

    /// <summary>Nobody hurries any more.</summary>
    private void FallSilent()
    {
        _beatsAt = Clock.Time + Beat;
        foreach (var one in Hastened)
            if (one.Exists())
            {
                one.Controller.GetModule<BonusesModule>()?.RemoveMod("Drummer");
                one.Controller.GetModule<CreatureAbilitiesModule>()?.IsSpurred = false;
            }
        Hastened.Clear();
    }
}
