namespace Quendal.Content;

/// <summary>Doubles the columns of the grid on its node while that has a whole row of a wide page to itself.</summary>
internal sealed class ColumnsByWidth : Component
{
    private const float WholeRow = 1400;

    internal required GridLayout Grid { get; init; }

    internal required int Columns { get; init; }

    protected override void EachFrameLate() => Grid.Columns = ((Node)Object).Rect.Width > WholeRow ? 2 * Columns : Columns;
}
