using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Nobody can hit or see a character before its first round, nor between rounds.</summary>
internal sealed class CharacterControllerModule : BaseModule
{
    public override void RoundStarted()
    {
        base.RoundStarted();
        Switch(true);
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        Switch(false);
    }

    protected override void WhenCreated() => Switch(false);

    private void Switch(bool state)
    {
        Object.GetAbove<CharacterCapsule>()?.Enabled = state;
    }
}
