namespace Gridora.Promotions;

/// <summary>Names the user whose promotion state is loaded and saved. It is asked on every access.</summary>
public abstract class PersistenceDelegate
{
    protected string userId = "";

    public virtual string? UserId => userId.Length > 0 ? userId : null;
}
