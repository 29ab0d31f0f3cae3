/*
 * Runs an endless routine on CurseModule, since a curse has no routines of its own, and keeps its
 * handle so that cleansing can stop it.
 */
using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>The hero slowly loses health.</summary>
internal sealed class DeathThroesCurse : BaseCurse
{
    [Inject] internal CurseModule? _curseModule;
    [Inject(DIConstants.Player)] internal AttributesModule? _attributes;

    private Routine? _bleeding;

    /// <summary>In seconds.</summary>
    public float Interval { get; set; }

    /// <summary>A share of the full health.</summary>
    public float Injury { get; set; }

    public override void Activate() => _bleeding = _curseModule?.Run(IE_Bleed());

    public override void Deactivate() => _bleeding?.Stop();

    private IEnumerator IE_Bleed()
    {
        while (true)
        {
            yield return After.Seconds(Interval);
            // With 100 full health and an Injury of 0.05 each turn takes 5, but at 4 health only
            // 3, so bleeding alone never kills.
            Hurt(_attributes, Injury);
        }
    }
}
