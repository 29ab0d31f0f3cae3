using Quendal.Data;

namespace Quendal.Sheets;

/// <summary>One average player: fights with the levels owned, buys what is affordable, and takes two power-ups a run for damage.</summary>
internal sealed class AveragePlayer(GameDesignDatabase data)
{
    /// <summary>Effect of two hero abilities on one target, and of a power-up.</summary>
    private const float Abilities = 1.12f, PowerUp = .35f;

    /// <summary>
    /// What quests, gifts, level-ups and challenge dungeons add to each run at level 0; as measured in play. Of their coins a boss has half in his purse now.
    /// </summary>
    private static readonly Income Gifts = new(Coins: 130, Experience: 0, Shards: 10, Insignia: 14);

    /// <summary>Upgrades end at the rarity that a player of the level wears.</summary>
    private static readonly int[] HighestLevel = [19, 29, 39, 59, 79];

    /// <summary>What is upgraded, how dearly it is wanted, and the item that stands for it; the hero has none.</summary>
    private static readonly (string Name, float Wanted, int Item)[] Tracks =
    [
        ("hero", 1, 0), ("ranged", 1.2f, 1001005), ("armour", .75f, 1002001), ("helmet", .6f, 1003001), ("melee", .55f, 1001002),
        ("boots", .3f, 1004001), ("amulet", .15f, 1006001), ("left ring", .15f, 1005001), ("right ring", .15f, 1005001),
    ];

    private readonly int[] _levels = new int[Tracks.Length];
    private readonly float[] _materials = new float[Tracks.Length];
    private readonly List<LevelUpData> _ladder = data.ProfileLevelUps[0];
    private float _coins = 150, _experience;

    public int Account { get; private set; }

    public int Hero => _levels[0];

    public int Weapon => _levels[1];

    /// <summary>The levels of coat, cap and boots.</summary>
    public int[] Dress => [_levels[2], _levels[3], _levels[5]];

    public int Rarity => Account switch { < 9 => 0, < 23 => 1, < 34 => 2, < 62 => 3, _ => 4 };

    private float ByRarity => 1 + .1f * Rarity;

    public float DamagePerSecond(int powerUps = 0, float standing = 0)
    {
        var weapon = data.EquipItems[Tracks[1].Item].GetLevelData(Weapon);
        var hit = weapon.Damage * ByRarity + data.Heroes[1].GetLevelData(Hero).RangedDamage;
        var lasting = 1 + MathF.Min(.8f, .009f * Account);
        var critical = 1 + MathF.Min(.5f, .05f + .003f * Account) * (1 + .004f * _levels[6]);
        return hit * lasting * critical / weapon.AttackTime * Abilities * (1 + PowerUp * powerUps + standing);
    }

    public float Health => data.Heroes[1].GetLevelData(Hero).Health * (1 + MathF.Min(.4f, .005f * Account));

    public float Armour =>
        ByRarity * new[] { 2, 3, 5 }.Sum(track => data.EquipItems[Tracks[track].Item].GetLevelData(_levels[track]).Value0);

    public void Take(Income income)
    {
        var growth = Curves.Coin(Account);
        _coins += income.Coins + growth * Gifts.Coins;
        _experience += income.Experience;
        for (var track = 0; track < Tracks.Length; track++)
            _materials[track] += track == 0 ? income.Shards + growth * Gifts.Shards : (income.Insignia + growth * Gifts.Insignia) / (Tracks.Length - 1);
        while (Account < 99 && _experience > _ladder[Account + 1].RequiredExperiences)
            Account++;
    }

    /// <summary>Buys until the most wanted upgrade costs more than he has, and returns the number of upgrades.</summary>
    public int Shop()
    {
        for (var bought = 0; ; bought++)
        {
            var open = Enumerable.Range(0, Tracks.Length).Where(CanUpgrade).ToList();
            if (open.Count == 0)
                return bought;

            var track = open.MinBy(t => (_levels[t] + .5f) / Tracks[t].Wanted);
            var price = Price(track);
            if (price.Price.Count > _coins)
                return bought;

            _coins -= price.Price.Count;
            _materials[track] -= price.Material.Count;
            _levels[track]++;
        }
    }

    private bool CanUpgrade(int track) =>
        _levels[track] < (track == 0 ? Account : HighestLevel[Rarity]) && _materials[track] >= Price(track).Material.Count;

    private UpgradePriceData Price(int track) =>
        track == 0 ? data.Heroes[1].LevelsPrice[Hero + 1] : data.EquipItems[Tracks[track].Item].LevelsPrice[_levels[track] + 1];
}
