using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>
/// Keeps a name over each thing, until it is picked up or its time is over. Things that are alike and lie together have one name and their number. The names
/// come when the fight is over, its last numbers are gone, and nothing is about to strike or still rolls.
/// </summary>
internal sealed class ItemTitlesView : BaseView
{
    private const int EntriesMadeAhead = 20;
    private const float LineHeight = 36, Gap = 12;

    /// <summary>Metres from the floor to a name: the thing itself is seen below it.</summary>
    private const float Above = 0.8f;

    /// <summary>Seconds that belong to the leader of a room alone, from his last blow until his light has run to the walls.</summary>
    private const float LeadersLight = MapEnemiesModule.LeadersEnd + 1.5f;

    /// <summary>More names than these would hide the hero. Then the least rare things go without, and of these the fewest.</summary>
    private const int Most = 5;

    /// <summary>Things within so many metres lie together.</summary>
    private const float Together = 3.5f;

    internal required Template<ItemTitleController> _template;

    /// <summary>Inactive; holds the entries that wait.</summary>
    internal required Node _objectPoolLimbo;

    internal required Node _content;
    internal required FadeGroup _fade;

    [Inject] internal MapEnemiesModule? _enemies;
    [Inject] internal PlayerCharacter? _hero;
    [Controller(localTransform: true)] internal ItemTitlesController _controller = null!;
    [Controller] internal InjuriesController? _numbers;

    private readonly Dictionary<SceneObject, (ItemTitleController Entry, ProductStack Stack)> _dict = [];
    private readonly List<ItemTitleController> _active = [];
    private ComponentPool<ItemTitleController> _pool = null!;
    private WorldFollower _follower = null!;
    private NumberSurroundings _around = null!;
    private Canvas? _canvas;
    private float _leadersUntil;

    protected override void Initialize()
    {
        var root = WorldFollower.RootOf(this);
        (_follower, _canvas) = (new WorldFollower(root), root.Get<Canvas>());
        _around = new NumberSurroundings(_follower, _hero, bars: null, numbers: null, []);
        _pool = EntryPool.Create(_template, _objectPoolLimbo, EntriesMadeAhead);
        Listen(ShowTitle, h => _controller.OnShow += h, h => _controller.OnShow -= h);
        Listen(HideTitle, h => _controller.OnHide += h, h => _controller.OnHide -= h);
        Listen(HandleLeaderFell, h => MapEnemiesModule.OnLeaderFell += h, h => MapEnemiesModule.OnLeaderFell -= h);
        Listen(UpdatePositions, h => Canvas.BeforeDraw += h, h => Canvas.BeforeDraw -= h);
    }

    private void ShowTitle(SceneObject target, ProductStack stack)
    {
        var entry = _dict.TryGetValue(target, out var known) ? known.Entry : _active.Find(one => IsAlike(one, target, stack));
        if (entry is null)
            _active.Add(entry = _pool.Get(_content));
        _dict[target] = (entry, stack);
        Count(entry);
        if (_active.Count > Most)
            Put(_active.MinBy(one => (one.Rarity.Value, one.Count.Value))!);
    }

    private void HideTitle(SceneObject target)
    {
        if (_dict.Remove(target, out var known) && !Count(known.Entry))
            Put(known.Entry);
    }

    private bool IsAlike(ItemTitleController entry, SceneObject target, ProductStack stack) =>
        _dict.GetValueOrDefault(entry.Target!).Stack is { } other && (other.ProductID, other.Rarity) == (stack.ProductID, stack.Rarity)
            && Vector3.DistanceSquared(entry.Target!.Position, target.Position) < Together * Together;

    /// <summary>Shows the name over one of the things that it stands for, with the number of all. False if none is left.</summary>
    private bool Count(ItemTitleController entry)
    {
        var (count, last, stack) = (0, default(SceneObject), default(ProductStack));
        foreach (var (target, known) in _dict)
            if (known.Entry == entry)
                (count, last, stack) = (count + known.Stack.Count, target, known.Stack);
        if (last is null)
            return false;
        entry.Show(last, new ProductStack(stack!.ProductID, count, stack.Rarity));
        return true;
    }

    private void Put(ItemTitleController entry)
    {
        _active.Remove(entry);
        foreach (var (target, known) in _dict)
            if (known.Entry == entry)
                _dict.Remove(target);
        _pool.Put(entry);
    }

    private void HandleLeaderFell(EnemyCharacter leader) => _leadersUntil = Clock.Time + LeadersLight;

    private void UpdatePositions()
    {
        if (_canvas is not { Enabled: true })
            return;
        var isFight = _enemies is { RemainingEnemyCount: > 0 } || BaseTarget.Shown.Count > 0 || TrapMark.Shown.Count > 0 || Clock.Time < _leadersUntil
            || _numbers is { TellsBlows: true } || (_fade.Opacity == 0 && _active.Count > 0 && IsAnythingOnItsWay());
        _fade.Opacity = isFight ? 0 : 1;
        for (var i = _active.Count - 1; i >= 0; i--)
        {
            var entry = _active[i];
            if (isFight)
                entry.Wait();
            if (entry.ShowTimeExpired)
            {
                Put(entry);
            }
            else if (entry.Target.Exists())
            {
                _follower.PlaceWhole(entry._place, entry.Target.Position + Vector3.UnitY * Above);
                KeepOffHero(entry._place);
                RaiseOverOthers(i);
                entry._place.Active = !IsOnSign(entry._place);
            }
        }
    }

    /// <summary>Shots in the air, and what burns or is about to burst. Once the names are seen nothing new comes.</summary>
    private static bool IsAnythingOnItsWay() =>
        World.All<BaseProjectile>().Exists(static shot => shot.Owner is not PlayerCharacter)
        || World.All<BaseAOE>().Exists(static blast => blast is { Owner: not PlayerCharacter } and ({ IsComing: true } or { IsBurning: true }));

    /// <summary>Never on the hero, who often stands among them: beside him, on the side where the thing lies.</summary>
    private void KeepOffHero(Node place)
    {
        if (_around.Hero is not { } hero || !BoxOf(place).Touches(hero))
            return;
        var (away, room) = (hero.Half.X + BoxOf(place).Half.X, Screen.Size.X / Screen.Unit);
        var isRight = place.Offset.X >= hero.Middle.X ? hero.Middle.X + 2 * away < room : hero.Middle.X - 2 * away < 0;
        place.Offset = place.Offset with { X = hero.Middle.X + (isRight ? away : -away) };
    }

    /// <summary>What waits behind a door is read there in place of a name.</summary>
    private bool IsOnSign(Node place)
    {
        foreach (var sign in _numbers?.Signs ?? [])
            if (sign.Active && NumberPlaces.Box.Of(sign).Touches(BoxOf(place)))
                return true;
        return false;
    }

    /// <summary>Things fall in heaps: the names of those that lie together stand above each other.</summary>
    private void RaiseOverOthers(int index)
    {
        var place = _active[index]._place;
        for (var i = _active.Count - 1; i > index; i--)
        {
            if (!BoxOf(place).Touches(BoxOf(_active[i]._place)))
                continue;
            place.Offset = place.Offset with { Y = _active[i]._place.Offset.Y + LineHeight + 1 };
            i = _active.Count;
        }
    }

    /// <summary>A name stands on its place.</summary>
    private static NumberPlaces.Box BoxOf(Node place) =>
        new(place.Offset + Vector2.UnitY * LineHeight / 2, new Vector2(place.Rect.Width + Gap, LineHeight) / 2);
}
