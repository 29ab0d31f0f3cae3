namespace Quendal.Dungeon;

/// <summary>For whoever lays out a room: draws a grid on the floor, to the right of its object and ahead of it.</summary>
internal sealed class ShowGrid : Component
{
    internal Color _color = Color.White;

    /// <summary>Width and length in metres.</summary>
    internal (int X, int Y) _cellSize = (1, 1);

    /// <summary>Cells across and along.</summary>
    internal (int X, int Y) _gridSize;

    protected override void WhenStarted()
    {
        var across = Object.Right * _cellSize.X;
        var along = Object.Forward * _cellSize.Y;
        for (var x = 0; x <= _gridSize.X; x++)
            Draw(Object.Position + across * x, along * _gridSize.Y);
        for (var y = 0; y <= _gridSize.Y; y++)
            Draw(Object.Position + along * y, across * _gridSize.X);
    }

    private void Draw(Vector3 from, Vector3 way)
    {
        var line = new Polyline { Color = _color, Width = 0.04f };
        Object.Children.Add(new SceneObject { Name = "Line", Components = { line } });
        line.Set([from, from + way]);
    }
}
