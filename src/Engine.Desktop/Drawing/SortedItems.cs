using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>What a camera sees, by how it is drawn.</summary>
internal sealed class SortedItems
{
    /// <summary>Metres round the hero within which no outline runs on over him, but that of whoever strikes from behind him.</summary>
    private const float Beside = 2.4f;

    public List<DrawItem> Still { get; } = [];

    public List<DrawItem> Moving { get; } = [];

    /// <summary>Of those that move, whoever would hide the hero: he is seen through them.</summary>
    public List<DrawItem> Opened { get; } = [];

    /// <summary>The parts of the hero.</summary>
    public List<DrawItem> NeverHidden { get; } = [];

    /// <summary>Whoever is about to strike, but for those beside the hero.</summary>
    public List<DrawItem> Strikers { get; } = [];

    /// <summary>Whoever is about to strike, and hardly hidden by him.</summary>
    public List<DrawItem> BesideHero { get; } = [];

    /// <summary>The largest part of him.</summary>
    public DrawItem? Hero { get; private set; }

    /// <param name="solid">All that the camera may see.</param>
    /// <param name="lens">Its own.</param>
    /// <param name="covered">Looks among them for whoever shines through scenery.</param>
    /// <param name="isCrowd">Whether so many are seen that all are drawn coarse.</param>
    /// <param name="rests">Whether the camera does: what rests, too, is then as good as still.</param>
    /// <param name="smallest">Whoever is smaller than this share of his distance is drawn coarse.</param>
    public void Sort(List<DrawItem> solid, in Lens lens, CoveredBodies covered, bool isCrowd, bool rests, float smallest)
    {
        Moving.Clear();
        Still.Clear();
        NeverHidden.Clear();
        Strikers.Clear();
        BesideHero.Clear();
        Opened.Clear();
        covered.Found.Clear();
        Hero = null;
        foreach (var item in solid)
        {
            if (item.OnlyCastsShadow || !lens.Sees(item.Centre, item.Radius))
                continue;
            item.Distance = Vector3.Distance(lens.Eye, item.Centre);
            var list = item.Still || item.Rests && rests ? Still : item.Silhouette.W > 0 ? NeverHidden : Moving;
            item.IsCoarse = !item.Still && list != NeverHidden && (isCrowd || item.Radius < smallest * item.Distance);
            list.Add(item);
            if (list == NeverHidden && item.Radius > (Hero?.Radius ?? 0))
                Hero = item;
        }

        // what is near hides much of what lies behind it, which then need not be painted
        Still.Sort(static (one, other) => one.Distance.CompareTo(other.Distance));
        if (Hero is null)
            return;
        covered.Find(Moving, Still, lens.Eye);
        foreach (var item in Moving)
            if (item.Alarm.W > 0)
                (IsBesideHero(item, lens) ? BesideHero : Strikers).Add(item);
        for (var i = Moving.Count - 1; i >= 0; i--)
            if (Opening.IsNeeded(Hero.Centre, Moving[i].Centre, Moving[i].Radius, lens))
            {
                Opened.Add(Moving[i]);
                Moving.RemoveAt(i);
            }
    }

    /// <summary>He is seen beside the hero, who hides little of him.</summary>
    private bool IsBesideHero(DrawItem body, in Lens lens) =>
        Vector3.Distance(body.Centre, Hero!.Centre) < Beside && !Opening.IsVeiled(body.Centre, Hero.Centre, lens);
}
