using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Steps that sound like the floor of the room.</summary>
internal sealed class GroundVoice : SoundController
{
    private const int Stone = 0, Grass = 1, Snow = 2;

    public static readonly List<SoundData> Steps = All(1);

    /// <summary>Softer: a dozen creatures must not drown the hero's own.</summary>
    public static readonly List<SoundData> CreatureSteps = All(0.4f);

    public override void Play(int type) => base.Play(Workflow.Instance.DIContainer.Get<MapDataModule>()?.CurrentRoom?.Environment switch
    {
        EnvironmentType.Tutorial or EnvironmentType.Forest or EnvironmentType.JapaneseGarden or EnvironmentType.WavesEvent => Grass,
        EnvironmentType.Pier => Snow,
        _ => Stone,
    });

    private static List<SoundData> All(float volume) =>
        [.. new[] { Sounds.StepStone, Sounds.StepGrass, Sounds.StepSnow }.Select(step => new SoundData(new AudioClipSettings(step, volume)))];
}
