namespace Quendal.Dungeon;

/// <summary>Calls its action when the room has no creature left.</summary>
internal sealed class OnRoomCleared : Component
{
    public Action? Callback { get; set; }

    protected override void WhenCreated() => MapEventsModule.OnRoomCleared += Call;

    protected override void WhenDestroyed() => MapEventsModule.OnRoomCleared -= Call;

    private void Call() => Callback?.Invoke();
}
