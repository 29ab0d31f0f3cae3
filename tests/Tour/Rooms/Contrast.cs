using System.Globalization;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using SkiaSharp;

namespace Tour;

/// <summary>
/// How well everybody stands out from his floor: on each ground, in both lights, the pixels of each body are compared with the floor around it, and those of
/// marks with the floor below them. Lightness counts fully, hue by half. What stands out least has the lowest number: sort the lines by it. CONTRAST=5 looks at
/// one dungeon only, CONTRAST="5 marks" at its marks only.
/// </summary>
internal sealed class Contrast : RoomStop
{
    /// <summary>Pixels around a body that are its floor.</summary>
    private const int Margin = 14;

    /// <summary>Metres from the hero, three bodies in each.</summary>
    private static readonly float[] Rows = [2.8f, -2.8f, 5.6f];

    private static readonly (int Dungeon, int[] Kinds)[] Homes =
    [
        (2, [101, 102, 103, 104, 105, 106, 108, 109, 112]), (3, [201, 202, 203, 204, 207]), (4, [205, 206, 208, 209, 210]),
        (5, [301, 302, 303, 304, 307, 310, 313]), (6, [305, 306, 308, 309, 314]),
    ];

    /// <summary>The share of a mark's pixels that the eye finds first: those that differ most from the floor.</summary>
    private const float EdgeShare = 0.1f;

    public override bool IsOnTheTour => false;

    public override void Visit(Guide guide)
    {
        var choice = (Environment.GetEnvironmentVariable("CONTRAST") ?? "0").Split(' ');
        var only = int.Parse(choice[0], CultureInfo.InvariantCulture);
        guide.Resize(1280, 720);
        foreach (var (dungeon, kinds) in Homes.Where(home => only == 0 || home.Dungeon == only))
            for (var ground = 0; ground < CampaignPlaces.All[dungeon - 2].Chunks.Grounds.Count; ground++)
                foreach (var other in (bool[])[false, true])
                {
                    Enter(guide, new Outing(dungeon, Hero: 1 + (ground + (other ? 1 : 0)) % 3) { Piece = $"Ground {ground}", ShowsOtherFace = other });
                    var place = $"dungeon {dungeon}, ground {ground}{(other ? ", other light" : "")}";
                    MeasureMarks(guide, place);
                    if (!choice.Contains("marks"))
                        Measure(guide, kinds, place);
                }
    }

    private static void Measure(Guide guide, int[] kinds, string place)
    {
        Stand(new Vector3(0, 0, 6));
        guide.Run(0.3f);
        Living.ForEach(static creature => creature.Object.Destroy());
        Character[] bodies = [Hero, .. kinds.Select(static kind => Outing.Summon(kind, Hero.Object.Position))];
        guide.Run(0.2f);
        for (var i = 1; i < bodies.Length; i++)
            bodies[i].Object.Position = Hero.Object.Position + new Vector3(i % 3 * 2.8f - 2.8f, 0, Rows[(i - 1) / 3]);
        Clock.Scale = 0;
        using var plain = Picture(guide, place);
        foreach (var model in bodies.SelectMany(static body => body.Object.GetBelow<Model>()))
            model.Coat = "#ff00ff";
        using var coated = Picture(guide, $"{place}, coated");
        Clock.Scale = 1;
        foreach (var body in bodies)
            if (Of(body, plain, coated) is var (contrast, lighter))
                Console.WriteLine($"{contrast,5:0.0}  {body.Object.GetBelow<Model>().First().Figure!.Name}, {place}: {lighter:+0;-0} lighter than the floor");
    }

    /// <summary>
    /// A circle beside the hero, a lane, the dashes of a shot that is aimed at him, and the floor that a beam will sweep, each as it looks while there is time.
    /// </summary>
    private static void MeasureMarks(Guide guide, string place)
    {
        Stand(new Vector3(0, 0, 6));
        guide.Run(0.3f);
        Living.ForEach(static creature => creature.Object.Destroy());
        guide.Run(0.2f);
        Clock.Scale = 0;
        var (hero, marks) = (Hero.Object.Position, Session.Get<TargetFactory>());
        using var plain = Picture(guide, $"{place}, no marks");
        BaseTarget? shown = null;
        marks.CreateAreaTargetAsync(hero + Vector3.UnitX, Quaternion.Identity, mark =>
        {
            (mark.Range, mark.Angle, mark.Remaining) = (1.5f, 360, 2);
            (shown = mark).Show();
        }, AimMarkers.Circle);
        Compare("circle");
        foreach (var (look, width) in ((int, float)[])[(AimMarkers.Line, 1.2f), (AimMarkers.Shot, AimLines.Width)])
        {
            marks.CreateProjectileTargetAsync(hero, Quaternion.Identity, mark =>
            {
                mark.SetLine([hero - 4 * Vector3.UnitX, hero + 2 * Vector3.UnitX], width);
                mark.Warning = 2;
                (shown = mark).Show();
            }, look);
            Compare(look == AimMarkers.Line ? "lane" : "shot");
        }

        marks.CreateProjectileTargetAsync(hero, Quaternion.Identity, mark =>
        {
            var (near, far) = (hero - 3 * Vector3.UnitX, hero - 3 * Vector3.UnitX + 3 * Vector3.UnitZ);
            mark.SetLine([near, near + 0.1f * Vector3.UnitZ], 0.6f);
            mark.Warning = 2;
            (shown = mark).Show();
            mark.Lead([(near, far), (near + 5 * Vector3.UnitX, far + 5 * Vector3.UnitX)], 1);
        }, AimMarkers.Line);
        Compare("sweep");
        Clock.Scale = 1;

        void Compare(string name)
        {
            guide.Run(0.1f);
            using var marked = Picture(guide, $"{place}, {name}");
            shown!.ReturnToPool!();
            guide.Run(0.1f);
            List<float> differences = [];
            for (var y = 0; y < plain.Height; y += 2)
                for (var x = 0; x < plain.Width; x += 2)
                    if (plain.GetPixel(x, y) != marked.GetPixel(x, y) &&
                        (Seen(plain.GetPixel(x, y)) - Seen(marked.GetPixel(x, y))).Length() is > 4 and var seen)
                        differences.Add(seen);
            var edge = differences.OrderDescending().Take((int)(EdgeShare * differences.Count)).DefaultIfEmpty();
            Console.WriteLine($"{edge.Average(),5:0.0}  {name}, {place}");
        }
    }

    private static SKBitmap Picture(Guide guide, string name)
    {
        var path = Choice.PathOf($"contrast/{name}");
        guide.Keep(path);
        return SKBitmap.Decode(path);
    }

    /// <summary>Its pixels are those that the coat changes. Null for whoever the picture does not show.</summary>
    private static (float Contrast, float Lighter)? Of(Character character, SKBitmap plain, SKBitmap coated)
    {
        var (feet, metre) = (Place(character.Object.Position), Place(character.Object.Position + Vector3.UnitX).X - Place(character.Object.Position).X);
        var (left, right) = ((int)(feet.X - 0.9f * metre), (int)(feet.X + 0.9f * metre));
        var (top, bottom) = ((int)(feet.Y - 1.7f * metre), (int)(feet.Y + 0.6f * metre));
        if (left < Margin || top < Margin || right + Margin >= plain.Width || bottom + Margin >= plain.Height)
            return null;
        List<Vector3> body = [], floor = [];
        for (var y = top; y < bottom; y++)
            for (var x = left; x < right; x++)
                if (IsBody(x, y))
                    body.Add(Seen(plain.GetPixel(x, y)));
                else if (!IsBody(x - 4, y) && !IsBody(x + 4, y) && !IsBody(x, y - 4) && !IsBody(x, y + 4)
                    && (IsBody(x - Margin, y) || IsBody(x + Margin, y) || IsBody(x, y - Margin) || IsBody(x, y + Margin)))
                    floor.Add(Seen(plain.GetPixel(x, y)));
        if (body.Count < 200 || floor.Count < 50)
            return null;
        var ground = floor.Aggregate(static (sum, one) => sum + one) / floor.Count;
        return (body.Average(one => (one - ground).Length()), body.Average(static one => one.X) - ground.X);

        bool IsBody(int x, int y) => Math.Abs(plain.GetPixel(x, y).Green - coated.GetPixel(x, y).Green) > 12
            || Math.Abs(plain.GetPixel(x, y).Red - coated.GetPixel(x, y).Red) > 12;
    }

    private static Vector2 Place(Vector3 place)
    {
        var seen = Camera.Main!.ToView(place);
        return new Vector2(seen.X * 1280, (1 - seen.Y) * 720);
    }

    /// <summary>Lightness from 0 to 100, and half of how red or green and how yellow or blue it is.</summary>
    private static Vector3 Seen(SKColor colour)
    {
        var (r, g, b) = (Linear(colour.Red), Linear(colour.Green), Linear(colour.Blue));
        var (x, y, z) = (
            MathF.Cbrt((0.4124f * r + 0.3576f * g + 0.1805f * b) / 0.9505f), MathF.Cbrt(0.2126f * r + 0.7152f * g + 0.0722f * b),
            MathF.Cbrt((0.0193f * r + 0.1192f * g + 0.9505f * b) / 1.089f));
        return new Vector3(116 * y - 16, 250 * (x - y), 100 * (y - z));

        static float Linear(byte value) => MathF.Pow(value / 255f, 2.2f);
    }
}
