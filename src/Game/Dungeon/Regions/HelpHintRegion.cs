using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Shows the scene's help hint the first time the hero comes here.</summary>
internal sealed class HelpHintRegion : Component
{
    private bool _entered;

    protected override void WhenEntered(Collider collider)
    {
        if (_entered || collider.Object.Tag != Tags.Player)
            return;
        _entered = true;
        World.All<EffectPlayer>().Find(player => player.Object.Name == "Help")?.Play();
    }
}
