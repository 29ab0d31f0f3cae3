namespace Quendal.Characters;

/// <summary>Stands on a hero's body and dresses it.</summary>
internal abstract class Wardrobe : Component
{
    public abstract void Wear(Outfit outfit);
}
