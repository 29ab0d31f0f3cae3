namespace Quendal.Online;

/// <summary>A part of the shop page: the key of its heading, and what stands below it.</summary>
internal sealed record ShopSection(string Title, Template Content);
