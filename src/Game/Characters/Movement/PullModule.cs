using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
internal sealed class PullModule : BaseModule, IPullable
{
    /// <summary>Bosses stand firm.</summary>
    public bool CanBePulled(IPuller? puller) => false;

    public void Pull(IPuller? puller, float duration, IDamageSource? damageSource) { }

    public void Pull(IPuller? puller, Vector3 direction, float distance, float duration) { }

    public bool PullToDistance(IPuller? puller, Vector3 center, float toDistance, float duration) => false;
}
