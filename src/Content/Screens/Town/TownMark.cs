using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The badge of a place in the town. It says that something new waits there, so it goes once the player has looked. <see cref="TownMarks"/> lets only few of
/// them be seen at a time.
/// </summary>
internal sealed class TownMark : Component
{
    /// <summary>The places that only invite, and where the player has looked since the game started.</summary>
    private static readonly HashSet<string> Looked = [];

    private readonly string _place;
    private readonly BaseBadgeController _rule;
    private readonly Node _badge;

    private ShowState _last;
    private bool _isSettled;

    static TownMark() => Statics.OnReset(Looked.Clear);

    /// <param name="place">A name that no other mark has.</param>
    public TownMark(string place, BaseBadgeController rule)
    {
        (_place, _rule) = (place, rule);
        _badge = Kit.Box(Widgets.Badge(rule, counts: false)).Over();
    }

    /// <summary>0 for the marks that are seen first when there are too many.</summary>
    public int Worth { get; init; }

    /// <summary>There is always something to do there: the mark comes back with the next start of the game, and not after each run.</summary>
    public bool OnlyInvites { get; init; }

    /// <summary>The tab's page is open.</summary>
    public Func<bool>? IsThere { get; init; }

    /// <summary>Puts it on a button, tab or card.</summary>
    public T On<T>(T node) where T : Node => node.Holding(Kit.Box(_badge).Over().With(this));

    public ObservableProperty<bool> IsSeen { get; } = new();

    public void Look()
    {
        _isSettled = true;
        if (OnlyInvites)
            Looked.Add(_place);
    }

    /// <summary>Returns whether it is seen. A mark for which there is no room stays away for this visit, unless its place has something new again.</summary>
    public bool Show(bool hasRoom)
    {
        var state = _rule.State.Value;
        if (state != _last && (state == ShowState.None || (state == ShowState.ExcalationMark && _last != ShowState.None)))
            Forget();
        _last = state;
        if (state != ShowState.None && IsThere?.Invoke() == true)
            Look();

        var calls = state != ShowState.None && Object.ActiveInScene && !_isSettled && !(OnlyInvites && Looked.Contains(_place));
        if (calls && !IsSeen.Value && !hasRoom)
            _isSettled = true;
        var isSeen = state != ShowState.None && !_isSettled && (IsSeen.Value || calls);
        if (IsSeen.Value != isSeen)
            IsSeen.Value = isSeen;
        _badge.Active = isSeen;
        return isSeen;
    }

    private void Forget()
    {
        _isSettled = false;
        Looked.Remove(_place);
    }
}
