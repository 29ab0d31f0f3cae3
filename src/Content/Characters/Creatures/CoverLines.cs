using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Threads lead from a captain to those who keep shots from him, as long as they are enough. Whenever a shot has done him nothing they shine.
/// </summary>
internal sealed class CoverLines : BaseModule
{
    /// <summary>Seconds for which they shine, and how much is seen of them at any time.</summary>
    private const float Shown = 1.4f, Always = 0.65f;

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
        if (_crown is { IsCovered: true })
            foreach (var guard in _crown.Guards)
                Draw(shown++, guard, Math.Max(Always, (_until - Clock.Time) / Shown));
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
