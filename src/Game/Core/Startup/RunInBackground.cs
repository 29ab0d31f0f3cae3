namespace Quendal.Core;

/// <summary>Whether the game goes on while its window has no focus.</summary>
internal sealed class RunInBackground : Component
{
    internal bool _value;

    protected override void WhenCreated() => Host.RunInBackground = _value;
}
