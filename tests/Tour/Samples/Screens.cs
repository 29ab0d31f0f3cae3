/*
 * Opens the sample altar window over a fight, on a canvas with Order 1, and photographs it in
 * every size of Guide.Sizes, aiming the camera anew before each picture.
 */
namespace Tour;

/// <summary>A choice that interrupts a fight.</summary>
internal sealed class Screens : Stop
{
    public override void Visit(Guide guide)
    {
        var window = ChoiceWindow.Build();
        guide.Open(() => [.. Room.Fight(new SceneObject()), new Node { Components = { new Canvas { Order = 1 } }, Children = { window } }]);
        guide.Run(0.5f);
        Show(guide, "choice");
    }

    private static void Show(Guide guide, string name)
    {
        foreach (var (width, height) in Guide.Sizes)
        {
            Room.Aim(width > height);
            guide.Picture(name, width, height);
        }
    }
}
