namespace Quendal.Content;

/// <summary>What stands in every kind of land alike, and never moves: lamp posts, landmarks, the plates and feet of traps.</summary>
internal abstract partial class Land
{
    /// <summary>Above paving and rails, below the marks on the floor.</summary>
    private const float PlateLevel = 0.0335f;

    /// <summary>Under rails on which something runs. They are no warning, and under red ones nobody would see a red mark.</summary>
    private const string Sleeper = "#6a6058";

    private const string Plank = "#7c604c";

    protected const string Twine = "#c9ae7c";

    /// <summary>What hangs there may be bright: it is never ground.</summary>
    protected static readonly string[] Dyes = ["#d08a3c", "#2c9c94", "#b8487c", "#d8c08c", "#5c6cc0"];

    private void Fixtures()
    {
        foreach (var at in Plan.Find(Signs.Lamp))
        {
            Room.Put(PropModels.LampPost, at.X, at.Y, 180, 1.15f, 0.25f);
            Lamp(Up(at + Vector2.UnitX * 0.48f, 1.55f), Theme.Flame, 8, 2.6f);
        }
        foreach (var at in Plan.Find(Signs.Fire))
            Room.Put(_fireStand, at.X, at.Y, 180, 1, 0.25f);
        foreach (var at in Plan.Find(Signs.Spikes).Concat(Plan.Find(Signs.Spring)))
            SpikePlate(at, 0.7f);
        foreach (var at in Plan.Find(Signs.GridTile).Concat(Plan.Find(Signs.SpikeRow).SelectMany(at => Plan.Lane(at).Prepend(at))))
            SpikePlate(at, Plan.Cell / 2);
        foreach (var at in Plan.Find(Signs.Thorns))
            Room.Put(PropModels.Brambles, at.X, at.Y);
        foreach (var at in Plan.Find(Signs.LooseRoof))
            LooseRoof(at);
        foreach (var at in Plan.Find(Signs.SteamVent))
            Room.Put(PropModels.SteamVent, at.X, at.Y, scale: 1.3f, y: -0.04f);
        foreach (var at in Plan.Find(Signs.Blade))
            Room.Put(PropModels.BladeFoot, at.X, at.Y, foot: 0.25f);
        foreach (var at in Plan.Find(Signs.Cart).Concat(Plan.Find(Signs.Mill)))
            Rails(at, Plan.Lane(at).Last());
        FirePits();
        foreach (var at in Plan.Find(Signs.GreatLamp))
            Room.Block(at.X, at.Y, 0.7f, 0.7f);
        foreach (var landmark in Plan.Landmarks)
            Raise(landmark);
        if (Plan.Gate is { } gate)
            Gateway(gate, MathF.Sign(gate.X));
    }

    /// <summary>What the stones have left on the floor where they fall. It is smaller beside a pit, or it would lie over the kerb.</summary>
    protected virtual void LooseRoof(Vector2 at) =>
        Room.Put(PropModels.ChalkRing, at.X, at.Y, scale: Math.Min(1, (ToPit[at] - KerbOnFloor) / PropModels.ChalkRadius));

    /// <summary>A rope with pennants, in its middle so many metres lower than at its ends.</summary>
    protected void Bunting(Vector3 from, Vector3 to, float sag, int pennants)
    {
        const float Half = 0.17f, Long = 0.42f, Thick = 0.035f, Glow = 0.3f;
        var (middle, along) = (At(0.5f), Vector3.Normalize(to - from) * Half);
        Mesh.Paint(Tone(Twine)).At().Tube(3, (from.X, from.Y, from.Z, Thick), (middle.X, middle.Y, middle.Z, Thick), (to.X, to.Y, to.Z, Thick));
        for (var i = 0; i < pennants; i++)
        {
            var top = At((i + 0.5f) / pennants);
            var tip = top - Vector3.UnitY * Long;
            Mesh.Paint(Tone(Dyes[(int)Between(0, Dyes.Length - 0.01f)]), 0, Glow).At()
                .Face(top - along, tip, top + along).Face(top + along, tip, top - along);
        }

        Vector3 At(float share) => Vector3.Lerp(from, to, share) - Vector3.UnitY * (4 * sag * share * (1 - share));
    }

    /// <summary>What the gate at a side stands in: a piece of the wall that the doors have elsewhere.</summary>
    protected virtual void Gateway(Vector2 at, int side)
    {
        const float Half = 2.2f, HalfDoor = 1.35f;
        var along = new Vector2(0, -side * Half);
        Room.Wall(at - along, at + along, 2.5f, 1, (Half - HalfDoor, Half + HalfDoor));
        foreach (var end in (int[])[-1, 1])
        {
            Room.Pillar(at.X + side * 0.2f, at.Y + end * (Half + 0.2f), 2.7f, 0.9f);
            Lamp(Up(at + new Vector2(-side * 0.3f, end * (Half + 0.2f)), 2.2f), Theme.Flame, 6, 2.6f);
        }
    }

    /// <summary>Nothing is scattered on a trap's plate or around a landmark.</summary>
    protected bool IsTaken(Vector2 at) =>
        Plan.SignAt(at) is Signs.Spikes or Signs.Spring or Signs.GridTile or Signs.Thorns or Signs.LooseRoof or Signs.SteamVent
            or Signs.HangingLamp or Signs.Tar or Signs.Nettles or Signs.Coals or Signs.Goal
        || (Plan.Gate is { } gate && Vector2.Abs(gate - at) is { X: < 1.2f, Y: < 2.6f })
        || Array.Exists(Plan.Landmarks, landmark => Vector2.Distance(landmark.At - Vector2.UnitY * 0.8f, at) < landmark.Clearing);

    private void Raise(Landmark landmark)
    {
        if (landmark.MakeAlive is null)
            Mesh.Add(landmark.Figure(), Matrix4x4.CreateScale(landmark.Size)
                * Matrix4x4.CreateRotationY(float.DegreesToRadians(landmark.Yaw)) * Matrix4x4.CreateTranslation(Up(landmark.At, -landmark.Depth)));
        if (landmark.NeedsBoards && ToPit[landmark.At] < 0)
            Landing(landmark.At);
        Glow(Up(landmark.At + Towards(landmark.Yaw) * 1.6f, 2.2f), 6, landmark.Light, 1.6f);
        Room.Block(landmark.At.X, landmark.At.Y, 1.2f, 1.2f);
        if (landmark.About is { } about)
            Room.Add(() => new SceneObject
            {
                Name = landmark.Figure().Name,
                Position = Up(landmark.At, -landmark.Depth),
                LocalScale = new Vector3(landmark.Size),
                Children = { about() }
            });
    }

    /// <summary>Boards on piles.</summary>
    private void Landing(Vector2 at)
    {
        const float Width = 4.8f, Depth = 3.6f, Board = 0.45f;
        for (var z = (Board - Depth) / 2; z < Depth / 2; z += Board)
            Mesh.Paint(Tone(Plank) * Between(0.8f, 1.05f)).At(at.X + Between(-0.08f, 0.08f), -0.08f, at.Y + z, 0, Between(-1, 1))
                .Box(Width, 0.14f, Board - 0.04f, 0.02f);
        foreach (var (x, z) in Corners)
            Mesh.Paint(Tone(Plank) * 0.7f).At(at.X + x * (Width / 2 - 0.2f), -4, at.Y + z * (Depth / 2 - 0.1f)).Lathe(6, (0.17f, 0), (0.15f, 4.3f), (0, 4.36f));
    }

    /// <summary>Burnt floor and a kerb of black stones, which goes round all coals that lie side by side.</summary>
    private void FirePits()
    {
        const int Stones = 17, Soot = 40;
        const float Radius = 1.24f;
        Vector2[] pits = [.. Plan.Find(Signs.Coals)];
        foreach (var pit in pits)
        {
            for (var i = 0; i < Soot; i++)
            {
                // the farther out, the smaller and the paler
                var far = Between(0, 1);
                Spot(pit + Towards(i * 137) * (1.2f + 0.75f * far), 0.016f + 0.0002f * i, 0.34f - 0.24f * far, Tone("#2a2026") * (0.9f + 0.5f * far));
            }
            for (var i = 0; i < Stones; i++)
            {
                var at = pit + Towards(i * 360f / Stones) * Radius;
                if (pits.All(other => other == pit || Vector2.Distance(other, at) > Radius - 0.1f))
                    Mesh.Paint(Tone("#4a424c") * Between(0.75f, 1.1f)).At(at.X, -0.02f, at.Y, Between(-3, 3), i * 360f / Stones + Between(-7, 7))
                        .Box(0.42f, Between(0.1f, 0.15f), 0.24f, 0.03f, 0.9f, 0.8f, false);
            }
        }
    }

    /// <summary>The straight rails of a runaway cart or an ore mill.</summary>
    private void Rails(Vector2 from, Vector2 to)
    {
        var (middle, length) = ((from + to) / 2, Vector2.Distance(from, to) + Plan.Cell);
        for (var x = 0.3f - length / 2; x < length / 2; x += 0.6f)
            Mesh.Paint(Tone(Sleeper) * Between(0.85f, 1.05f)).At(middle.X + x, 0, middle.Y).Box(0.24f, 0.058f, 1.5f, 0, bottom: false);
        foreach (var side in (float[])[-0.45f, 0.45f])
            Mesh.Paint(Tone("#9aa0b4"), 0.5f).At(middle.X, 0, middle.Y + side).Box(length, 0.067f, 0.09f, 0, bottom: false);
    }

    /// <summary>Iron with a worn rim, and nine holes.</summary>
    private void SpikePlate(Vector2 at, float half)
    {
        Level(Tone("#24202c"), at, half, PlateLevel);
        Level(Tone("#6a625c"), at, half - 0.06f, PlateLevel + 0.0004f);
        Level(Tone("#3e4046"), at, half - 0.11f, PlateLevel + 0.0008f);
        for (var hole = 0; hole < 9; hole++)
            Spot(at + new Vector2(hole % 3 - 1, hole / 3 - 1) * PropModels.SpikesApart, PlateLevel + 0.0012f, 0.11f, Tone("#14101c"));
    }
}
