using System.Collections;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The colours of a creature's body, for whatever happens to it; by itself it shows ice, and how common ones fall. What is special about bosses is in
/// <see cref="BossPaint"/>.
/// </summary>
internal sealed class CreaturePaint : BodyPaint
{
    private const float SquashTime = 0.26f, SinkingTime = 1.6f, RisingTime = 0.3f;

    /// <summary>How much of <see cref="Dusk"/> lies over a calm one.</summary>
    private const float MostCalm = 0.45f;

    /// <summary>A flash is added as light and comes out much paler than its colour: this one shows as glowing orange.</summary>
    public static readonly Color Heat = "#ff3404";

    public static readonly Color Ash = "#2a2830f6";

    private static readonly Color Ice = "#8fdcffe6";

    /// <summary>What lies over whoever is not to be looked at now.</summary>
    private static readonly Color Dusk = "#2b2740";

    /// <summary>The outlines of creatures of quality; common ones have a dark one.</summary>
    private static readonly Color Gold = "#a86a18", Blue = "#2f8dff";

    internal required SoundSource _voice;
    internal required SceneObject _shadow;

    private FrostBurnModule? _frost;

    /// <summary>A captain's: they keep their colours while he steps back to the eye, and are no part of his outlines.</summary>
    private Model? _flags;

    private Color _contour = Contour, _coat, _dust;
    private float _calm;
    private bool _isFrozen;

    public BodySize? Size { get; private set; }

    public float Chest => (Size?.Height ?? 1) / 2;

    public Color? Colour => _models.FirstOrDefault()?.Figure?.MainColour;

    public CreaturePaint() => Hear(Freeze, (FrostBurnModule it, Action h) => it.OnFreezed += h, (it, h) => it.OnFreezed -= h);

    public override void Initialize()
    {
        base.Initialize();
        Size = Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<BodySize>();
        _frost = Controller.GetModule<FrostBurnModule>();
        if (Controller.Object.Get<EnemyCharacter>() is not { } creature)
            return;
        _dust = PresentLand.DustOn(creature);
        _flags = creature.Quality == CreatureQuality.Elite && _models is [var bearer, ..] ? CaptainsColours.PutOn(bearer) : null;
        Outline(creature.Quality switch { CreatureQuality.Elite => Gold, CreatureQuality.Minion => Blue, _ => _contour });
    }

    /// <summary>Plays one of the <see cref="HitEffects"/> before its chest.</summary>
    public void ShowInFront(int effect, Color? colour = null) => Show(effect, Chest, colour, Size?.Reach ?? 0.5f);

    /// <summary>A blow throws its body back, and its feet stay where they are.</summary>
    public void Recoil()
    {
        const float seconds = 0.35f, far = 0.45f;
        Gesture.Play(_graphicsParent, nameof(Recoil), seconds, share => _graphicsParent.LocalPosition = -Vector3.UnitZ * (far * (1 - Curve.Out.At(share))));
    }

    public void Outline(Color colour)
    {
        _contour = colour;
        Dress();
    }

    /// <summary>A band round the outline, which others do not hide.</summary>
    public void Alarm(Color colour)
    {
        foreach (var model in _models)
            model.Alarm = colour;
    }

    public void Coat(Color colour)
    {
        _coat = colour;
        Dress();
    }

    /// <summary>0 to 1: how far it steps back to the eye, while somebody else is about to strike. Then the mark of its quality is dark as well.</summary>
    public void Calm(float share)
    {
        _calm = share;
        Dress();
    }

    /// <summary>Light on its whole body, for as long as it is not taken away.</summary>
    public void Light(Color colour)
    {
        foreach (var model in _models)
            (model.Material ??= new Material()).Tint = colour;
    }

    public void Flash(Color colour, float seconds = 0.2f)
    {
        foreach (var model in _models)
            model.Flash(colour, seconds);
    }

    /// <summary>It rises out of the floor, and whatever lay there flies.</summary>
    public static void ComeUp(EnemyCharacter creature)
    {
        if (creature.Controller.GetModule<CreaturePaint>() is not { } paint)
            return;
        var way = PresentLand.Arrival;
        paint.Show(HitEffects.ComesUp, colour: way.Debris);
        paint._voice.PlayOnce(way.Sound);
        paint.Run(paint.Rise());
    }

    public static void Shake(float intensity)
    {
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(intensity);
    }

    protected override void EachFrame()
    {
        if (!_isFrozen || !_frost!.CanMove)
            return;
        _isFrozen = false;
        Coat(Color.Clear);
        Show(HitEffects.Frost, Chest);
    }

    protected override void HandleDeath()
    {
        StopRoutines();
        _graphicsParent.LocalPosition = default;
        _isFrozen = false;
        if (Controller.GetModule<BossPaint>() is not { Bursts: true })
            Run(Fall());
    }

    private IEnumerator Rise()
    {
        var depth = Size?.Height ?? 1;
        for (var share = 0f; share < 1; share += Clock.Delta / RisingTime)
        {
            _graphicsParent.LocalPosition = Vector3.UnitY * (depth * (Curve.Back.At(share) - 1));
            yield return null;
        }

        _graphicsParent.LocalPosition = default;
    }

    private void Freeze()
    {
        if (_attributes is not { IsAlive: true })
            return;
        _isFrozen = true;
        Coat(Ice);
        Controller.GetModule<ReactionModule>()?.Hold(FrostBurnModule.Duration);
        _voice.PlayOnce(Sounds.Frost);
    }

    private void Dress()
    {
        // dusk lies over the dust, which stays
        var dusk = MostCalm * _calm;
        var both = 1 - (1 - dusk) * (1 - _dust.A);
        var (contour, coat) = (_contour.A > 0 ? _contour.Mix(Contour, _calm) : _contour,
            _coat.A > 0 ? _coat : _dust.Mix(Dusk, dusk / Math.Max(both, 0.01f)) with { A = both });
        foreach (var model in _models)
            (model.Contour, model.Coat) = (contour, coat);
    }

    /// <summary>A common death. The body darkens at once, so that nobody takes it for a living one.</summary>
    private IEnumerator Fall()
    {
        Show(HitEffects.Kill, Chest, Colour);
        Coat(Ash);
        _flags?.Coat = Ash;
        _shadow.Active = false;
        Outline(Color.Clear);
        Flash(Color.Clear);
        Run(TipOver(Size?.Height ?? 1));
        for (var share = 0f; share < 1; share += Clock.Delta / SquashTime)
        {
            _graphicsParent.LocalScale = Vector3.Lerp(new Vector3(1.35f, 0.5f, 1.35f), new Vector3(0.9f), Curve.Back.At(share));
            yield return null;
        }

        // by then every death animation has ended below the floor, where drawing it would only cost time
        yield return After.Seconds(SinkingTime - SquashTime);
        _graphicsParent.Active = false;
    }
}
