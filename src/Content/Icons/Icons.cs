namespace Quendal.Content;

/// <summary>Every picture that is drawn of paths. Pictures of figures are taken of the models.</summary>
internal static partial class Icons
{
    private static Sprite Draw(string name, string layers) => IconPaint.Sprite(name, layers);
}
