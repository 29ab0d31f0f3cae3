namespace Quendal.Content;

/// <summary>A picture that can lose its colours: what is not owned, or taken already.</summary>
internal sealed class PictureNode : Node
{
    private static readonly Color Pale = new(0.8f, 0.74f, 0.95f, 0.55f);

    public PictureNode(Sprite? sprite)
    {
        Name = "Picture";
        Image = new Image { Sprite = sprite, KeepsShape = true, TakesInput = false };
        Components.Add(Image);
    }

    public Image Image { get; }

    public bool IsGrey
    {
        get => Image.Material is not null;
        set => (Image.Material, Image.Color) = value ? (CanvasMaterial.Grey, Pale) : (null, Color.White);
    }
}
