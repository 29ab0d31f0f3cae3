using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Switches a character's tree off with its death and on again with its revival.</summary>
internal abstract class BaseBehaviourTreeModule : BaseModule
{

    public BehaviourTree? Current { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        var attributes = Controller.GetModule<AttributesModule>();
        var reviveModule = Controller.GetModule<ReviveModule>();
        Listen(SwitchOff, h => attributes?.OnDeath += h, h => attributes?.OnDeath -= h);
        Listen(SwitchOn, h => reviveModule?.OnRevived += h, h => reviveModule?.OnRevived -= h);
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
