/*
 * Answers the death that AttributesModule raises by switching off the collider and the movement,
 * then takes one of two ways. With a ReviveModule the body stays until that module raises
 * OnRevived, which switches both on again, or OnNotRevived, which destroys the character. Without
 * one, a routine lets the body lie, sinks it and destroys it, unless the level scene is torn down
 * first.
 */
using System.Collections;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Takes the dead out of the fight. Whoever cannot be revived lies a while, sinks and is gone, at the latest with its room.</summary>
internal sealed class DeathModule : BaseModule
{
    private const float LyingTime = 3, SinkingTime = 2, Depth = 1;

    private HitableModule? _hitableModule;
    private MovementModule? _movementModule;
    private ReviveModule? _reviveModule;

    /// <summary>Raised right before the character is destroyed.</summary>
    public event Action? OnCharacterDestroyed;

    public override void Initialize()
    {
        base.Initialize();
        var attributesModule = Controller.GetModule<AttributesModule>();
        _hitableModule = Controller.GetModule<HitableModule>();
        _movementModule = Controller.GetModule<MovementModule>();
        _reviveModule = Controller.GetModule<ReviveModule>();
        Listen(attributesModule, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        if (_reviveModule is null)
            return;
        Listen(_reviveModule, () => TakePart(true), (it, h) => it.OnRevived += h, (it, h) => it.OnRevived -= h);
        Listen(_reviveModule, DestroyCharacter, (it, h) => it.OnNotRevived += h, (it, h) => it.OnNotRevived -= h);
    }

    public void DestroyCharacter()
    {
        // Drops the handlers first, so that the end of the level scene does not call this again
        // for a character already destroyed.
        StopListening();
        OnCharacterDestroyed?.Invoke();
        Controller.Object.Get<Character>()?.Destroy();
    }

    private void HandleDeath()
    {
        TakePart(false);
        if (_reviveModule is not null)
            return;
        // The scene may go before the five seconds of lying and sinking are over; the body then
        // goes with it.
        Listen(DestroyCharacter, h => MapEventsModule.OnDestroyLevelScene += h, h => MapEventsModule.OnDestroyLevelScene -= h);
        Run(IE_Sink());
    }

    private void TakePart(bool state)
    {
        _hitableModule?.Collider.Enabled = state;
        _movementModule?.Enabled = state;
    }

    private IEnumerator IE_Sink()
    {
        yield return After.Seconds(LyingTime);
        var (start, from) = (Clock.Time, Controller.Object.Position);
        var share = 0f;
        while (share < 1)
        {
            // Capped at 1, so that a long frame cannot push the body below Depth: 1 s into the 2 s
            // gives 0.5, and 2.3 s still gives 1.
            share = Math.Min((Clock.Time - start) / SinkingTime, 1);
            Controller.Object.Position = from - Vector3.UnitY * (Depth * share);
            // After the last step there is no wait: the destruction follows in the same frame.
            if (share < 1)
                yield return null;
        }

        DestroyCharacter();
    }
}
