/*
 * Turns a design record and a level into a ready-wired ability for BaseAbilitiesModule.AddSlot.
 * The level's row names the class, a table of constructors makes it, and mapping and injection
 * then fill it. The caller still has to set the caster and later run Initialize.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

internal sealed class AbilityFactory
{
    /// <summary>Constructors by the class type that the sheet names.</summary>
    private static readonly Dictionary<string, Func<BaseAbility>> Classes = new()
    {
        ["Charge"] = () => new ChargeAbility(),
        ["Leap"] = () => new LeapAbility(),
        ["Beam"] = () => new BeamAbility(),
        ["Crosswise"] = () => new CrosswiseAbility(),
        ["Prowl"] = () => new ProwlAbility(),
        ["Wings"] = () => new WingsAbility(),
        ["FireRun"] = () => new FireRunAbility(),
        ["Tremor"] = () => new TremorAbility(),
        ["Lanes"] = () => new LanesAbility(),
        ["Verse"] = () => new VerseAbility(),
        ["Sidings"] = () => new SidingsAbility(),
        ["Seats"] = () => new SeatsAbility(),
        ["Slices"] = () => new SlicesAbility(),
        ["Gaze"] = () => new GazeAbility(),
        ["Refuge"] = () => new RefugeAbility(),
        ["Chain"] = () => new ChainAbility(),
        ["Parcel"] = () => new ParcelAbility(),
        ["Multishot"] = () => new MultishotAbility(),
        ["LightningNova"] = () => new LightningNovaAbility(),
        ["FrostNova"] = () => new FrostNovaAbility(),
        ["WaveOfForce"] = () => new WaveOfForceAbility(),
        ["Test"] = () => new TestAbility(),
    };

    /// <summary>Null for missing data or an unknown class type.</summary>
    public BaseAbility? Create(AbilityData? data, int level)
    {
        // An ability list may hold nulls, so this passes without an error in the log.
        if (data is null)
            return null;
        var row = data.GetLevelData(level);
        if (!Classes.TryGetValue(row.ClassType, out var make))
        {
            // On null AddSlot adds no slot, so the next ability takes the index that this one
            // would have had.
            Log.Error($"Ability {data.ID} is of no known class: {row.ClassType}");
            return null;
        }

        // A new instance each time: a running cast, its caster and its target are kept in the
        // ability itself.
        var ability = make();
        DI.Map(ability, data);
        DI.Map(ability, row);
        DI.Inject(ability, Workflow.Instance.DIContainer);
        return ability;
    }
}
