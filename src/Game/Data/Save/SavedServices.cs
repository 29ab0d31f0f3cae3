using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Data;

/// <summary>
/// What each service hands to the save record. A scene need not have all of them: what a missing one would say stays as it was saved last.
/// Collections are mostly the service's own and are shared from then on, never emptied here.
/// </summary>
internal static class SavedServices
{
    public static void Gather(SaveBinaryData save, DIContainer services)
    {
        From<RandomizeService>(service => save.GuaranteedRandomCounters = service.GetGuaranteedRandomCounters());

        void From<T>(Action<T> take)
            where T : class
        {
            if (services.Get<T>() is { } service)
                take(service);
        }
    }
}
