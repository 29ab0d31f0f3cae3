/*
 * Uses the shared map object in a single update; success means only that Use was called, after the
 * type check and CanUse passed.
 */
using Quendal.Dungeon;

namespace Quendal.Characters.Tasks;

internal sealed class UseMapObject : BehaviourTask
{
    internal required SharedVariable<UserModule> userModule;
    internal required SharedVariable<MapObject> mapObject;

    protected override BehaviourStatus Update()
    {
        if (userModule.Value is not { } user || mapObject.Value is not IUsable usable || !user.CanUse(usable))
            return BehaviourStatus.Failure;
        user.Use(usable);
        return BehaviourStatus.Success;
    }
}
