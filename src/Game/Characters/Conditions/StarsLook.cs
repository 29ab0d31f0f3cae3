using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>The stars over a creature's head, where the player sees them.</summary>
internal sealed class StarsLook(ModulesController creature, VFXFactory? effects)
{
    /// <summary>The effects that show them, and the one that comes before them.</summary>
    public const int Stars = 4, FirstStar = 5, SmallStars = 6;

    /// <summary>Where the name of a boss begins, as a share of the window's height: behind it nobody would see them.</summary>
    private const float Highest = 0.78f;

    private BaseVFXController? _stars;
    private float _height;

    public bool IsInView => Camera.Main?.Shows(Place) == true;

    /// <summary>Those of a boss, which can fly and go out one after the other.</summary>
    public StarsVFXController? Great => _stars as StarsVFXController;

    /// <summary>Over the head; where that is too far up in the window, or where they would hide the hero who stands behind him, before it.</summary>
    private Vector3 Place
    {
        get
        {
            var place = creature.Object.Position + Vector3.UnitY * _height;
            if (Camera.Main is not { } camera)
                return place;
            var (seen, nearer) = (camera.ToView(place).Y, Turn.Unit((camera.Object.Position - place) with { Y = 0 }));
            var lower = seen - camera.ToView(place + nearer).Y;
            return lower > 0 ? place + nearer * (Math.Max(0, seen - HighestFor(camera, place, lower)) / lower) : place;
        }
    }

    public void Show(int stars)
    {
        Hide();
        _height = creature.GetModule<EnemyGraphicsModule>()?.Body?.Get<BodySize>()?.Height ?? 0;
        effects?.CreateAsync(stars, Place, Quaternion.Identity, effect =>
        {
            _stars = effect;
            effect.Show();
            effect.Play();
        });
    }

    /// <summary>They follow whoever is pushed.</summary>
    public void Follow() => _stars?.Object.Position = Place;

    public void Hide()
    {
        _stars?.ReturnToPool?.Invoke();
        _stars = null;
    }

    /// <summary>How far up in the window they may be seen. Behind a boss the hero keeps his room, the more the nearer he comes to their place.</summary>
    /// <param name="metre">Of the floor, as a share of the window's height.</param>
    private float HighestFor(Camera camera, Vector3 stars, float metre)
    {
        const float Aside = 2, Beside = 1.3f, Below = 1.4f;
        if (creature.Object.Get<EnemyCharacter>() is not { Boss: true } || World.First<PlayerCharacter>() is not { IsAlive: true, Object.Position: var hero }
            || hero.Z < creature.Object.Position.Z)
            return Highest;
        var share = Math.Clamp((Aside - MathF.Abs(hero.X - stars.X)) / (Aside - Beside), 0, 1);
        return Math.Min(Highest, float.Lerp(Highest, camera.ToView(hero).Y - Below * metre, share));
    }
}
