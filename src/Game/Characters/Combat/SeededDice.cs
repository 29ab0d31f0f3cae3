namespace Quendal.Characters;

/// <summary>Seeds the rules' dice for a while: <c>using (new SeededDice(seed)) ...</c>. Afterwards they go on as if nothing had been drawn.</summary>
internal readonly ref struct SeededDice
{
    private readonly ulong _state;

    public SeededDice(int seed)
    {
        _state = Dice.Rules.State;
        Dice.Rules.Seed(seed);
    }

    public void Dispose() => Dice.Rules.State = _state;
}
