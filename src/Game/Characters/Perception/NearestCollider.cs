namespace Quendal.Characters;

internal static class NearestCollider
{
    /// <summary>
    /// The nearest collider, the first of equally near ones, or null. Those that were destroyed or switched off are taken out of the list: nobody hears
    /// them leave, and one that is switched on again enters anew.
    /// </summary>
    /// <param name="limit">Squared metres.</param>
    /// <param name="sight">Null finds through walls. It is asked only about a collider that would be the choice.</param>
    /// <param name="isChoice">Null lets every collider be chosen.</param>
    /// <param name="share">How far away somebody seems, as a share of his distance; null for as far as he is. The limit counts real metres.</param>
    public static Collider? Find(
        List<Collider> colliders, Vector3 from, float limit = float.MaxValue, LineOfSight? sight = null, Predicate<Collider>? isChoice = null,
        Func<Collider, float>? share = null)
    {
        colliders.RemoveAll(static collider => !collider.Exists() || !collider.Enabled || !collider.Object.ActiveInScene);
        var (nearest, least) = (default(Collider), float.MaxValue);
        foreach (var collider in colliders)
        {
            var distance = Vector3.DistanceSquared(from, collider.Object.Position);
            if (distance >= limit)
                continue;
            distance *= share?.Invoke(collider) is { } felt ? felt * felt : 1;
            if (distance < least && isChoice?.Invoke(collider) != false && (sight is null || !sight.IsOutOfReach(collider.Object.Position)))
                (nearest, least) = (collider, distance);
        }

        return nearest;
    }
}
