using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// Whenever a blow has done a captain nothing, a shield shines before him for a moment, where it has ended, and threads lead from it to those who hold it. A
/// sign at his crown tells of them else. The same shield stands before him for as long as he expects a charged shot.
/// </summary>
internal sealed class CoverLines : BaseModule
{
    /// <summary>Seconds for which they shine.</summary>
    private const float Shown = 1.4f;

    /// <summary>Metres above the floor, and how large the shield is.</summary>
    private const float Height = 0.7f, Size = 1.5f;

    /// <summary>How clear it is while he only holds it up.</summary>
    private const float Braced = 0.85f;

    private static readonly Color Colour = "#ffd45a";

    private readonly List<Polyline> _lines = [];
    private WorldSprite? _shield;
    private CrownModule? _crown;
    private BraceModule? _brace;
    private float _until;

    public override void Initialize()
    {
        base.Initialize();
        (_crown, _brace) = (Controller.GetModule<CrownModule>(), Controller.GetModule<BraceModule>());
        Listen(_crown, Show, (it, h) => it.OnCovered += h, (it, h) => it.OnCovered -= h);
    }

    protected override void EachFrame()
    {
        var (shown, light) = (0, _crown is { IsCovered: true } ? Math.Max(0, (_until - Clock.Time) / Shown) : 0);
        if (_brace is { IsUp: true })
            MakeShield();
        _shield?.Color = Color.White.Fade(_brace is { IsUp: true } ? Braced : Math.Min(1, 2 * light));
        if (light > 0)
            foreach (var guard in _crown!.Guards)
                Draw(shown++, guard, light);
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

    private void Show()
    {
        _until = Clock.Time + Shown;
        MakeShield();
    }

    private void MakeShield()
    {
        if (_shield is not null)
            return;
        _shield = new WorldSprite { Sprite = Icons.Shield, Height = Size, Nearer = 0.5f };
        Controller.Object.Children.Add(new SceneObject { Name = "Shield", LocalPosition = new Vector3(0, Height, Height), Components = { _shield } });
    }

    private Polyline Line()
    {
        var line = new Polyline { Flat = false, Width = 0.2f };
        Controller.Object.Children.Add(new SceneObject { Name = "Cover", Components = { line } });
        return line;
    }
}
