namespace Quendal.Dungeon;

/// <summary>The second spin of a wheel is a gift of its own: whoever goes on after the first one still finds it.</summary>
internal sealed class SecondSpin(OpenRouletteRegion wheel) : Component, IGift
{
    public bool IsTaken => wheel.IsSecondSpinTaken;

    public void Empty() => wheel.EmptySecondSpin();
}
