namespace Quendal.Core;

/// <summary>For whoever builds screens: finds the labels below its object that are written with a pen they should not use.</summary>
internal sealed class FontChecker : Component
{
    /// <summary>Only the fonts' pens are compared, not size or outline.</summary>
    internal required List<Font> _validFonts;

    public void Check()
    {
        foreach (var label in Object.GetBelow<Label>(inactiveToo: true))
            if (!_validFonts.Exists(font => font.PenName == label.Font.PenName))
                Log.Error($"Invalid font detected: {label.Object.Path}");
    }
}
