using Game.Tests.Characters;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Sheets;

namespace Game.Tests.Content;

/// <summary>The fighters of the shipped game, in a bare room with a hero who stands still.</summary>
public sealed class FighterTests : IDisposable
{
    private static readonly GameDesignDatabase Data = DataCheck.ReadDatabase();

    private readonly Arena _arena = new();
    private readonly Component _host = World.Add(new SceneObject { Components = { new SoundSource() } }).Get<SoundSource>()!;

    public FighterTests()
    {
        GameLayers.Set();
        Arena.Floor(60);
        Workflow.Instance.DIContainer.Set(Data);
    }

    public static TheoryData<int> Creatures => [.. Data.Creatures.Keys];

    public void Dispose() => _arena.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Each_hero_lives_in_every_dress(int id)
    {
        foreach (var skin in Data.Heroes[id].Skins)
        {
            var hero = MakeHero(id, skin);
            _arena.Wait(2);
            Assert.True(hero.IsAlive);
            hero.Destroy();
        }
    }

    [Theory]
    [MemberData(nameof(Creatures))]
    public void Each_creature_lives_beside_the_hero(int id)
    {
        MakeHero(1, Data.Heroes[1].Skins[0]);
        var creature = MakeCreature(id, new Vector3(0, 0, 9));
        _arena.Wait(6);
        Assert.True(creature.Exists());
    }

    private PlayerCharacter MakeHero(int id, HeroSkinData skin)
    {
        var factory = new HeroFactory(
            _host, [HeroTemplate.Template], FighterBodies.Heroes, new AdventureService(null, new RandomizeService([])),
            new ItemGraphicsFactory(_host, EquipmentModels.All));
        PlayerCharacter hero = null!;
        var weapons = new Dictionary<EquipLayer, EquipItem>
        {
            [EquipLayer.MeleeWeapon] = new(Data.EquipItems[1001002], 0, ItemRarity.Common),
            [EquipLayer.RangedWeapon] = new(Data.EquipItems[1001005], 0, ItemRarity.Common),
        };
        factory.CreateAsync(Data.Heroes[id], skin, 0, weapons, Vector3.Zero, Quaternion.Identity, made => hero = made);
        return hero;
    }

    private EnemyCharacter MakeCreature(int id, Vector3 position)
    {
        EnemyCharacter creature = null!;
        new CreatureFactory(_host, CreatureTemplates.All, FighterBodies.Creatures, null).CreateAsync(
            Data.Creatures[id], 0, GameDifficulty.Hard, 1, position, Turn.ByYaw(180), made => creature = made);
        return creature;
    }
}
