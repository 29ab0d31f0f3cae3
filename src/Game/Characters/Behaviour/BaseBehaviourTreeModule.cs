using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Switches a character's tree off with its death and on again with its revival.</summary>
internal abstract class BaseBehaviourTreeModule : BaseModule
{
    private AttributesModule? _attributes;
    private ReviveModule? _reviveModule;

    public BehaviourTree? Current { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        _attributes = Controller.GetModule<AttributesModule>();
        _reviveModule = Controller.GetModule<ReviveModule>();
        _attributes?.OnDeath += SwitchOff;
        _reviveModule?.OnRevived += SwitchOn;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _attributes?.OnDeath -= SwitchOff;
        _reviveModule?.OnRevived -= SwitchOn;
    }

    public override void Stop()
    {
        base.Stop();
        SwitchOff();
    }

    protected void SwitchOn() => Switch(true);

    private void SwitchOff() => Switch(false);

    private void Switch(bool state)
    {
        Current?.Enabled = state;
    }
}

/// <summary>The hero acts as soon as the round starts.</summary>
internal sealed class PlayerBehaviourTreeModule : BaseBehaviourTreeModule
{
    public override void RoundStarted()
    {
        base.RoundStarted();
        SwitchOn();
    }
}
