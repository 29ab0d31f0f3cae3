/*
 * Sets out a row per body and a column per moment, and takes one picture of them all in
 * mid-movement. Clips are started at different times, so that they reach their moments together at
 * the end of one second. Stand fills the list of models while its result is enumerated, and Visit
 * tells a model's moment from its place in that list.
 */
using Quendal.Content;

namespace Tour;

/// <summary>Each kind of body in the middle of each of its movements.</summary>
internal sealed class Poses : Stop
{
    /// <summary>
    /// At is the seconds into the clip to be shown. It must not exceed 1, since Visit has one
    /// second and would never start a clip that needs longer.
    /// </summary>
    private static readonly (string Clip, float At)[] Moments =
    [
        ("idle", 0.6f), ("run", 0.5f), ("run", 0.74f), ("windup", 0.4f), ("attack", 0.05f), ("attack", 0.17f), ("shoot", 0.1f), ("cast", 0.22f), ("hit", 0.06f),
        ("death", 0.3f), ("death", 0.7f),
    ];

    private static readonly (Func<Figure> Figure, Func<Figure>? Right, Func<Figure>? Left)[] Bodies =
    [
        (() => HeroModels.Lamplighter, () => WeaponModels.LampStaff, null),
        (() => HeroModels.Bellringer, () => WeaponModels.BellMace, null),
        (() => CreatureModels.Rootboar, null, null),
        (() => CreatureModels.Thornling, null, null),
        (() => CreatureModels.Lampmoth, null, null),
        (() => CreatureModels.SporeJar, null, null),
        (() => CreatureModels.Draught, null, null),
        (() => CreatureModels.Slime, null, null),
    ];

    public override void Visit(Guide guide)
    {
        List<Model> models = [];
        guide.Open(() => Stand(models));
        const float Frame = 1 / 30f;
        for (var time = 0f; time < 1; time += Frame)
        {
            for (var i = 0; i < models.Count; i++)
            {
                // Relies on Stand adding all moments of a body before the next body: model 13 is
                // the second body's third moment, run at 0.74.
                var (clip, at) = Moments[i % Moments.Length];
                // True in the step that holds the starting time, 1 - at: death at 0.7 starts near
                // 0.3, attack at 0.05 near 0.95. Starts fall on whole steps, so a clip can be
                // about a frame further than asked.
                if (time <= 1 - at && time + Frame > 1 - at)
                    models[i].Rig!.Play(clip);
            }
            guide.Run(Frame);
        }
        guide.Picture("", 1280, 720);
    }

    private static IEnumerable<SceneObject> Stand(List<Model> models)
    {
        Lighting.Current = new Lighting { FogStart = 200, DarkBelow = -9, Vignette = 0.25f, ShadowReach = 18, RimColour = new Vector3(0.42f, 0.5f, 0.85f) };
        var turn = Turn.ByPitch(28);
        yield return new SceneObject
        {
            Position = Vector3.Transform(new Vector3(0, 0, -60), turn) + new Vector3(0, 0.7f, 0),
            Rotation = turn,
            Components = { new Camera { OrthographicSize = 7.4f, Background = "#4a3a66", Far = 150 } },
        };
        yield return new SceneObject
        {
            Position = new Vector3(0, -0.1f, 0),
            Components = { new StillMesh(new MeshBuilder { Grain = 0 }.Paint("#8a7a9c").Box(40, 0.2f, 60).ToMesh()) },
        };
        for (var i = 0; i < Bodies.Length; i++)
        {
            for (var k = 0; k < Moments.Length; k++)
            {
                var (figure, right, left) = Bodies[i];
                // Centred on the origin: x goes from -11.5 to 11.5, and z from 13.3 for the first
                // body to -13.3. The camera sees 7.4 x 16 / 9 = 13.2 to either side, which leaves
                // little room for more moments.
                var at = new Vector3((k - (Moments.Length - 1) / 2f) * 2.3f, 0, ((Bodies.Length - 1) / 2f - i) * 3.8f);
                var actor = Actor.Of(figure(), at.X, at.Z, 180 - 50, 1, right?.Invoke(), left?.Invoke());
                models.Add(actor.Get<Model>()!);
                yield return actor;
            }
        }
    }
}
