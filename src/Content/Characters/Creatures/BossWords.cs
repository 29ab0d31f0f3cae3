using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// What to do about a boss's newest deed, or his room's, is said as its first mark lights up: until then he cries out and nobody reads, and a moment before it
/// would be forgotten again. What his light hangs on comes first.
/// </summary>
internal sealed class BossWords : BaseModule
{
    /// <summary>A mark that has grown farther is no longer new.</summary>
    private const float Fresh = 0.15f;

    private CreatureAbilitiesModule? _abilities;
    private FloorLightModule? _lights;
    private string? _words;
    private bool _isOfRoom;

    public override void Initialize()
    {
        base.Initialize();
        _abilities = Controller.GetModule<CreatureAbilitiesModule>();
        _lights = Controller.GetModule<FloorLightModule>();
        Listen(Rouse, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
        Listen(TellNews, h => CreatureAbilitiesModule.OnNews += h, h => CreatureAbilitiesModule.OnNews -= h);
    }

    protected override void EachFrame()
    {
        if (_lights is { Places.Count: > 0, Light.Words: var way })
        {
            RunScreens.Get<CaptionController>()?.Tell(way, CaptionWeight.Danger);
            return;
        }

        if (_words is null || !IsMarked())
            return;
        BossEntrance.Warn(Controller.GetModule<HPBarModule>()!.Title, _words);
        _words = null;
    }

    private void Rouse(CreatureAbilitiesModule boss)
    {
        if (boss != _abilities)
            return;
        _words = $"roused_{boss.TimesRoused}";
        _isOfRoom = World.All<BossTrapModule>().Exists(trap => trap._isNews && trap._stage == boss.TimesRoused);
    }

    private void TellNews(CreatureAbilitiesModule boss)
    {
        if (boss == _abilities)
            (_words, _isOfRoom) = (BossEntrance.IsOnHard ? "learnt_2" : "learnt_1", false);
    }

    private bool IsMarked() => _isOfRoom
        ? TrapMark.Shown.Exists(static mark => mark.Object.GetAbove<ModulesController>()?.GetModule<BossTrapModule>() is { _isNews: true })
        : _abilities!.IsCasting && BaseTarget.Shown.Exists(mark => mark is { IsShowed: true, Progress: < Fresh } && mark.Striker == _abilities.Caster);
}
