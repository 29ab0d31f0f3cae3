namespace Quendal.Content;

/// <summary>A reward on a track: of the season, the daily gift, the notice board. It can be pressed in every state.</summary>
internal sealed class RewardNode : PlateNode
{
    private readonly Tone _ground;
    private readonly Node _light = Kit.Halo("#ffd95a", 220);
    private readonly Node _tick = Kit.Icon(Icons.Tick, 72);
    private readonly Node _padlock = Kit.Picture(Icons.Lock, 36, grey: true);
    private readonly Node _advert = Kit.Disc(Tones.Other, Icons.Notice);
    private readonly TagNode _claim = Kit.Tag("ui/claim", Tones.Yes, 46);

    /// <param name="ground">Its colour while it is locked.</param>
    public RewardNode(Tone ground) : base(ground, 28)
    {
        _ground = ground;
        Name = "Reward";
        Size = new Vector2(184, 200);
        Children.Add([_light, Product, _tick, _padlock.At(Anchor.TopRight, -12, -12), _claim.At(Anchor.Bottom, 0, -6), _advert.At(Anchor.TopRight, 8, 8)]);
        TakePresses(null);
        State = ClaimState.Locked;
    }

    public LooseNode Product { get; } = new(null, 124);

    public ClaimState State
    {
        get;
        set
        {
            field = value;
            var waits = value is ClaimState.Ready or ClaimState.Advert;
            Paint(waits ? Tones.Lit : value == ClaimState.Taken ? Tones.Sunk : _ground);
            _light.Active = _claim.Active = waits;
            Product.IsGrey = _tick.Active = value == ClaimState.Taken;
            Product.Offset = new Vector2(0, waits ? 14 : 0);
            _padlock.Active = value == ClaimState.Locked;
            _advert.Active = value == ClaimState.Advert;
            _claim.Tone = value == ClaimState.Advert ? Tones.Other : Tones.Yes;
        }
    }

    /// <summary>For one that is next in line but cannot be claimed yet; until the state is set again.</summary>
    public void HoldBack() => _light.Active = _claim.Active = false;

    /// <summary>For the moment of the claim: the tick stamps down.</summary>
    public void Take()
    {
        State = ClaimState.Taken;
        Motions.Stamp(_tick);
    }
}
