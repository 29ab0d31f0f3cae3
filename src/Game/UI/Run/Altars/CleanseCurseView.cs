namespace Quendal.UI;

internal sealed class CleanseCurseView : CurseTextView
{
    public void UI_CleanseClick() => ((CleanseCurseController)_controller).CleanseCommand();
}
