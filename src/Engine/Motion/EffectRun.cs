namespace Quendal.Engine;

/// <summary>Effects on their way, each at its time. One that fails is logged on its own and holds up no other.</summary>
internal sealed class EffectRun(Component owner)
{
    private int _run;

    /// <summary>Puts all back to their beginning.</summary>
    public void Rewind(List<Effect> effects)
    {
        _run++;
        foreach (var effect in effects)
            effect.Rewind();
    }

    /// <summary>Applies the effects up to that time. False when one of them restarted or stopped the whole sequence.</summary>
    public bool Follow(List<Effect> effects, float time)
    {
        var now = _run;
        for (var i = 0; i < effects.Count && now == _run; i++)
        {
            try
            {
                effects[i].Follow(time);
            }
            catch (Exception failure)
            {
                owner.Report(effects[i].GetType().Name, failure);
            }
        }
        return now == _run;
    }
}
