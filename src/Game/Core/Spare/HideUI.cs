namespace Quendal.Core;

/// <summary>Ten clicks on an unseen button clear the screen for clean screenshots. Nothing brings it back but showing the screens again.</summary>
internal sealed class HideUI : Component
{
    private const int Clicks = 10;

    internal List<BaseView> _views = [];
    internal List<Image> _images = [];
    internal List<SceneObject> _objects = [];

    private int _count;

    public void Click()
    {
        if (++_count >= Clicks)
            Hide();
    }

    public void Hide()
    {
        _count = 0;
        _views.ForEach(view => view.Hide());
        _images.ForEach(image => (image.Color, image.LowerColor) = (image.Color.Fade(0), image.LowerColor?.Fade(0)));
        _objects.ForEach(target => target.Active = false);
    }
}
