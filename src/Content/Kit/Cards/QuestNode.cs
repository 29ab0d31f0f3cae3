namespace Quendal.Content;

/// <summary>A quest's row, 150 high or more and about 890 wide: what to do and how far it is, its rewards, and the button to claim them.</summary>
internal sealed class QuestNode : PlateNode
{
    private const float ClaimWidth = 196;

    private readonly FadeGroup _rewardsFade = new();
    private readonly Node _tick = Kit.Icon(Icons.Tick, 76);
    private readonly Node _notYet = Kit.Well(ClaimWidth, 84).Holding(Kit.Words("ui/claim", Fonts.Label, Tones.Faint).Over(10));

    public QuestNode() : base(Tones.Raised, 28)
    {
        var title = Kit.Words("", Fonts.Label, align: Align.Left);
        var text = Kit.Words("", Fonts.Small, align: Align.Left);
        text.Shaped(isWide => text.Label.Font = isWide ? Fonts.Small with { LineHeight = 25 } : Fonts.Small with { Size = 32, LineHeight = 33 });
        Name = "Quest";
        Size = new Vector2(0, 150);
        Title = title.Label;
        Text = text.Label;
        Rewards.Components.Add(_rewardsFade);
        Children.Add(
        [
            title.Put(28, 10, 420, 42),
            text.Over(new Margins(28, 49, 432, 49)),
            Bar.At(Anchor.BottomLeft, 26, 14),
            Rewards.At(Anchor.Right, -232),
            _notYet.At(Anchor.Right, -20),
            Claim.At(Anchor.Right, -20),
            _tick.At(Anchor.Right, -74),
        ]);
        State = ClaimState.Locked;
    }

    public Label Title { get; }

    public Label Text { get; }

    public BarNode Bar { get; } = Kit.Progress(Tones.Other, 410, height: 34);

    /// <summary>A row for loose products, 86 units in size.</summary>
    public Node Rewards { get; } = Kit.Row(22, Align.Right);

    public ButtonNode Claim { get; } = Kit.Button("ui/claim", Tones.Yes, null, ClaimWidth);

    /// <summary><see cref="ClaimState.Locked"/> stands for a quest that is not done yet.</summary>
    public ClaimState State
    {
        get;
        set
        {
            field = value;
            var isTaken = value == ClaimState.Taken;
            var waits = value is ClaimState.Ready or ClaimState.Advert;
            Paint(waits ? Tones.Lit : isTaken ? Tones.Sunk : Tones.Raised);
            (Title.Color, Text.Color) = isTaken ? (Tones.Faint, Tones.Faint) : (Color.White, Tones.Text);
            Bar.Active = !isTaken;
            Bar.Filling.Sprite = Shapes.Bar(waits ? Tones.Experience : Tones.Other);
            _rewardsFade.Opacity = isTaken ? 0.4f : 1;
            (_notYet.Active, Claim.Active, _tick.Active) = (value == ClaimState.Locked, waits, isTaken);
        }
    }

    /// <summary>For the moment of the claim: the tick stamps down.</summary>
    public void Take()
    {
        State = ClaimState.Taken;
        Motions.Stamp(_tick);
    }
}
