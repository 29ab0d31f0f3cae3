namespace Quendal.Core;

/// <summary>Something that the back action can close.</summary>
internal interface IFocusable
{
    /// <summary>The back action asks the element to close itself; one that does nothing swallows it.</summary>
    void LostFocus();
}
