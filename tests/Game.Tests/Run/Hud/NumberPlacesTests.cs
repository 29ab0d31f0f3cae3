/*
 * Checks where NumberPlaces puts a number that would like to stand 50 to the right of its owner,
 * given other figures and texts nearby.
 */
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>The owner stands at 0, 0.</summary>
public class NumberPlacesTests
{
    private readonly NumberPlaces _places = new(rise: 35);

    /// <summary>
    /// A figure at 100,0 turns the number by 135 degrees to -35.4, 35.4, still 50 away; a text in
    /// the way only moves it down.
    /// </summary>
    [Theory]
    [InlineData("", "", 50, 0)]
    [InlineData("0,0", "", 50, 0)] // the owner himself
    [InlineData("100,0", "", -35.4f, 35.4f)]
    [InlineData("-100,0", "", 50, 0)]
    [InlineData("60,0 -60,0 0,60 0,-60", "", 0, -17.5f)]
    [InlineData("", "50,30", 50, -14)]
    [InlineData("", "50,0", 50, -42)]
    public void A_number_keeps_from_other_figures_and_then_from_other_texts(string figures, string texts, float x, float y)
    {
        _places.Figures.AddRange(Points(figures));
        _places.Texts.AddRange(Points(texts).Select(text => NumberPlaces.Around(default, text, 1)));
        var found = _places.Find(default, new Vector2(50, 0), 1);
        // Rounding to one decimal lets 35.355 match the 35.4 in the table.
        Assert.Equal((x, y), (MathF.Round(found.X, 1), MathF.Round(found.Y, 1)));
    }

    private static IEnumerable<Vector2> Points(string list) => list.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select(point => point.Split(',').Select(float.Parse).ToArray()).Select(point => new Vector2(point[0], point[1]));
}
