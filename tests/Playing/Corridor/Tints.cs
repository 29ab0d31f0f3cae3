namespace Playing;

/// <summary>What a body is coloured with at this moment.</summary>
public static class Tints
{
    public static Color SeenTint(this Model body)
    {
        body.Arrange();
        var tint = body.Item!.Tint;
        return new Color(tint.X, tint.Y, tint.Z, tint.W);
    }
}
