using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Lets lightning jump from whom it struck to others close by.</summary>
internal sealed class LightningModule : BaseModule
{
    public void HandleLightningHit(IHitable target, Hit hit) { }
}
