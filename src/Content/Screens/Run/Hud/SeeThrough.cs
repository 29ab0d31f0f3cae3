using Quendal.Characters;

namespace Quendal.Content;

/// <summary>What it stands on fades while the hero is behind it, or a boss or the leader of a room.</summary>
internal sealed class SeeThrough : Component
{
    /// <summary>Seconds between two looks at who fights, and how fast it fades.</summary>
    private const float Look = 1, Speed = 6;

    private readonly List<Character> _fighters = [];
    private double _next;

    internal required FadeGroup _fade;

    /// <summary>How much is left.</summary>
    internal required float _veil;

    /// <summary>The node with it upon it.</summary>
    public static Node On(Node node, float veil)
    {
        var fade = new FadeGroup { TakesInput = false };
        return node.With(fade, new SeeThrough { _fade = fade, _veil = veil });
    }

    protected override void EachFrameLate()
    {
        if (Clock.TotalTime >= _next)
        {
            _next = Clock.TotalTime + Look;
            World.FindAll(_fighters);
            _fighters.RemoveAll(static one => one is not (PlayerCharacter or EnemyCharacter { Boss: true } or EnemyCharacter { LeadsTheRoom: true }));
        }

        var change = Speed * Clock.RealDelta;
        _fade.Opacity = Math.Clamp(HidesSomebody() ? _veil : 1, _fade.Opacity - change, _fade.Opacity + change);
    }

    private bool HidesSomebody()
    {
        var corners = ((Node)Object).Corners;
        var place = Rect.Between(corners.LowerLeft, corners.UpperRight);
        foreach (var one in _fighters)
            if (one.Exists() && Camera.Main is { } camera && Sight.Between(place, one.Object, camera) <= 0)
                return true;
        return false;
    }
}
