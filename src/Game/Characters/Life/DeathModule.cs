using System.Collections;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Takes the dead out of the fight. Whoever cannot be revived lies a while, sinks and is gone, at the latest with its room.</summary>
internal sealed class DeathModule : BaseModule
{
    private const float LyingTime = 3, SinkingTime = 2, Depth = 1;

    private AttributesModule? _attributesModule;
    private HitableModule? _hitableModule;
    private MovementModule? _movementModule;
    private ReviveModule? _reviveModule;

    /// <summary>Raised right before the character is destroyed.</summary>
    public event Action? OnCharacterDestroyed;

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
        _hitableModule = Controller.GetModule<HitableModule>();
        _movementModule = Controller.GetModule<MovementModule>();
        _reviveModule = Controller.GetModule<ReviveModule>();
        _attributesModule?.OnDeath += HandleDeath;
        if (_reviveModule is null)
            return;
        _reviveModule.OnRevived += HandleRevived;
        _reviveModule.OnNotRevived += DestroyCharacter;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        MapEventsModule.OnDestroyLevelScene -= DestroyCharacter;
        _attributesModule?.OnDeath -= HandleDeath;
        if (_reviveModule is null)
            return;
        _reviveModule.OnRevived -= HandleRevived;
        _reviveModule.OnNotRevived -= DestroyCharacter;
    }

    public void DestroyCharacter()
    {
        MapEventsModule.OnDestroyLevelScene -= DestroyCharacter;
        OnCharacterDestroyed?.Invoke();
        Controller.Object.Get<Character>()?.Destroy();
    }

    private void HandleDeath()
    {
        TakePart(false);
        if (_reviveModule is not null)
            return;
        MapEventsModule.OnDestroyLevelScene += DestroyCharacter;
        Run(IE_Sink());
    }

    private void HandleRevived() => TakePart(true);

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
            share = Math.Min((Clock.Time - start) / SinkingTime, 1);
            Controller.Object.Position = from - Vector3.UnitY * (Depth * share);
            if (share < 1)
                yield return null;
        }

        DestroyCharacter();
    }
}
