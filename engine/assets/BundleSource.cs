namespace Gridora.Engine;

/// <summary>The content of one bundle category. Its members run on a server thread and without a game, so they can't use the scene.</summary>
public abstract class BundleSource
{
    /// <summary>The category's name without the platform prefix.</summary>
    public abstract string Category { get; }

    /// <summary>The category is packed again whenever this text changes. Content that depends on the date overrides it.</summary>
    public virtual string Edition(DateTimeOffset now) => "";

    /// <param name="now">The server's time.</param>
    public abstract void Fill(BundleBuilder bundles, DateTimeOffset now);
}
