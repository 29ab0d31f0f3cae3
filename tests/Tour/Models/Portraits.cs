/*
 * Brings models into the interface in two ways: as sprites made from portraits, and through a
 * texture that a camera draws into. Show lays both on one canvas, the living figure on the left
 * and the portraits on the right. The figure is tied to its camera by a layer, and the camera to
 * the image by the texture. Visit runs 0.7 s before it takes its single picture.
 */
using Quendal.Content;

namespace Tour;

/// <summary>Pictures that are taken of the models, and a living figure inside a panel.</summary>
internal sealed class Portraits : Stop
{
    /// <summary>
    /// The figure and the mask of its camera must share this layer, or the panel lacks the figure.
    /// </summary>
    private const int PanelLayer = 20;

    public override void Visit(Guide guide)
    {
        guide.Open(Show);
        guide.Run(0.7f);
        guide.Picture("", 1280, 720);
    }

    private static IEnumerable<SceneObject> Show()
    {
        // As large as the node that shows it, so that the figure isn't stretched; change both
        // together.
        var live = new Texture(760, 1000);
        var stage = Actor.Of(HeroModels.Delver, 0, 0, 160, 1, WeaponModels.Pick);
        stage.SetLayerBelow(PanelLayer);
        yield return stage;
        yield return new SceneObject
        {
            Position = new Vector3(0, 1.5f, -6.4f),
            Rotation = Turn.ByPitch(6),
            Components =
            {
                new Camera
                {
                    Target = live, Background = null, FieldOfView = 20, Mask = Layers.Of(PanelLayer),
                    Lighting = new Lighting { FogStart = 90, DarkBelow = -9, Vignette = 0, ShadowReach = 2 },
                },
            },
        };

        // Those without Centre and Size leave the framing to Portrait. The twelve make three rows
        // of four: 4 x 230 + 3 x 20 = 980 wide and 730 high, within the node's 1000 by 800.
        Portrait[] portraits =
        [
            new(HeroModels.Lamplighter) { Centre = new Vector3(0, 1.22f, 0), Size = 0.86f, Yaw = 20 },
            new(HeroModels.Delver) { Centre = new Vector3(0, 1.12f, 0), Size = 0.9f, Yaw = 20 },
            new(HeroModels.Bellringer) { Centre = new Vector3(0, 1.25f, 0), Size = 1, Yaw = 20 },
            new(HeroModels.Ranger) { Holds = [("handL", WeaponModels.ThornBow)] },
            new(CreatureModels.MotherDrill), new(CreatureModels.LastLamp), new(CreatureModels.Rootboar), new(PropModels.EpicChest),
            new(WeaponModels.LampStaff) { Roll = -38, Yaw = 15 }, new(WeaponModels.Sword) { Roll = -38, Yaw = 15 },
            new(WeaponModels.BellMace) { Roll = -38, Yaw = 15 },
            new(PickupModels.Potion),
        ];
        yield return new Node
        {
            Components = { new Canvas(), Evening() },
            Children =
            {
                new Node { Components = { new Image { Texture = live } } }.Sized(760, 1000).At(Anchor.Left, 80),
                new Node
                {
                    Components = { new GridLayout { Columns = 4, Gap = 20 } },
                    Children =
                    {
                        portraits.Select(
                            (portrait, i) => new Node { Components = { new Image { Sprite = portrait.ToSprite($"portrait {i}", 230) } } }.Sized(230, 230)),
                    },
                }.Sized(1000, 800).At(Anchor.Right, -80),
            },
        };
    }
}
