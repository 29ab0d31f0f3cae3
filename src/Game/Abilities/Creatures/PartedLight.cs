using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>
/// He parts his light among servants. With each of them that falls he loses more than it had, and once all have fallen he sees stars. They go out with him.
/// </summary>
internal sealed class PartedLight : OpenTurn
{
    /// <summary>The shares of his health that each of them bears, and that he loses with it.</summary>
    private const float Borne = 0.03f, Lost = 0.05f;

    /// <summary>How much larger they are for it than others of their kind.</summary>
    private const float Glow = 1.4f;

    private readonly List<EnemyCharacter> _bearers = [];
    private bool _isOver;

    /// <summary>Who they are, and how many.</summary>
    public required int CreatureID { get; init; }

    public required int Count { get; init; }

    /// <summary>Those who still burn.</summary>
    public IEnumerable<EnemyCharacter> Bearers => _bearers.Where(static one => one.Exists() && one.IsAlive);

    /// <summary>Some of them are still to come, or burn.</summary>
    public bool AreLeft => _bearers.Count < Count || Bearers.Any();

    /// <summary>He takes it back from those who have kept it.</summary>
    public override void End()
    {
        base.End();
        _isOver = true;
        foreach (var bearer in Bearers.ToList())
            bearer.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
    }

    protected override void Change(EnemyCharacter boss)
    {
        var services = Workflow.Instance.DIContainer;
        if (services.Get<GameDesignDatabase>()?.Creatures.GetValueOrDefault(CreatureID) is { } kind)
            services.Get<MapEnemiesModule>()?.CallServants(boss.Object.Position, kind, Count, servant => Light(boss, servant));
    }

    private void Light(EnemyCharacter boss, EnemyCharacter servant)
    {
        var (his, life) = (boss.Controller.GetModule<AttributesModule>()!, servant.Controller.GetModule<AttributesModule>()!);
        var more = Borne * his.Hits.MaxValue / life.Hits.MaxValue - 1;
        servant.Controller.GetModule<BonusesModule>()!.AddMod(nameof(PartedLight), BonusType.HealthPercent, more, adventureOnly: true);
        servant.Controller.GetModule<EnemyGraphicsModule>()!.Grow(Glow);
        _bearers.Add(servant);
        if (_isOver)
            life.Hits.Value = 0; // he was announced before
        life.OnDeath += () =>
        {
            if (his.IsAlive && !_isOver)
                boss.Controller.GetModule<BossStarsModule>()!.LoseShare(Lost, isLast: _bearers.Count == Count && !Bearers.Any());
        };
    }
}
