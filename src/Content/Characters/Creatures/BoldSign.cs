using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Over whoever has grown bold two eyes glare: he shouts as they open, and they shut as soon as the hero is struck.</summary>
internal sealed class BoldSign : BaseModule
{
    /// <summary>Metres over its head, and how high the eyes are as they open and later.</summary>
    private const float Rise = 0.45f, Opening = 1.1f, Size = 0.6f;

    /// <summary>Seconds until they have shrunk to that.</summary>
    private const float OpeningTime = 0.6f;

    internal required SceneObject _top;
    internal required SoundSource _voice;

    private readonly WorldSprite _eyes = new() { Sprite = Icons.Glare };
    private readonly Clearness _clearness = new();
    private EnemyCharacter? _self;
    private CreaturePaint? _paint;
    private float _openFor;

    public override void Initialize()
    {
        base.Initialize();
        (_self, _paint) = (Controller.Object.Get<EnemyCharacter>(), Controller.GetModule<CreaturePaint>());
        _top.Children.Add(new SceneObject { Name = "Glare", Active = false, Components = { _eyes } });
    }

    protected override void EachFrame()
    {
        var isBold = _self is { IsAlive: true } && BoldnessModule.IsFighting(_self) && BoldnessModule.Reigns;
        if (isBold && !_eyes.Object.Active)
            Open();
        _eyes.Object.Active = isBold;
        if (!isBold)
            return;
        _openFor += Clock.Delta;
        _eyes.Height = float.Lerp(Opening, Size, Curve.Out.At(Math.Min(1, _openFor / OpeningTime)));
        _eyes.Color = _clearness.At(_top.Position);
        _eyes.Object.Position = _top.Position + Vector3.UnitY * Rise;
    }

    private void Open()
    {
        _openFor = 0;
        _paint?.Show(HitEffects.Dust, 0);
        _voice.PlayOnce(Sounds.Screech);
    }
}
