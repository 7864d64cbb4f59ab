namespace Gridora.MatchPlay;

/// <summary>The product ids that the play screen treats specially.</summary>
static class ProductIds
{
    public const string Progression = "progression";
    public const string Experience = "xp";
    public const string Defence = "defence";
    public const string Attack = "attack";
    public const string Gift = "gift";
}
