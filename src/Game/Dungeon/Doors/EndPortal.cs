using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>A way out of the room: shut until the room is cleared, and some doors longer than that.</summary>
internal sealed class EndPortal : Component
{
    private static readonly Listeners<Action<EndPortal>> ReachListeners = new();

    internal List<Model> _doorBloomRenderers = [];
    internal SoundController? _soundController;
    internal EndPortalBlocker? _blocker;
    internal EndPortalCorruption? _corruption;

    [Inject] internal MapDataModule? _map;

    private Collider? _endTrigger;
    private List<Collider> _doorColliders = [];
    private List<Obstacle> _doorNavmeshObstacles = [];

    static EndPortal() => Statics.OnReset(ReachListeners.Clear);

    /// <summary>The hero stands in an open door. Whether he may go is not the door's concern.</summary>
    public static event Action<EndPortal>? OnEndPortalReached
    {
        add => ReachListeners.Add(value);
        remove => ReachListeners.Remove(value);
    }

    public bool LeftDoor { get; init; } = true;

    /// <summary>Shines through once the door is open.</summary>
    public SceneObject? BloomLight { get; init; }

    /// <summary>The animator on the object that holds the door's leaves and barrier; started when the door opens.</summary>
    public Animator? DoorAnimator { get; init; }

    /// <summary>Where the display shows its sign while the door itself lies beyond the picture, in pixels.</summary>
    public Rect FarSign { get; set; }

    public bool IsAvailableForBlock => _blocker is not null;

    /// <summary>Whether the door can carry corruption at all.</summary>
    public bool IsAvailableForCurruption => _corruption is not null;

    /// <summary>Whoever walks in leaves the room.</summary>
    public bool IsOpen => _endTrigger is { Enabled: true };

    public bool IsBlocked => _blocker is { IsBlocked: true };

    /// <summary>It stays shut until the hero has opened what he came for.</summary>
    public bool WaitsForChest { get; private set; }

    public void SetBlocker(bool blocked) => _blocker?.SetActiveState(blocked);

    /// <summary>Marks the one door of a room that <see cref="SetCorruption"/> applies to.</summary>
    public void SetCorruptable(bool corruptable) => _corruption?.SetCurruptable(corruptable);

    public void SetCorruption(int corruption)
    {
        if (!IsBlocked)
            _corruption?.SetCorruption(corruption);
    }

    internal void Reach()
    {
        foreach (var listener in ReachListeners.Now)
            listener(this);
    }

    protected override void WhenActive()
    {
        _endTrigger = Object.Get<Collider>();
        _endTrigger?.Enabled = false;
        MapEventsModule.OnRoomCleared += Open;
    }

    protected override void WhenInactive() => MapEventsModule.OnRoomCleared -= Open;

    protected override void WhenStarted()
    {
        if (DoorAnimator is { } animator)
        {
            _doorColliders = [.. animator.Object.GetBelow<Collider>()];
            _doorNavmeshObstacles = [.. animator.Object.GetBelow<Obstacle>()];
        }

        BloomLight?.Active = false;
        foreach (var model in _doorBloomRenderers)
            model.Material = model.Material?.Copy() ?? new Material();
    }

    protected override void WhenEntered(Collider collider)
    {
        if (collider is not CharacterCapsule || collider.Object.Tag != Tags.Player)
            return;
        if (_corruption is { CanApplyCorruption: true } corruption && collider.Object.Get<PlayerCharacter>() is { } hero)
            corruption.ApplyCorruption(hero);
        Reach();
    }

    /// <summary>In a quiet room of a challenge the chest is what the hero has paid his entry for: nobody gets past it by mistake.</summary>
    private ChestModule? FindPrize() => _map is { IsChallengeDungeon: true, CurrentDungeon.Survivor: false, CurrentRoom.IsRest: true }
        ? World.All<ChestModule>().Find(chest => chest.LootModule is { IsTaken: false })
        : null;

    private void Open()
    {
        if (IsBlocked)
            return;
        var prize = FindPrize();
        WaitsForChest = prize is not null;
        if (prize is not null)
        {
            prize.Opened += Open;
            return;
        }

        BloomLight?.Active = true;
        if (_doorBloomRenderers.Count > 0)
            Run(AnimateDoorBloom());
        DoorAnimator?.Enabled = true;
        _soundController?.Play(0);
        foreach (var collider in _doorColliders)
            collider.Enabled = false;
        foreach (var obstacle in _doorNavmeshObstacles)
            obstacle.Enabled = false;
        _endTrigger?.Enabled = true;
    }

    private IEnumerator AnimateDoorBloom()
    {
        for (var position = 0.3f; position < 1;)
        {
            position += Clock.Delta;
            foreach (var model in _doorBloomRenderers)
                model.Material!["_AnimationPosition"] = Math.Clamp(position, 0, 1);
            yield return null;
        }
    }
}
