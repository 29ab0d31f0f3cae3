using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// From Medium on each blow that meets the hero on the spot where one has met him before is harder than the last: its mark lay under him all the time. The
/// first costs what it always does, and a step away ends it. He is told, and the numbers are larger.
/// </summary>
internal sealed class RootsModule : BaseModule, IHitableModuleAddon
{
    /// <summary>What strikes within so many seconds is one blow to him.</summary>
    private const float Together = 0.4f;

    /// <summary>He has stopped for so many seconds: whoever is struck on his way has tried.</summary>
    private const float Stopped = 0.3f;

    /// <summary>So many blows on one spot come with the word that tells him why.</summary>
    private const int Told = 3;

    /// <summary>What each further blow adds, in shares of the first, and how many times as hard as that the hardest is.</summary>
    internal required float _more, _most;

    /// <summary>Where the word stands: apart from the numbers, which would soon cover it.</summary>
    internal required SceneObject _words;

    [Inject] internal AdventureService? _adventureService;

    private MovementModule? _feet;
    private int _blows;
    private float _lastBlow = float.MinValue;

    /// <summary>Before anything that lessens the blow.</summary>
    public int Priority => int.MaxValue;

    public override void Initialize()
    {
        base.Initialize();
        _feet = Controller.GetModule<MovementModule>();
        Listen(Controller.GetModule<HitableModule>(), Tell, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    public bool CanGetHit(Hit hit) => hit.hitter is not null && _adventureService?.Data?.Difficulty >= (int)GameDifficulty.Medium && _feet is not null;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        if (_lastBlow < Clock.Time - _feet!.StaysFor)
            _blows = 0;
        if (Clock.Time - _lastBlow >= Together)
            (_blows, _lastBlow) = (_blows + 1, Clock.Time);
        if (_blows < 2 || _feet.StandsFor < Stopped)
            return;
        (hit.damage, hit.IsTimely) = (hit.damage * Math.Min(1 + _more * (_blows - 1), _most), true);
    }

    private void Tell(Hit hit)
    {
        if (hit.IsTimely && _blows <= 1 + Told)
            RunScreens.Get<InjuriesController>()?.ShowWord(_words, "combat/keep_moving");
    }
}
