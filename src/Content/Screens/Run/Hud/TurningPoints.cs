namespace Quendal.Content;

/// <summary>Golden notches in a boss's bar: where his health is down to one, he does something new.</summary>
internal sealed class TurningPoints(BarNode bar) : Component
{
    private readonly List<Node> _notches = [];

    /// <param name="parts">Of the fight, alike in health.</param>
    public void Show(int parts)
    {
        const float Width = 9, Beyond = 8;
        _notches.ForEach(notch => notch.Destroy());
        _notches.Clear();
        for (var i = 1; i < parts; i++)
            _notches.Add(bar.Mark((float)i / parts, Kit.Layer(Shapes.Pill, "#ffe9a8"), Width, bar.Size.Y + Beyond));
    }
}
