namespace Quendal.Dungeon;

/// <summary>Does what is bound to it when the room is ready to play.</summary>
internal sealed class OnRoomPrepared : Component
{
    public Action? Callback { get; set; }

    protected override void WhenCreated() => MapEventsModule.OnRoomPrepared += Call;

    protected override void WhenDestroyed() => MapEventsModule.OnRoomPrepared -= Call;

    private void Call() => Callback?.Invoke();
}
