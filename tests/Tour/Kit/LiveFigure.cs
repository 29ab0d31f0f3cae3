/*
 * Renders a hero into a texture and shows it in a panel above a button. The camera draws and the
 * image displays the same texture, so both must be given this one object.
 */
using Quendal.Content;

namespace Tour;

/// <summary>A hero who moves inside a panel, on whatever the panel shows behind him.</summary>
internal sealed class LiveFigure : Stop
{
    public override void Visit(Guide guide)
    {
        // The size is the panel's 640 by 760 less the image's inset of 20 on each side, so the
        // figure is not stretched.
        var texture = new Texture(600, 720);
        guide.Open(() =>
        [
            new SceneObject
            {
                // The camera below has no background, so the panel's glow stays visible around the
                // hero.
                Position = new Vector3(0, 1.5f, -5),
                Rotation = Turn.ByPitch(8),
                Components = { new Camera { Target = texture, FieldOfView = 26, Background = null } },
            },
            Actor.Of(HeroModels.Bellringer, 0, 0, 200, 1, WeaponModels.BellMace),
            new Node
            {
                Components = { new Canvas(), Evening() },
                Children =
                {
                    Kit.Panel(640, 760, Kit.Glow("#ffb45a70", 620, 700), new Node { Components = { new Image { Texture = texture } } }.Over(20))
                        .At(Anchor.Center, 0, 120),
                    Kit.Button("Upgrade", Tones.Yes, width: 360, height: Sizes.LargeButton).At(Anchor.Center, 0, -340),
                },
            },
        ]);
        guide.Run(0.5f);
        guide.Picture();
    }
}
