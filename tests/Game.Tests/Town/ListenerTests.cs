using System.Collections;
using System.Reflection;
using Playing;
using Quendal.Core;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>Services, items and heroes live as long as the process. No screen of a town that is gone may still listen to them.</summary>
public sealed class ListenerTests() : RealTown(Past.Veteran with { Items = 40 })
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Assembly Rules = typeof(Workflow).Assembly;

    [Fact]
    public void Thirty_visits_to_the_town_leave_no_more_listeners_than_one()
    {
        Visit(everything: true);
        var afterOne = Listeners();
        Assert.Contains("ProductService.OnProductCountChanged", afterOne.Keys);
        Assert.Contains("BaseItem.OnLevelChanged", afterOne.Keys);

        for (var visit = 2; visit <= 30; visit++)
            Visit(everything: visit % 10 == 0);

        Assert.Empty(Listeners().Where(now => now.Value > afterOne.GetValueOrDefault(now.Key)).Select(now => $"{now.Key}: {now.Value}"));
    }

    /// <summary>By event: the static ones, and those of all that can be reached from the application's services.</summary>
    private static Dictionary<string, int> Listeners()
    {
        Dictionary<string, int> counts = [];
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        Type[] types = [.. Rules.GetTypes(), .. typeof(Scenes).Assembly.GetTypes()];
        foreach (var field in types.Where(type => !type.ContainsGenericParameters).SelectMany(type => type.GetFields(Declared | BindingFlags.Static)))
        {
            if (field.DeclaringType!.GetEvent(field.Name, Declared | BindingFlags.Static) is not null)
                Walk(field.GetValue(null), $"{field.DeclaringType.Name}.{field.Name}");
        }

        Walk(DIContainer.Application, "");
        Walk(AppSettings.Instance, "");
        return counts;

        void Walk(object? value, string name)
        {
            if (value is Delegate listeners)
                counts[name] = counts.GetValueOrDefault(name) + listeners.GetInvocationList().Length;
            else if (value is null or string or Component || !seen.Add(value))
                return;
            else if (value is IEnumerable list)
                (value is IDictionary map ? map.Values : list).Cast<object?>().ToList().ForEach(entry => Walk(entry, name));
            else
                WalkFields(value, name);
        }

        void WalkFields(object value, string name)
        {
            for (var type = value.GetType(); type?.Assembly == Rules; type = type.BaseType)
            {
                // all observable values have the same event, so they go by the name of what holds them
                foreach (var field in type.GetFields(Declared | BindingFlags.Instance))
                    Walk(field.GetValue(value), type.Name.StartsWith("ObservableProperty") ? name : $"{type.Name}.{field.Name}");
            }
        }
    }

    /// <summary>Ends in a town that has only just been entered.</summary>
    /// <param name="everything">He first looks at every page and into every window, and leaves with an item on a workbench.</param>
    private void Visit(bool everything)
    {
        if (everything)
        {
            new ScreenWalk(Wait).WalkOnce();
            Open(MainMenuWindows.FuseItems);
            Screen<FuseItemCraftingController>().HandleItemClickCommand(Screen<FuseItemCraftingController>().Equipment.Value[0]);
        }

        VisitAgain();
        Dismiss();
    }
}
