using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Flags by the code of a country or language. There must be one named "us": it stands for all that are missing.</summary>
public sealed class FlagsDatabase : DictionaryDatabase<Sprite>;

/// <summary>The pictures on the cards of the slot machine.</summary>
public sealed class SlotSpriteDatabase : DictionaryDatabase<Sprite>;

/// <summary>The pictures of what a card gives beside the yards.</summary>
public sealed class SlotBonusDatabase : DictionaryDatabase<Sprite>;

/// <summary>The pictures of what a division gives its best.</summary>
public sealed class DivisionRewardDatabase : DictionaryDatabase<Sprite>;

/// <summary>The players who are only there to teach.</summary>
public sealed class TutorialAvatarsDatabase : DictionaryDatabase<Sprite>;

/// <summary>The crests that a club can choose from.</summary>
public sealed class TeamLogosDatabase : DictionaryDatabase<Sprite>
{
    /// <summary>For a player without a team.</summary>
    public Sprite? noTeamSprite;
}

/// <summary>Trophies by their cup's id, "_" and a place from 1 to 3; by the bare id the one that shows the cup's icon.</summary>
public sealed class CupsPrefabsDatabase : DictionaryDatabase<Template>
{
    public Template? defaultPrefab;
}

/// <summary>What the shop shows of a product, by the product's id.</summary>
public sealed class ShopDatabase : DictionaryDatabase<Template>
{
    public Template? defaultPrefab;
}

/// <summary>Parts of screens that are made on demand.</summary>
public sealed class UIPresetDatabase : DictionaryDatabase<Template>;

/// <summary>The settings of the features, by the name of their type.</summary>
public sealed class SettingsDatabase : DictionaryDatabase<Asset>;
