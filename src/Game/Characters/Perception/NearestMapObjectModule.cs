/*
 * Keeps MapObject on the nearest listed collider whose thing can be used or struck at the moment.
 * Trigger entries and exits maintain the candidate list, and a search follows whenever something
 * enters or the current choice goes. A timed routine repeats the search, because walking about or
 * a thing becoming unusable raises no trigger event.
 */
using System.Collections;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Chooses the nearest thing in its trigger sphere, which is on the same object, that can be used or struck now.</summary>
internal class NearestMapObjectModule : BaseMapObjectModule
{
    internal List<string> _mapObjectTags = [];
    internal float _updateInterval = 0.2f;

    /// <summary>Watches as far as the character's blade reaches.</summary>
    internal bool _applyRangeFromMeleeAttackRange;

    /// <summary>
    /// Searching also prunes this list: NearestCollider.Find drops destroyed or disabled entries
    /// from it.
    /// </summary>
    private readonly List<Collider> _colliders = [];
    private readonly Predicate<Collider> _isOfUse;
    private Collider? _targeted;
    private UserModule? _hands;

    public NearestMapObjectModule() => _isOfUse = IsOfUse;

    public override void Initialize()
    {
        base.Initialize();
        _hands = Controller.GetModule<UserModule>();
        Listen(Forget, h => DestructibleMapObject.OnMapObjectDestroyed += h, h => DestructibleMapObject.OnMapObjectDestroyed -= h);
        Run(IE_Update());
    }

    public override void Play()
    {
        base.Play();
        if (_applyRangeFromMeleeAttackRange && Controller.GetModule<MeleeWeaponCombatModule>() is { } blade && Object.Get<SphereCollider>() is { } trigger)
            trigger.Radius = blade.GetAttackRange;
    }

    public void FindAndApplyNearest()
    {
        // No limit or sight is passed, so the trigger sphere alone bounds the distance and walls
        // do not matter.
        _targeted = NearestCollider.Find(_colliders, Controller.Object.Position, isChoice: _isOfUse);
        MapObject = _targeted?.Object.Get<MapObject>();
    }

    protected override void WhenEntered(Collider collider)
    {
        if (!_mapObjectTags.Contains(collider.Object.Tag))
            return;
        _colliders.Add(collider);
        FindAndApplyNearest();
    }

    protected override void WhenLeft(Collider collider)
    {
        // Losing a collider that was not chosen leaves the nearest one as it was, so no search is
        // needed.
        if (_colliders.Remove(collider) && collider == _targeted)
            FindAndApplyNearest();
    }

    private bool IsOfUse(Collider collider) => collider.Object.Get<MapObject>() switch
    {
        UsableMapObject thing => _hands is null || thing.CanBeUsed(_hands),
        DestructibleMapObject thing => thing.CanBeHit(null),
        _ => true,
    };

    private void Forget(DestructibleMapObject gone)
    {
        // Matching by object removes all colliders of the thing at once, before the search that
        // could otherwise choose it again.
        _colliders.RemoveAll(collider => collider.Object == gone.Object);
        if (MapObject == gone)
            FindAndApplyNearest();
    }

    private IEnumerator IE_Update()
    {
        // The interval is read once here, so changing it later has no effect on the running
        // routine.
        var wait = After.Seconds(_updateInterval);
        while (true)
        {
            yield return wait;
            FindAndApplyNearest();
        }
    }
}
