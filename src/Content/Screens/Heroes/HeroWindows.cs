namespace Quendal.Content;

/// <summary>The roster, and the windows of one hero, one talent and one skin.</summary>
internal static class HeroWindows
{
    public static Node[] Build() =>
    [
        RosterWindow.Build(),
        NewHeroWindow.Build(),
        HeroDetailWindow.Build(),
        TalentDetailWindow.Build(),
        SkinDetailWindow.Build(),
    ];
}
