/*
 * Pins down how services are registered, shared, cleared and handed to objects. Containers are
 * linked by copying one into another, and the tests change one side and look from the other to see
 * what is shared. DI.Inject and DI.Map then fill members of the private classes at the end, which
 * exist only to differ in inheritance, marking or kind of member. Each test builds its own
 * containers, so no state passes between them.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class ContainerTests
{
    [Fact]
    public void Found_by_exact_type_and_identifier_only()
    {
        var container = new DIContainer();
        var shop = new WeekendShop();
        container.Set(shop);
        container.Set<int>(4, "WaveID");

        Assert.Same(shop, container.Get<WeekendShop>());
        // The key is the type argument given to Set, not a base of it: a WeekendShop is not found
        // as a Shop until it is registered again under that type.
        Assert.Null(container.Get<Shop>());
        Assert.Null(container.Get<WeekendShop>("UI"));
        Assert.Equal(4, container.Get<int>("WaveID"));
        // An unknown value type comes back as its default, so a missing number cannot be told from
        // a stored 0.
        Assert.Equal(0, container.Get<long>("WaveID"));

        container.Set<Shop>(shop);
        Assert.Same(shop, container.Get<Shop>());
    }

    [Fact]
    public void A_copy_shares_the_types_its_source_knew()
    {
        var source = new DIContainer();
        source.Set(new Shop());
        var copy = new DIContainer(source);
        var (other, clerk) = (new Shop(), new Clerk());
        copy.Set(other, "Player");
        copy.Set(clerk);

        // Shop was registered before the copy was made, so a later entry of that type reaches the
        // source even under a new identifier. Clerk was first registered in the copy and stays
        // there.
        Assert.Same(other, source.Get<Shop>("Player"));
        Assert.Null(source.Get<Clerk>());
    }

    [Fact]
    public void What_is_kept_apart_stays_unseen_and_still_finds_the_shared()
    {
        var scene = new DIContainer();
        var (common, own, hero) = (new Shop(), new Shop(), new Shop());
        scene.Set(common);
        var creature = new DIContainer(scene);
        // Only the entry without an identifier is replaced for the creature. The hero, set in the
        // scene afterwards, must still be visible through it.
        creature.KeepApart(new Dictionary<Type, Shop> { [typeof(Shop)] = own });
        scene.Set(hero, "Player");

        Assert.Same(own, creature.Get<Shop>());
        Assert.Same(hero, creature.Get<Shop>("Player"));
        Assert.Same(common, scene.Get<Shop>());
    }

    [Fact]
    public void Clearing_disposes_and_spares_the_protected()
    {
        var container = new DIContainer();
        var (kept, gone) = (new Clerk(), new Clerk());
        container.Set(kept, "Night", preventFromClear: true);
        container.Set(gone);
        var copy = new DIContainer(container);

        // Clearing one container also empties what its copy sees, except for entries registered
        // with preventFromClear. Only force removes and disposes those.
        container.Clear();
        Assert.Same(kept, copy.Get<Clerk>("Night"));
        Assert.Null(copy.Get<Clerk>());
        Assert.True(gone.Dismissed);
        Assert.False(kept.Dismissed);

        container.Clear(force: true);
        Assert.Null(container.Get<Clerk>("Night"));
        Assert.True(kept.Dismissed);
    }

    [Fact]
    public void Injection_fills_marked_members_of_bases_too_and_empties_the_missing()
    {
        var container = new DIContainer();
        var shop = new Shop();
        container.Set(shop, "Player");
        container.Set<int>(7, "WaveID");
        // Both clerks start filled: the marked one has to be overwritten with null because no
        // Clerk is registered, while the unmarked one must be left alone.
        var counter = new LateCounter { _clerk = new Clerk(), _unmarked = new Clerk() };

        DI.Inject(counter, container);

        Assert.Same(shop, counter._shop);
        Assert.Equal(7, counter.Wave);
        Assert.Null(counter._clerk);
        Assert.NotNull(counter._unmarked);
    }

    [Fact]
    public void Mapping_copies_by_name_within_properties_and_within_fields()
    {
        var target = new Design { Only = 1 };
        // Properties go to properties and fields to fields, private ones included. Title is a
        // property here but a field in the target, Secret has no setter there, and Only has no
        // source, so those three keep their values.
        DI.Map(target, new Row { ID = 4, _price = 2.5f, Secret = 9, Title = "Sword" });

        Assert.Equal((4, 2.5f, 1, "unset"), (target.ID, target.Cost(), target.Only, target.Title));

        var quest = new LateCounter { Wave = 1 };
        DI.Inject(quest, (object)new { Wave = 5, Missing = 1 });
        Assert.Equal(5, quest.Wave);
    }

    private class Shop;

    private sealed class WeekendShop : Shop;

    private sealed class Clerk : IDisposable
    {
        public bool Dismissed { get; private set; }

        public void Dispose() => Dismissed = true;
    }

    private class Counter
    {
        [Inject("Player")] internal Shop _shop = null!;
        [Inject] internal Clerk? _clerk;
        internal Clerk? _unmarked;

        [Inject("WaveID")] public int Wave { get; set; }
    }

    private sealed class LateCounter : Counter;

#pragma warning disable CS0649 // filled by name
    private sealed class Row
    {
        public float _price;
        public int ID { get; set; }
        public int Secret { get; set; }
        public string Title { get; set; } = "";
    }

    private sealed class Design
    {
        private float _price;
        public int ID { get; set; }
        public int Only { get; set; }
        public int Secret => 3;
        public string Title = "unset";

        public float Cost() => _price;
    }
#pragma warning restore CS0649
}
