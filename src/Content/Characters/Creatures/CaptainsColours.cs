namespace Quendal.Content;

/// <summary>The flags of his land on a captain's back. They move and fall with his body.</summary>
internal static class CaptainsColours
{
    /// <summary>Where they begin, as shares of his height and of his depth, and how large they are, whoever bears them.</summary>
    private const float Shoulders = 0.6f, Back = 0.7f, Size = 1.15f;

    public static Model PutOn(Model bearer)
    {
        var (bounds, mount, flags) = (bearer.Figure!.Bounds, bearer.Mount("colours"), new Model(CreatureModels.ColoursOf(PresentLand.Cloth)));
        flags.Contour = BodyPaint.Contour;
        mount.Children.Add(new SceneObject
        {
            Name = "Colours",
            LocalPosition = new Vector3(0, Shoulders * bounds.Max.Y, Back * bounds.Min.Z) - mount.LocalPosition,
            LocalScale = new Vector3(Size / bearer.Object.LocalScale.X),
            Components = { flags },
        });
        return flags;
    }
}
