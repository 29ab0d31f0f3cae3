using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// As the last creature falls a ring of warm light runs from the hero to the door, which opens as it arrives, and every lamp that it passes flares up. Where
/// the leader of the room ends the fight, it runs from him as he bursts, and whoever is left flares up and falls as it reaches him.
/// </summary>
internal sealed class RoomCheer : Component
{
    /// <summary>The metres that it runs at least, and in which it fades.</summary>
    private const float LeastReach = 12, Fading = 3;

    internal required GroundWave _wave;
    internal required SoundSource _voice;

    private bool _hasFought, _hasCheered;

    public static SceneObject Build()
    {
        var (wave, voice) = (new GroundWave(), new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.RoomClear });
        return new SceneObject { Name = "Room cheer", Components = { new RoomCheer { _wave = wave, _voice = voice }, wave, voice } };
    }

    protected override void WhenCreated()
    {
        Character.OnCharacterDeath += HandleDeath;
        MapEnemiesModule.OnLeaderFell += HandleLeaderFell;
        MapEnemiesModule.OnLastFell += HandleLastFell;
        MapEventsModule.OnDestroyLevelScene += Reset;
    }

    protected override void WhenDestroyed()
    {
        Character.OnCharacterDeath -= HandleDeath;
        MapEnemiesModule.OnLeaderFell -= HandleLeaderFell;
        MapEnemiesModule.OnLastFell -= HandleLastFell;
        MapEventsModule.OnDestroyLevelScene -= Reset;
    }

    private void HandleDeath(Character dead)
    {
        _hasFought |= dead is EnemyCharacter;
        if (dead is EnemyCharacter && _wave.Radius > 0)
            FlareUp(dead.HitableTransform.Position);
    }

    private void HandleLeaderFell(EnemyCharacter leader)
    {
        _hasCheered = true;
        var place = leader.Object.Position with { Y = 0 };
        this.DelayedAction(MapEnemiesModule.LeadersEnd, () => Spread(place, MapEnemiesModule.NewsSpeed));
    }

    private void HandleLastFell()
    {
        if (!_hasFought || _hasCheered || World.First<PlayerCharacter>() is not { IsAlive: true } hero)
            return;
        _hasCheered = true;
        Spread(hero.Object.Position with { Y = 0 }, ReachFrom(hero.Object.Position) / MapEnemiesModule.UntilWon);
    }

    private void Reset()
    {
        StopRoutines();
        (_hasFought, _hasCheered, _wave.Radius) = (false, false, 0);
    }

    /// <summary>Metres to the farthest door.</summary>
    private static float ReachFrom(Vector3 place) =>
        World.All<EndPortal>().Select(door => Vector3.Distance(door.Object.Position with { Y = 0 }, place)).Append(LeastReach).Max();

    private void Spread(Vector3 from, float speed)
    {
        var lamps = new Queue<Vector3>(World.All<Light>().Where(light => !light.Directional).Select(light => light.Object.Position).OrderBy(Distance));
        Object.Position = from;
        _voice.Play();
        Run(_wave.Spread(ReachFrom(from) + Fading, speed, Fading, LightLamps));

        void LightLamps()
        {
            while (lamps.TryPeek(out var lamp) && Distance(lamp) < _wave.Radius)
                FlareUp(lamps.Dequeue());
        }

        float Distance(Vector3 point) => Vector3.Distance(point with { Y = 0 }, from);
    }

    private static void FlareUp(Vector3 place) =>
        Workflow.Instance.DIContainer.Get<HitEffectFactory>()!.CreateAsync(HitEffects.Flare, place, Quaternion.Identity, null);
}
