namespace Quendal.Dungeon;

/// <summary>Calls its action when the room is cleared and the hero has all that lay about.</summary>
internal sealed class OnRoomCollected : Component
{
    public Action? Callback { get; set; }

    protected override void WhenCreated() => MapEventsModule.OnRoomCollected += Call;

    protected override void WhenDestroyed() => MapEventsModule.OnRoomCollected -= Call;

    private void Call() => Callback?.Invoke();
}
