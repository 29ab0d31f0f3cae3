using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Shows step by step what became of the run. The game stands still behind it, so everything runs on real time.</summary>
internal sealed class GameResultView : BaseView
{
    private const float Beat = 0.5f, FanfareLength = 2, ShortestBar = 0.5f;

    /// <summary>The products that are shown as counters rather than tiles, in their order.</summary>
    private static readonly int[] Earnings = [ProductID.Coins, ProductID.Gems, ProductID.XPDungeon];

    internal required ProductStacksController _products, _earnings;

    /// <summary>
    /// Colours and fits the window; receives whether there is something to cheer, and how many tiles there are for what the run brought besides earnings.
    /// </summary>
    internal Action<bool, int>? _paint;

    internal required SceneObject _successHeader, _failureHeader;
    internal required LocalizeText _title;

    /// <summary>What to do next, for whoever has lost, has opened a difficulty or has found his first insignia.</summary>
    internal required LocalizeText _advice;

    /// <summary>Fed with the account's values.</summary>
    internal required XPController _xpController;

    internal required FadeGroup _lootGroup, _buttonsGroup;

    /// <summary>Puts on all that is better, while there is something.</summary>
    internal required SceneObject _wearButton;

    /// <summary>Shown when the run has brought nothing at all.</summary>
    internal SceneObject? _nothing;

    internal required SoundClip _winnerSong, _gameOverSong, _winnerVoice, _gameOverVoice;

    /// <summary>The music that follows the short victory or defeat jingle.</summary>
    internal SoundClip? _afterwards;

    internal required SoundSource _music, _voice;

    internal LastBlow? _lastBlow;

    [Inject] internal AmbientMusicPlayer? _musicPlayer;
    [Controller(localTransform: true)] internal GameResultController _controller = null!;
    [Controller] internal GameDeathController? _death;

    private readonly List<Routine> _running = [];

    /// <summary>A lost night may be a record.</summary>
    private bool IsCheered => _controller.IsRecord || !_controller.GameOver.Value;

    public void UI_OnClaimButtonClicked() => _controller.ClaimClickCommand?.Invoke();

    public void UI_WearBestClick()
    {
        _controller.WearBestCommand();
        foreach (var find in _products.Object.GetBelow<ItemThumbnailController>(inactiveToo: true))
            (find.Badge.Value, find.ShowEquiped.Value) = (ShowState.None, find.Stack is { } stack && _controller.IsWorn(stack));
    }

    protected override void Initialize()
    {
        Bind(_controller.FoundBetter, isBetter => _wearButton.Active = isBetter);
        Bind(_controller.GameOver, _ => UpdateTitle());
        Bind(_controller.Products, _ => UpdateTitle());
    }

    protected override void Deinitialize() => Stop();

    protected override void Showed()
    {
        base.Showed();
        Stop();
        (_lootGroup.Opacity, _buttonsGroup.Opacity) = (0, 0);

        // whoever still walks as it opens would steer to some find, and press that in place of the way home
        _lootGroup.TakesInput = false;
        var death = _controller.GameOver.Value ? _death : null;
        _lastBlow?.Show(death?.LastBlowBy, death is { WasLastBlowByTrap: true }, death?.MeansOfLastBlow ?? "", death?.TraitOfLastStriker ?? "");
        _musicPlayer?.Play(null);
        _running.AddRange([Run(IE_Sounds()), Run(IE_Levels()), Run(IE_Loot()), Run(IE_Buttons())]);
    }

    private void Stop()
    {
        _running.ForEach(routine => routine.Stop());
        _running.Clear();
    }

    private void UpdateTitle()
    {
        var (gameOver, opened) = (_controller.GameOver.Value, _controller.OpenedDifficulty);
        _advice.Object.Active = gameOver || opened is not null || _controller.Night is not null || _controller.ExplainsInsignia;
        _advice.SetParam("difficulty", opened?.Name ?? "", translation: true);
        if (_controller.WonNight is var (seconds, shortest))
        {
            _advice.SetParam("max", TextFormat.Number(_controller.Night!.Value.Of));
            _advice.SetParam("time", TextFormat.TimeSpan(seconds, TimeSpanFormat.Minutes));
            _advice.SetParam("best", TextFormat.TimeSpan(shortest, TimeSpanFormat.Minutes));
        }
        else if (_controller.Night is var (waves, of, best))
        {
            _advice.SetParam("current", TextFormat.Number(waves));
            _advice.SetParam("max", TextFormat.Number(of));
            _advice.SetParam("best", TextFormat.Number(best));
        }

        _advice.LocID = _controller.WonNight is not null ? "ui/night_won"
            : _controller.Night is not null ? _controller.IsGearBehind ? "ui/night_old_gear" : "ui/night_result"
            : gameOver ? "ui/game_over_advice"
            : _controller.ExplainsInsignia ? GameResultController.AboutInsignia : "ui/difficulty_opened";
        _title.LocID = _controller.IsRecord ? "ui/night_record"
            : gameOver ? "ui/game_over"
            : _controller.Night is not null ? "ui/night_over" : "ui/dungeon_completed";
        (_successHeader.Active, _failureHeader.Active) = (!gameOver, gameOver);
        _paint?.Invoke(IsCheered, Finds.Count);
    }

    private IEnumerator IE_Sounds()
    {
        yield return After.RealSeconds(Beat);
        _music.PlayOnce(IsCheered ? _winnerSong : _gameOverSong);
        yield return After.RealSeconds(FanfareLength);
        _voice.PlayOnce(IsCheered ? _winnerVoice : _gameOverVoice);
        _musicPlayer?.Play(_afterwards);
    }

    private IEnumerator IE_Loot()
    {
        yield return After.RealSeconds(Beat);
        _lootGroup.Opacity = 1;
        var all = _controller.Products.Value;
        _nothing?.Active = all.Count == 0;
        _earnings.SetData([.. Earnings.SelectMany(product => all.Where(stack => stack.ProductID == product))]);
        _products.SetData(Finds);
    }

    /// <summary>All but the earnings. Pieces that are quite alike share a tile.</summary>
    internal List<ProductStack> Finds =>
    [
        .. _controller.Products.Value.Where(static stack => !Earnings.Contains(stack.ProductID)).GroupBy(stack => (stack.ProductID, stack.Rarity, stack.Level))
            .Select(alike => new ProductStack(alike.First()) { Count = alike.Sum(stack => stack.Count) }),
    ];

    private IEnumerator IE_Buttons()
    {
        yield return After.RealSeconds(2 * Beat);
        var started = Clock.RealTime;
        while (_buttonsGroup.Opacity < 1)
        {
            yield return null;
            _buttonsGroup.Opacity = MathF.Min((float)(Clock.RealTime - started), 1);
        }

        _lootGroup.TakesInput = true;
    }

    /// <summary>One bar after the other for each level that was reached.</summary>
    private IEnumerator IE_Levels()
    {
        for (var level = _controller.LevelFrom; level <= _controller.LevelTo; level++)
        {
            var from = level == _controller.LevelFrom ? _controller.XpProgressFrom : 0;
            var to = level == _controller.LevelTo ? _controller.XpProgressTo : 1;
            yield return IE_Bar(level, from, to);
        }
    }

    private IEnumerator IE_Bar(int level, float from, float to)
    {
        _xpController.Level.Value = level + 1;
        var (started, length) = (Clock.RealTime, MathF.Max(to - from, ShortestBar));
        for (var passed = 0f; passed < 1;)
        {
            passed = MathF.Min((float)(Clock.RealTime - started) / length, 1);
            _xpController.Progress.Value = float.Lerp(from, to, passed);
            yield return null;
        }
    }
}
