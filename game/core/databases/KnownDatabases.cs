using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Flags by country or language code. It must contain "us", the fallback for missing flags.</summary>
public sealed class FlagsDatabase : DictionaryDatabase<Sprite>;

/// <summary>The pictures on the cards of the slot machine.</summary>
public sealed class SlotSpriteDatabase : DictionaryDatabase<Sprite>;

/// <summary>The pictures of the bonuses that a card gives in addition to yards.</summary>
public sealed class SlotBonusDatabase : DictionaryDatabase<Sprite>;

/// <summary>The pictures of division rewards.</summary>
public sealed class DivisionRewardDatabase : DictionaryDatabase<Sprite>;

/// <summary>The avatars of the tutorial characters.</summary>
public sealed class TutorialAvatarsDatabase : DictionaryDatabase<Sprite>;

/// <summary>The crests that a club can choose from.</summary>
public sealed class TeamLogosDatabase : DictionaryDatabase<Sprite>
{
    /// <summary>For a player without a team.</summary>
    public Sprite? noTeamSprite;

    public int GetSize() => this.Count();

    /// <summary>In the order in which they were added.</summary>
    public List<Sprite> GetAll() => [.. this];

    public Sprite? TryGetSprite(string? name) => Get(name);
}

/// <summary>Trophies, keyed by cup id, "_" and a place from 1 to 3. The cup id alone is the key of the cup's icon.</summary>
public sealed class CupsPrefabsDatabase : DictionaryDatabase<Template>
{
    public Template? defaultPrefab;
}

/// <summary>The shop's product visuals, by the image id of the catalogue.</summary>
public sealed class ShopDatabase : DictionaryDatabase<Template>
{
    public Template? defaultPrefab;
}

/// <summary>UI templates that are instantiated on demand.</summary>
public sealed class UIPresetDatabase : DictionaryDatabase<Template>
{
    public List<string> GetPresetNames() => [.. this.Select(preset => preset.Name)];
}

/// <summary>The settings of the features, by the name of their type.</summary>
public sealed class SettingsDatabase : DictionaryDatabase<Asset>;
