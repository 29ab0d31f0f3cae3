/*
 * Pictures groups of models, each group in a scene of its own. Show works out a grid from the
 * number of figures, opens the scene that Shelves yields, lets it run briefly and takes the
 * picture. Shelves is lazy: its lighting is set only once the guide walks through the objects.
 */
using Quendal.Content;

namespace Tour;

/// <summary>All models on their shelves.</summary>
internal sealed class Gallery : Stop
{
    private const float Wide = 2.3f, Deep = 5.6f;

    public override void Visit(Guide guide)
    {
        Show(guide, "heroes", HeroModels.Ranger, HeroModels.Knight, HeroModels.Mage);
        Show(guide, "creatures", CreatureModels.Skeleton, CreatureModels.Slime, CreatureModels.Bat, CreatureModels.Brute, CreatureModels.Goblin,
            CreatureModels.Spider, CreatureModels.Mushroom, CreatureModels.Wraith, CreatureModels.Golem, CreatureModels.Imp);
        Show(guide, "things", WeaponModels.Sword, WeaponModels.Axe, WeaponModels.Mace, WeaponModels.Dagger, WeaponModels.Staff, WeaponModels.Shield,
            WeaponModels.Bow(), PickupModels.Coin, PickupModels.Gem, PickupModels.SkullPick, PickupModels.Potion, PropModels.Crate, PropModels.Barrel,
            PropModels.Torch, PropModels.Brazier, PropModels.Vein, PropModels.Chest, PropModels.Door, PropModels.Altar, PropModels.Spikes);
    }

    private static void Show(Guide guide, string name, params Figure[] figures)
    {
        // Up to four figures stand in one row. Ten give the root of 18, rounded up to 5 columns,
        // and the rounded-up division below makes 2 rows.
        var columns = figures.Length <= 4 ? figures.Length : (int)MathF.Ceiling(MathF.Sqrt(figures.Length * 1.8f));
        var rows = (figures.Length + columns - 1) / columns;
        guide.Open(() => Shelves(figures, columns, rows));
        guide.Run(0.4f);
        guide.Picture(name, 1280, 720);
    }

    private static IEnumerable<SceneObject> Shelves(Figure[] figures, int columns, int rows)
    {
        Lighting.Current = new Lighting { FogStart = 200, DarkBelow = -9, Vignette = 0.2f, ShadowReach = 16, RimColour = new Vector3(0.42f, 0.5f, 0.85f) };
        // The larger need decides the view: 2 rows of 5 take 3.68 for their width, 4 rows of 6
        // take 4.48 for their depth.
        var half = MathF.Max(rows * Deep * 0.2f, columns * Wide * 0.32f);
        var turn = Quaternion.CreateFromYawPitchRoll(0, float.DegreesToRadians(22), 0);
        // Moved back 40 along its own line of sight, the camera looks down at a point 0.7 above
        // the middle of the grid.
        yield return new SceneObject
        {
            Position = Vector3.Transform(new Vector3(0, 0, -40), turn) + new Vector3(0, 0.7f, 0),
            Rotation = turn,
            Components = { new Camera { OrthographicSize = half, Background = "#4a3a66" } },
        };
        for (var i = 0; i < figures.Length; i++)
        {
            // Rows fill from the back to the front around the origin: the eighth of ten stands at
            // x 0, z -2.8. A last row that is not full stays to the left.
            yield return new SceneObject
            {
                Name = figures[i].Name,
                Position = new Vector3((i % columns - (columns - 1) / 2f) * Wide, 0, ((rows - 1) / 2f - i / columns) * Deep),
                Rotation = Turn.ByYaw(180 - 25),
                Components = { new Model(figures[i]) },
            };
        }
    }
}
