using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A shot has done a captain nothing: for a moment lines lead from him to those who keep it from him, as long as they are enough.</summary>
internal sealed class CoverLines : BaseModule
{
    /// <summary>Seconds. Whoever goes on shooting at him sees them all the time.</summary>
    private const float Shown = 1.4f;

    /// <summary>Metres above the floor.</summary>
    private const float Height = 0.7f;

    private static readonly Color Colour = "#bfe8ff";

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
        if (_until == 0)
            return;
        var left = _crown is { IsCovered: true } ? (_until - Clock.Time) / Shown : 0;
        _until = left > 0 ? _until : 0;
        var shown = 0;
        if (left > 0)
            foreach (var guard in _crown!.Guards)
                Draw(shown++, guard, left);
        for (; shown < _lines.Count; shown++)
            _lines[shown].On = false;
    }

    private void Draw(int number, EnemyCharacter guard, float left)
    {
        if (number == _lines.Count)
            _lines.Add(Line());
        var line = _lines[number];
        line.On = true;
        line.Set([Controller.Object.Position with { Y = Height }, guard.Object.Position with { Y = Height }]);
        (line.Color, line.EndColor) = (Colour.Fade(0.5f * left), Colour.Fade(left));
    }

    private void Show() => _until = Clock.Time + Shown;

    private Polyline Line()
    {
        var line = new Polyline { Flat = false, Width = 0.16f };
        Controller.Object.Children.Add(new SceneObject { Name = "Cover", Components = { line } });
        return line;
    }
}
