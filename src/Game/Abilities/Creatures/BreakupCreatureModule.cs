using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>Splits a dying creature into a ring of smaller ones. It announces them as soon as the round starts, so that the room waits for them.</summary>
internal sealed class BreakupCreatureModule : BaseModule
{
    private const int SeedOffset = 1000;
    private const float Delay = 0.5f, Distance = 0.5f;

    /// <summary>Metres in which there is floor for them, wherever it has fallen.</summary>
    private const float Near = 5;

    [Inject] internal CreatureFactory? _creatureFactory;
    [Inject] internal MapDataModule? _mapDataModule;

    private bool _canBreakUp;

    static BreakupCreatureModule() => Statics.OnReset(() => OnIncreaseEnemyCount = null);

    /// <summary>Passes how many more creatures are to come.</summary>
    public static event Action<int>? OnIncreaseEnemyCount;

    public CreatureData? BreakupCreature { get; set; }
    public int BreakupCreatureLevel { get; set; }
    public int BreakupCreatureCount { get; set; }
    public int Seed { get; set; }

    /// <summary>How many it has announced: the room counts them, though they are not there yet.</summary>
    public int Parts => BreaksUp && !_canBreakUp ? BreakupCreatureCount : 0;

    private bool BreaksUp => BreakupCreature is not null && BreakupCreatureCount > 0;

    public override void Initialize()
    {
        base.Initialize();
        _canBreakUp = true;
        var attributesModule = Controller.GetModule<AttributesModule>();
        Listen(attributesModule, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        if (_canBreakUp && BreaksUp)
            OnIncreaseEnemyCount?.Invoke(BreakupCreatureCount);
        _canBreakUp = false;
    }

    private void HandleDeath()
    {
        if (BreaksUp)
            Run(IE_BreakUp());
    }

    private IEnumerator IE_BreakUp()
    {
        yield return After.Seconds(Delay);
        var dying = Controller.Object;
        Ground.Nearest(dying.Position, Near, out var middle);
        for (var i = 0; i < BreakupCreatureCount; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(360f / BreakupCreatureCount * i));
            _creatureFactory?.CreateAsync(
                BreakupCreature!, BreakupCreatureLevel, (GameDifficulty)(_mapDataModule?.CurrentDifficulty ?? 0), i * SeedOffset + Seed,
                middle + way * Distance, dying.Rotation,
                part => part.Controller.GetModule<FirstTurnModule>()?.Await(Controller.GetModule<FirstTurnModule>()!.Patience));
        }
    }
}
