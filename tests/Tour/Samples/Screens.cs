namespace Tour;

/// <summary>Whole screens over a fight: the heads-up display, and a choice that interrupts it.</summary>
internal sealed class Screens : Stop
{
    public override void Visit(Guide guide)
    {
        var window = ChoiceWindow.Build();
        guide.Open(() => [.. Room.Fight(new SceneObject()), RunScreen.Build(), new Node { Components = { new Canvas { Order = 1 } }, Children = { window } }]);
        window.Active = false;
        guide.Run(0.4f);
        Show(guide, "run");
        window.Active = true;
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
