using Quendal.Abilities;
using Quendal.Data;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>A sphere of the great clock that circles its sun. The floor ahead of it is red as before a great blow: there it will be in a moment.</summary>
internal sealed class Planet : Component
{
    /// <summary>Seconds that it takes from the sun to its orbit, where it begins to strike, and that its sign runs ahead.</summary>
    private const float Coming = 1.6f, Ahead = 0.85f;

    /// <summary>Metres that the sign of a slow one is long, or the hero would hide it.</summary>
    private const float Shortest = 3.2f;

    private const float Width = 1.5f, Height = 0.8f;

    /// <summary>Where it will be, which is not drawn, and the sign that is.</summary>
    private readonly Polyline _way = new() { Width = Width, On = false }, _sign = new() { Width = 0.2f, Color = Danger };

    private readonly Polyline _orbit = new() { Width = 0.11f, Add = 0.8f };
    private readonly SphereCollider _trigger = new() { IsTrigger = true, Enabled = false, Radius = Width / 2 - 0.1f };
    private readonly SceneObject _body, _lamp, _warning;
    private float _since;

    /// <param name="sparesCreatures">As what a boss calls.</param>
    public Planet(Color light, bool sparesCreatures = true)
    {
        _warning = RedMark(_way);
        _warning.Components.Add(_sign);
        _orbit.Color = light.Fade(0.4f);
        _lamp = new SceneObject
        {
            Active = false,
            Components = { new Model(PropModels.ClockSphere), new Spin { Speed = new Vector3(20, 90, 0) }, new Halo { Color = light.Fade(0.5f), Size = 2.6f } },
        };

        // its edge stays active, or the trap would not know it
        _body = new SceneObject { Name = "Body", Children = { sparesCreatures ? Edge(_trigger, Tags.Player) : Edge(_trigger), _lamp } };
    }

    public SceneObject[] Parts => [_body, _warning, new SceneObject { Name = "Orbit", Components = { _orbit } }];

    /// <summary>Metres to the sun, and the degrees at which it leaves it.</summary>
    public required float Orbit { get; init; }

    public required float From { get; init; }

    /// <summary>Metres a second; negative for the other way round.</summary>
    public required float Speed { get; init; }

    public bool IsUp => _lamp.Active;

    public void Rise()
    {
        const int Corners = 48;
        _lamp.Active = true;
        _orbit.Set([.. Enumerable.Range(0, Corners + 1).Select(i => Object.Position + Place(i * MathF.Tau / Corners, Orbit))]);
    }

    protected override void EachFrame()
    {
        if (!IsUp)
            return;
        _since += Clock.Delta;
        var (share, angle) = (Curve.Out.At(Math.Min(_since / Coming, 1)), float.DegreesToRadians(From) + Speed / Orbit * _since);
        _body.LocalPosition = Place(angle, share * Orbit) + Vector3.UnitY * Height;
        _lamp.LocalScale = new Vector3(share);
        if (_since < Coming / 2)
            return;
        _trigger.Enabled = _since >= Coming;
        _warning.Active = true;
        ShowAhead(angle, MathF.CopySign(Math.Max(Math.Abs(Speed) * Ahead, Shortest), Speed) / Orbit);
    }

    private void ShowAhead(float angle, float turn)
    {
        Span<Vector3> way = stackalloc Vector3[9];
        _sign.Next.Clear();
        for (var i = 0; i < way.Length; i++)
        {
            var there = angle + turn * i / (way.Length - 1);
            way[i] = Object.Position + Place(there, Orbit);
            _sign.Next.Add((Object.Position + Place(there, Orbit - Width / 2), Object.Position + Place(there, Orbit + Width / 2)));
        }

        _way.Set(way);
        _sign.Set([_sign.Next[0].From, _sign.Next[0].To]);
        _sign.Strength = HerosWay.Fade(_sign.Strength, HerosWay.Crosses(_way));
    }

    private static Vector3 Place(float angle, float far) => new(MathF.Sin(angle) * far, 0, MathF.Cos(angle) * far);
}
