using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>
/// The picture shows more of what lies ahead of the hero than behind him. While those who hunt him are behind, it calmly leans back towards them, as far as
/// nobody ahead is lost, and a little forward where all of them are far ahead; and so it does for a wall that throws a shot back at him. As long as somebody
/// sleeps ahead it leans forward: whoever chooses his first blow sees all of them. In a fight the picture stands while he does, unless one of them is beyond.
/// </summary>
internal sealed class LeanToFoes : Component
{
    /// <summary>Metres behind and ahead of the hero that are seen anyway, and how far around him somebody counts.</summary>
    private const float Behind = 3, Ahead = 6, Around = 15;

    /// <summary>The most that it leans, in metres, and how many more in a second.</summary>
    private const float Most = 5, Speed = 2.5f;

    /// <summary>
    /// The same while the hero is so far to one side of a picture that keeps to the middle: higher up, the displays in its corners would cover him.
    /// </summary>
    private const float MostInCorner = 3, Corner = 6.5f;

    /// <summary>The most that it leans forward to those who are awake: whoever comes from behind must be seen, too.</summary>
    private const float MostToAwake = 1.5f;

    /// <summary>The same towards sleepers, and how much of the picture one takes with the sign over his head.</summary>
    private const float MostAhead = 2.5f, SleeperHeight = 2;

    /// <summary>How far the sign on the floor reaches, out of which somebody is about to come.</summary>
    private const float Sign = 1;

    /// <summary>
    /// Metres from the hero within which somebody is in his fight, and how many metres higher in the picture he then stands than at the near end of a quiet
    /// room. So do all who are so far to the right that the buttons lie there, and most of all he himself, with whatever is marked round him.
    /// </summary>
    private const float Fight = 7, Higher = 1, AboveButtons = 2, HeroAboveButtons = 3.6f, Buttons = 6.2f;

    /// <summary>The share of the picture's width from which on they lie there, where the picture follows the hero sideways.</summary>
    private const float ButtonsOfTall = 0.74f;

    /// <summary>Between these shares of the picture's height somebody's feet are seen with all of him. The buttons cover more of it.</summary>
    private const float Foot = 0.2f, FootAboveButtons = 0.34f, Top = 0.85f;

    /// <summary>Once the picture moves for somebody it goes on until he is so far inside: it moves once, and not with each of his steps.</summary>
    private const float Inside = 0.12f;

    private const float Interval = 0.2f;

    /// <summary>Seconds that a shot takes to such a wall once its line is gone.</summary>
    private const float Flight = 1;

    internal required LookAtCameraController _follower;

    private readonly List<EnemyCharacter> _foes = [];
    private readonly List<EnemySpawner> _places = [];
    private double _next, _comesBackUntil;
    private float _aim, _wall, _ahead = float.MaxValue;

    /// <summary>The share of the picture's height by which the lowest and the highest of them are inside.</summary>
    private float _insideBelow, _insideAbove;

    /// <summary>It moves for somebody who was out of it there.</summary>
    private bool _goesBack, _goesAhead;

    private bool _isFight;

    protected override void EachFrame()
    {
        if (Clock.TotalTime >= _next)
        {
            _next = Clock.TotalTime + Interval;
            (_insideBelow, _insideAbove, _isFight) = (1, 1, false);
            _aim = Look();
            _goesBack = _insideBelow < (_goesBack ? Inside : 0);
            _goesAhead = _insideAbove < (_goesAhead ? Inside : 0);
        }

        var change = MapEventsModule.IsRoomPrepared ? Speed * Clock.Delta : float.PositiveInfinity; // nobody sees it in the dark
        var isCalm = _isFight && MapEventsModule.IsRoomPrepared && !_follower.Companion.Exists()
            && Hero is { IsAlive: true, Controller: var hero } && hero.GetModule<MovementModule>() is { InMovement: false };
        var (back, ahead) = (isCalm && !_goesBack ? 0 : change, isCalm && !_goesAhead ? 0 : change);
        _follower.Lean = Math.Clamp(_aim, _follower.Lean - ahead, _follower.Lean + back);
        var most = _follower._mostAhead;
        var now = Math.Min(_follower.MostAheadOfFight, most);
        _follower.MostAheadOfFight = Math.Clamp(Math.Clamp(_ahead, 0, most), now - back, now + ahead);
        if (_follower.Lean == _aim && _follower.MostAheadOfFight == Math.Clamp(_ahead, 0, most))
            _goesBack = _goesAhead = false;
    }

    private PlayerCharacter? Hero => _follower.LookAtTransform.OrNull()?.Get<PlayerCharacter>();

    private float Look()
    {
        _ahead = float.MaxValue;
        if (_follower.Companion.Exists() || Hero is not { IsAlive: true } hero)
            return 0;
        World.FindAll(_foes);
        var (nearest, farthest, sleeper) = (0f, 0f, 0f);
        foreach (var foe in _foes)
        {
            var distance = Vector3.Distance(foe.Object.Position, hero.Object.Position);
            if (!foe.IsAlive || distance > Around)
                continue;
            _isFight = true;
            var away = foe.Object.Position.Z - hero.Object.Position.Z;
            if (foe.Controller.GetModule<RestModule>() is { IsResting: true })
                sleeper = Math.Max(sleeper, away);
            else if (MapEventsModule.IsRoomPrepared && foe.Controller.GetModule<BaseEnemyModule>() is not { Enemy: not null })
                continue; // in the dark nobody has seen the hero yet
            Miss(foe.Object.Position);
            (nearest, farthest) = (Math.Min(nearest, away), Math.Max(farthest, away));
            if (distance < Fight)
                _ahead = Math.Min(_ahead, away + _follower._mostAhead - (IsAtButtons(foe.Object.Position) ? AboveButtons : 0));
        }

        if (_isFight && IsAtButtons(hero.Object.Position))
        {
            _ahead = Math.Min(_ahead, _follower._mostAhead - HeroAboveButtons);
            Miss(hero.Object.Position);
        }
        else if (_ahead < float.MaxValue)
            _ahead = Math.Min(_ahead, _follower._mostAhead - Higher);

        World.FindAll(_places);
        foreach (var place in _places)
            if (place.IsAnnounced)
            {
                nearest = Math.Min(nearest, place.Object.Position.Z - Sign - hero.Object.Position.Z);
                Miss(place.Object.Position);
            }

        foreach (var mark in BaseTarget.Shown)
            if (mark is ProjectileTarget { IsShowed: true, CrossesHero: true, IsHeros: false, Bend: { } bend })
                (_wall, _comesBackUntil) = (bend.Z, Clock.TotalTime + Flight);
        if (Clock.TotalTime < _comesBackUntil)
        {
            nearest = Math.Min(nearest, _wall - hero.Object.Position.Z);
            Miss(hero.Object.Position with { Z = _wall });
        }

        if (nearest < 0)
            _insideAbove = 1;
        if (sleeper + SleeperHeight > Ahead)
            return -Math.Clamp(sleeper + SleeperHeight - Ahead, 0, MostAhead);
        return nearest < 0
            ? Math.Clamp(Math.Min(-nearest - Behind, Ahead - farthest), 0,
                _follower.KeepsToMiddle && MathF.Abs(hero.Object.Position.X) > Corner ? MostInCorner : Most)
            : -Math.Clamp(farthest - Ahead, 0, MostToAwake);
    }

    private void Miss(Vector3 place)
    {
        var foot = IsAtButtons(place) ? FootAboveButtons : Foot;
        var height = Camera.Main?.ToView(place).Y ?? foot;
        (_insideBelow, _insideAbove) = (Math.Min(_insideBelow, height - foot), Math.Min(_insideAbove, Top - height));
    }

    private bool IsAtButtons(Vector3 place) =>
        _follower.KeepsToMiddle ? place.X > Buttons : Camera.Main?.ToView(place).X > ButtonsOfTall;
}
