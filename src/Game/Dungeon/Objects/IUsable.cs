namespace Quendal.Dungeon;

/// <summary>Whoever may use things.</summary>
internal interface IUser
{
    bool CanUse(IUsable usable);
}

/// <summary>Whatever can be used.</summary>
internal interface IUsable
{
    SceneObject UsableTransform { get; }

    float UsableRadius { get; }

    bool CanBeUsed(IUser user);

    void Use(IUser user, Vector3 point, Vector3 normal);
}
