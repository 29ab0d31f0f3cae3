using Quendal.Abilities;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The pose of a hero in the town. His body and weapons are placed below this object by a <see cref="HeroUIRenderView"/>.</summary>
internal sealed class StandingHero : Component
{
    private const float HopTime = 0.4f, HopHeight = 0.28f, TurnTime = 0.7f;

    private static readonly Quaternion Upright = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.1f) * Turn.ByYaw(160);
    private static readonly Quaternion Raised = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0.45f) * Turn.ByYaw(180);

    private readonly Particles[] _glitter = Bursts.Rising("#ffe9b0");
    private SceneObject? _body, _ranged, _melee;

    /// <summary>The components that show him, to stand beside <paramref name="render"/>. He holds the weapons that the player has equipped.</summary>
    /// <param name="isSelectedHero">False where a screen gives <paramref name="render"/> its skin.</param>
    public Component[] ShownBy(HeroUIRenderController render, bool isSelectedHero, Camera? camera = null) =>
    [
        new HeroOutfitController { _render = render, _showsSelectedHero = isSelectedHero },
        new HeroUIRenderView { _controller = render, _heroGraphicsParent = Object, _camera = camera, _bodyPlaced = Pose, _weaponPlaced = Hold },
    ];

    /// <summary>He hops for joy, after an upgrade.</summary>
    public void Hop() =>
        Gesture.Play(Object, nameof(Hop), HopTime, share => _body.OrNull()?.LocalPosition = new Vector3(0, 4 * HopHeight * share * (1 - share), 0));

    protected override void WhenCreated()
    {
        foreach (var particles in _glitter)
        {
            particles.PlaysAtOnce = false;
            Object.Components.Add(particles);
        }
    }

    /// <summary>Keeps the weapons upright beside him, however his hands move.</summary>
    protected override void EachFrameLate()
    {
        _ranged.OrNull()?.Rotation = Upright;
        _melee.OrNull()?.Rotation = Raised;
    }

    private void Pose(SceneObject body)
    {
        _body = body;
        body.Get<Animator>()!.Enabled = false;
        body.Get<Model>()!.Rig!.Play("proud");
        body.Get<HeroWardrobe>()!.OnChanged += ShowClothes;
        body.SetLayerBelow(Object.Layer);
    }

    /// <summary>He turns round once in what he has put on.</summary>
    private void ShowClothes()
    {
        Gesture.Play(Object, nameof(ShowClothes), TurnTime, share => _body.OrNull()?.LocalRotation = Turn.ByYaw(360 * Curve.Out.At(share)));
        Array.ForEach(_glitter, particles => particles.Play());
    }

    private void Hold(EquipLayer layer, SceneObject weapon)
    {
        if (layer == EquipLayer.MeleeWeapon)
            _melee = weapon;
        else
            _ranged = weapon;
        weapon.SetLayerBelow(Object.Layer);
    }
}
