namespace Quendal.Core;

/// <summary>Whether the game goes on while its window is not the one in use.</summary>
internal sealed class RunInBackground : Component
{
    internal bool _value;

    protected override void WhenCreated() => Host.RunInBackground = _value;
}
