using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    private const int AbilitySlots = 3;

    /// <summary>The charged shot in the corner, and beside it what the hero casts by himself.</summary>
    private static Node Abilities()
    {
        var row = new Node { Name = "Abilities", Children = { ChargedShot().At(Anchor.BottomRight) } }.Sized(700, 240);
        for (var slot = 0; slot < AbilitySlots; slot++)
            row.Children.Add(Ability(slot).At(Anchor.BottomRight, -250 - slot * 154, -4));
        return row;
    }

    private static Node Ability(int slot)
    {
        var disc = Kit.Ability(Icons.Question, ("#8fb2ff", "#4354b8"), radius: 70);
        var view = new AbilitySlotView { _icon = disc.Picture, _progress = disc.Sector, _cooldown = disc.Seconds, _readyChanged = disc.ShowReady };
        return Parts.Part("Ability", [new AbilitySlotController { _slot = slot, _icons = SheetIcons.Abilities }, view], disc.At(Anchor.Center)).Sized(140, 140);
    }

    /// <summary>A ring fills round it while the player holds the key, and shines when he may let go.</summary>
    private static Node ChargedShot()
    {
        const float radius = 104;
        var disc = Kit.Ability(Icons.Volley, ("#3fd8c4", "#12717c"), "Space", radius);
        var ring = Kit.Layer(Shapes.Disc, ("#fff6c8", "#ffb52e"));
        ring.FillFrom = FillFrom.Clockwise;
        var shine = new FadeGroup { Opacity = 0 };
        var pulse = new AlphaTween { _target = shine, From = 0.35f, To = 1, _duration = 0.5f, _loopCount = 0, _curve = new Curve((0, 0), (0.5f, 1), (1, 0)) };
        return new Node
        {
            Name = "Charged shot",
            Components = { new ChargeAttackController(), new ChargeAttackView { _chargeProgress = ring, _chargedEffect = pulse, _chargedGroup = shine }, pulse },
            Children =
            {
                new Node
                {
                    Name = "Content",
                    Children =
                    {
                        new Node { Name = "Shine", Components = { shine }, Children = { Kit.Glow("#ffd36a", radius * 3.4f).At(Anchor.Center) } }.Over(),
                        new Node { Name = "Ring", Components = { Kit.Layer(Shapes.Disc, Tones.Edge.Fade(0.7f), -4), ring } }.Over(-14),
                        disc.At(Anchor.Center),
                    },
                }.Over(),
            },
        }.Sized(radius * 2, radius * 2);
    }
}
