using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Whenever a blow has done a captain nothing, threads shine for a moment from him to those who keep blows from him. A sign at his crown tells of them else.
/// </summary>
internal sealed class CoverLines : BaseModule
{
    /// <summary>Seconds for which they shine.</summary>
    private const float Shown = 1.4f;

    /// <summary>Metres above the floor.</summary>
    private const float Height = 0.7f;

    private static readonly Color Colour = "#ffd45a";

    private readonly List<Polyline> _lines = [];
    private CrownModule? _crown;
    private float _until;

    public override void Initialize()
    {
        base.Initialize();
        _crown = Controller.GetModule<CrownModule>();
        Listen(_crown, Show, (it, h) => it.OnCovered += h, (it, h) => it.OnCovered -= h);
    }

    protected override void EachFrame()
    {
        var shown = 0;
        if (Clock.Time < _until && _crown is { IsCovered: true })
            foreach (var guard in _crown.Guards)
                Draw(shown++, guard, (_until - Clock.Time) / Shown);
        for (; shown < _lines.Count; shown++)
            _lines[shown].On = false;
    }

    private void Draw(int number, EnemyCharacter guard, float light)
    {
        if (number == _lines.Count)
            _lines.Add(Line());
        var line = _lines[number];
        line.On = true;
        line.Set([Controller.Object.Position with { Y = Height }, guard.Object.Position with { Y = Height }]);
        (line.Color, line.EndColor) = (Colour.Fade(0.5f * light), Colour.Fade(light));
    }

    private void Show() => _until = Clock.Time + Shown;

    private Polyline Line()
    {
        var line = new Polyline { Flat = false, Width = 0.2f };
        Controller.Object.Children.Add(new SceneObject { Name = "Cover", Components = { line } });
        return line;
    }
}
