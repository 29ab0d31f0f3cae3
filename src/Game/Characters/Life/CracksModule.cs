using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// From Medium on nobody gets up as whole as he was: some of his health stays cracked, and more of it if he was hurt already as he came into the room, so that
/// no fall heals. The cracks follow him from room to room, and each fight that he wins there mends a piece.
/// </summary>
internal sealed class CracksModule : BaseModule
{
    /// <summary>Of what is still whole, this share outlasts a fall, by difficulty.</summary>
    private static readonly float[] Kept = [1, 0.7f, 0.6f];

    /// <summary>He gets up with at most so much more of his health than he came into the room with.</summary>
    private static readonly float[] MostGained = [1, 0.5f, 0.4f];

    /// <summary>Parts that he gets up with at least: nobody pays for a rescue that ends with the next blow.</summary>
    private const int Least = 3;

    /// <summary>Seconds, so that both are heard.</summary>
    private const float AfterCheer = 0.9f;

    [Inject] internal MapDataModule? _map;
    [Inject] internal MapEnemiesModule? _enemies;

    private AttributesModule? _attributes;

    /// <summary>The share of all his health, cracks included, with which he came into the room.</summary>
    private float _came = 1;

    /// <summary>How many parts of his health it costs to get up now.</summary>
    public int Price => _map is { CurrentDifficulty: var difficulty } && _attributes is { } life
        ? Math.Max(0, life.Whole - Math.Max(Least, (int)MathF.Round(
            Math.Min(Kept.On(difficulty) * life.Whole, (_came + MostGained.On(difficulty)) * AttributesModule.Parts), MidpointRounding.AwayFromZero)))
        : 0;

    public override void Initialize()
    {
        base.Initialize();
        _attributes = Controller.GetModule<AttributesModule>();
        Listen(Controller.GetModule<ReviveModule>(), Crack, (it, h) => it.OnRevived += h, (it, h) => it.OnRevived -= h);
        Listen(Mend, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _came = _attributes is { } life ? life.Hits.Progress * (1 - life.Cracked) : 1;
    }

    private void Crack() => _attributes?.Cracks += Price;

    /// <summary>Only after a fight: a room that he comes back to is won already.</summary>
    private void Mend()
    {
        if (_attributes is not { Cracks: > 0, IsAlive: true } life || _enemies is not { WaveEnemySpawner: not null })
            return;
        life.Cracks--;
        Run(IE_Tell(life.Hits.MaxValue / life.Whole));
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
