namespace Quendal.Core;

/// <summary>The back action for buttons.</summary>
internal sealed class CloseAction : Component
{
    public void Close() => FocusManager.Close();
}
