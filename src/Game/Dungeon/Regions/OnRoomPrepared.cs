namespace Quendal.Dungeon;

/// <summary>Calls its action when the room is ready to play.</summary>
internal sealed class OnRoomPrepared : Component
{
    public Action? Callback { get; set; }

    protected override void WhenCreated() => MapEventsModule.OnRoomPrepared += Call;

    protected override void WhenDestroyed() => MapEventsModule.OnRoomPrepared -= Call;

    private void Call() => Callback?.Invoke();
}
