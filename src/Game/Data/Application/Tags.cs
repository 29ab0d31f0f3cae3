namespace Quendal.Data;

/// <summary>The places in a hero's body that hold weapons.</summary>
internal static class Tags
{
    public const string HandRight = "HandRight", HandLeft = "HandLeft";
}
