namespace Quendal.Engine;

public abstract class Collider : Component;
