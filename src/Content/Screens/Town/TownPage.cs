using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>A page of the town with its tab.</summary>
/// <param name="Light">Rises behind the roofs while the page is open.</param>
/// <param name="Content">As a rule a part that holds a <see cref="Kit.Page"/>.</param>
/// <param name="Badge">Makes the tab's badge, which may have to know whether the tab is locked.</param>
internal sealed record TownPage(Sprite Icon, string Title, Color Light, Node Content, Func<FooterMenuButton, BaseBadgeController>? Badge = null)
{
    /// <summary>Makes the components that keep the tab locked, and that answer a press on it with its requirement.</summary>
    public Func<FooterMenuButton, Component[]>? Lock { get; init; }

    /// <summary>What opens the page; null for those that are there from the beginning.</summary>
    public TownPlace? Place { get; init; }

    /// <summary>The <see cref="TownMark.Worth"/> of its badge.</summary>
    public int Worth { get; init; }

    /// <inheritdoc cref="TownMark.OnlyInvites"/>
    public bool OnlyInvites { get; init; }
}
