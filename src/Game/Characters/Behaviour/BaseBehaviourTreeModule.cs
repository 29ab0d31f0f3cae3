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
        Listen(attributes, SwitchOff, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        Listen(reviveModule, SwitchOn, (it, h) => it.OnRevived += h, (it, h) => it.OnRevived -= h);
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
