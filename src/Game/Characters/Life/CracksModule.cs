using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// From Medium on nobody gets up as whole as he was: some of his health stays cracked. It follows him from room to room, and each fight that he wins there
/// mends a piece.
/// </summary>
internal sealed class CracksModule : BaseModule
{
    /// <summary>Of what is still whole, a fall cracks this share, by difficulty.</summary>
    private static readonly float[] Tolls = [0, 0.3f, 0.4f];

    /// <summary>Seconds, so that both are heard.</summary>
    private const float AfterCheer = 0.9f;

    [Inject] internal MapDataModule? _map;
    [Inject] internal MapEnemiesModule? _enemies;

    private AttributesModule? _attributes;

    /// <summary>How many parts of his health it costs to get up now.</summary>
    public int Price => _map is { } map && _attributes is { } life
        ? (int)MathF.Round(Tolls.On(map.CurrentDifficulty) * (AttributesModule.Parts - life.Cracks), MidpointRounding.AwayFromZero)
        : 0;

    public override void Initialize()
    {
        base.Initialize();
        _attributes = Controller.GetModule<AttributesModule>();
        Listen(Controller.GetModule<ReviveModule>(), Crack, (it, h) => it.OnRevived += h, (it, h) => it.OnRevived -= h);
        Listen(Mend, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    private void Crack() => _attributes?.Cracks += Price;

    /// <summary>Only after a fight: a room that he comes back to is won already.</summary>
    private void Mend()
    {
        if (_attributes is not { Cracks: > 0, IsAlive: true } life || _enemies is not { WaveEnemySpawner: not null })
            return;
        life.Cracks--;
        Run(IE_Tell(life.Hits.MaxValue / (AttributesModule.Parts - life.Cracks)));
    }

    /// <summary>The new piece comes filled.</summary>
    private IEnumerator IE_Tell(float piece)
    {
        yield return After.Seconds(AfterCheer);
        Controller.GetModule<HealModule>()?.Heal(piece);
        if (Controller.GetModule<InjuryModule>() is { } injuries)
            RunScreens.Get<InjuriesController>()?.ShowWord(injuries.Anchor, "combat/mended");
    }
}
