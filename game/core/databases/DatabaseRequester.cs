/*
 * Turns an id into a sprite or template: the nested classes fetch a database through
 * Databases.Get, build the key it uses and look that up. The lookups are null-conditional, so a
 * database that is not loaded acts like one without the entry. Some requests supply a fallback
 * picture and still return false, so the return value, not the picture, tells whether the id was
 * found. GenericSpriteRequest tries several of the other requests in turn and depends on that
 * difference.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Gridora.Engine;
using Varnu.Teams;

namespace Gridora.Core;

/// <summary>Finds shipped pictures and templates by the ids that the server and the configuration use.</summary>
public static partial class DatabaseRequester
{
    public static class FlagRequest
    {
        /// <summary>Gets the flag of a country or language. If there is none, gets the "us" flag and returns false.</summary>
        public static bool TryGetFlag(string? code, out Sprite? flag)
        {
            var flags = Databases.Get<FlagsDatabase>();
            flag = flags?.Get(code);
            if (flag is not null)
                return true;
            // The result stays false even when this finds a flag. The flag is null only if "us" is
            // missing too or the database is not loaded.
            flag = flags?.Get("us");
            return false;
        }
    }

    public static class CupsPrefabsRequest
    {
        /// <summary>Returns the trophy for a place. Places below third use the third-place trophy.</summary>
        public static Template? GetCupGameObject(string? cupId, int placement)
        {
            var cups = Databases.Get<CupsPrefabsDatabase>();
            // For cup id "gold", place 2 looks up "gold_2", while place 7 looks up "gold_3", as
            // does 0. An empty cup id gives a null key, which finds nothing and so leads to the
            // default trophy.
            return cups?.Get(string.IsNullOrEmpty(cupId) ? null : $"{cupId}_{(placement is 1 or 2 ? placement : 3)}") ?? cups?.defaultPrefab;
        }

        /// <summary>
        /// Uses the cup id alone as the key, without a place. The default trophy is not used here,
        /// so an unknown cup returns false.
        /// </summary>
        public static bool TryGetCupIcon(string? cupId, [NotNullWhen(true)] out Sprite? icon) =>
            (icon = IconOf(Databases.Get<CupsPrefabsDatabase>()?.Get(cupId))) is not null;
    }

    public static class ShopRequest
    {
        public static Template? GetProductGameObject(string? productId)
        {
            var products = Databases.Get<ShopDatabase>();
            return products?.Get(productId) ?? products?.defaultPrefab;
        }

        /// <summary>
        /// Unlike GetProductGameObject, this does not fall back to the default template; otherwise
        /// every id would seem to have an icon.
        /// </summary>
        public static bool TryGetProductIcon(string? productId, [NotNullWhen(true)] out Sprite? icon) =>
            (icon = IconOf(Databases.Get<ShopDatabase>()?.Get(productId))) is not null;
    }

    public static class PresetRequest
    {
        public static bool TryGetPresetObject(string? name, [NotNullWhen(true)] out Template? preset) =>
            (preset = Databases.Get<UIPresetDatabase>()?.Get(name)) is not null;
    }

    public static class SlotSpriteRequest
    {
        /// <summary>
        /// An empty id becomes a null name, which finds nothing, so GetSpriteName can rely on a
        /// real id.
        /// </summary>
        public static bool TryRequestSpriteByProductId(string? productId, bool isJackpot, [NotNullWhen(true)] out Sprite? sprite) =>
            TryRequestSprite(string.IsNullOrEmpty(productId) ? null : GetSpriteName(productId, isJackpot), out sprite);

        public static bool TryRequestSprite(string? name, [NotNullWhen(true)] out Sprite? sprite) =>
            (sprite = Databases.Get<SlotSpriteDatabase>()?.Get(name)) is not null;

        static string GetSpriteName(string productId, bool isJackpot)
        {
            const string Combo = "_combo";
            // Ids of experience and energy share a few pictures, whatever else the id says. An
            // experience id with a 3 anywhere in it gives "experience_3", and with a jackpot the
            // final name is "sp_slot_experience_3_combo".
            var body = productId.ConvertToProduct() switch
            {
                Product.Experience => productId.Contains('3') ? "experience_3" : "experience_1",
                Product.Energy => "energy_1",
                _ => productId,
            };
            // The last arm above keeps the id as it is, so the body may already end in the suffix;
            // the second check stops it from being added twice.
            if ((isJackpot || productId.EndsWith(Combo, StringComparison.Ordinal)) && !body.EndsWith(Combo, StringComparison.Ordinal))
                body += Combo;
            return productId.Contains(SlotPrefix) ? body : SlotPrefix + body;
        }
    }

    public static class SlotBonusSpriteRequest
    {
        /// <summary>
        /// The id goes behind the prefix unchanged, without the product mapping that the slot cards
        /// use.
        /// </summary>
        public static bool TryRequestSpriteByProductId(string? productId, [NotNullWhen(true)] out Sprite? sprite) =>
            (sprite = Databases.Get<SlotBonusDatabase>()?.Get(SlotPrefix + productId)) is not null;
    }

    public static class DivisionRewardSpriteRequest
    {
        public static bool TryRequestSpriteByProductId(string? productId, [NotNullWhen(true)] out Sprite? sprite)
        {
            // Experience and energy have one picture each here, so the amount in the id makes no
            // difference, unlike on the slot cards.
            var name = productId.ConvertToProduct() switch
            {
                Product.Experience => "experience_1",
                Product.Energy => "energy_1",
                _ => productId,
            };
            return (sprite = Databases.Get<DivisionRewardDatabase>()?.Get(SlotPrefix + name)) is not null;
        }
    }

    public static partial class TeamLogoRequest
    {
        public static bool TryRequestLogo(string? name, [NotNullWhen(true)] out Sprite? logo) =>
            (logo = Databases.Get<TeamLogosDatabase>()?.TryGetSprite(name)) is not null;

        /// <summary>
        /// The index is padded to at least two digits: 7 gives "sp_TeamLogo_07" and 12 gives
        /// "sp_TeamLogo_12".
        /// </summary>
        public static Sprite? RequestLogo(uint index) =>
            Databases.Get<TeamLogosDatabase>()?.TryGetSprite("sp_TeamLogo_" + index.ToString("00", CultureInfo.InvariantCulture));

        /// <summary>A team without a logo gets the first one.</summary>
        public static Sprite? RequestLogo(TeamLogo? logo) => RequestLogo(logo?.Bg ?? 0);

        /// <summary>
        /// No team gives null, not the default logo; only a team that exists can get logo 0.
        /// </summary>
        public static Sprite? RequestLogo(Team? team) => team is null ? null : RequestLogo(team.Logo);

        public static Sprite? RequestDefaultLogo() => RequestLogo(0);

        public static Sprite? RequestNoTeamLogo() => Databases.Get<TeamLogosDatabase>()?.noTeamSprite;

        public static IReadOnlyList<Sprite> RequestAllLogos() => Databases.Get<TeamLogosDatabase>()?.GetAll() ?? [];

        /// <summary>The number of logos that a team can choose, which excludes the default one.</summary>
        public static int RequestLogosCount() => Math.Max(0, (Databases.Get<TeamLogosDatabase>()?.GetSize() ?? 0) - 1);
    }

    public static class TutorialAvatarRequest
    {
        /// <summary>Gets the avatar of a tutorial character. If there is none, gets the default avatar and returns false.</summary>
        public static bool TryGetTutorialAvatar(string? playerName, out Sprite? avatar)
        {
            avatar = Databases.Get<TutorialAvatarsDatabase>()?.Get("sp_avatar_" + playerName);
            if (avatar is not null)
                return true;
            // This fallback comes from the sprite cache, not from the database, and is null while
            // no cache is registered.
            avatar = Managers.Get<ISpriteCache>()?.DefaultAvatar;
            return false;
        }
    }

    public static class GenericSpriteRequest
    {
        /// <summary>
        /// A delegate type of its own is needed because Func cannot have an out parameter. The
        /// nullable sprite lets methods with a fallback, such as TryGetFlag, fit as well.
        /// </summary>
        delegate bool Request(string id, out Sprite? sprite);

        /// <summary>
        /// The order decides which picture wins when several databases know the id: slot bonuses
        /// come first and division rewards last.
        /// </summary>
        static readonly Request[] requests =
        [
            SlotBonusSpriteRequest.TryRequestSpriteByProductId,
            (string id, out Sprite? sprite) => SlotSpriteRequest.TryRequestSpriteByProductId(id, false, out sprite),
            SlotSpriteRequest.TryRequestSprite,
            TeamLogoRequest.TryRequestLogo,
            FlagRequest.TryGetFlag,
            CupsPrefabsRequest.TryGetCupIcon,
            ShopRequest.TryGetProductIcon,
            DivisionRewardSpriteRequest.TryRequestSpriteByProductId,
        ];

        /// <summary>Searches all sprite databases for the id and gets the first match.</summary>
        public static bool TryGetSpriteByID(string? id, [NotNullWhen(true)] out Sprite? sprite)
        {
            sprite = null;
            if (string.IsNullOrEmpty(id))
                return false;
            // For an unknown code TryGetFlag hands out the "us" flag but returns false, so the
            // search goes on to the cups instead of stopping at a wrong picture.
            foreach (var request in requests)
                if (request(id, out sprite) && sprite is not null)
                    return true;
            sprite = null;
            return false;
        }
    }

    const string SlotPrefix = "sp_slot_";

    /// <summary>
    /// The search includes inactive nodes, so a hidden image counts too. A missing template or one
    /// without an image gives null, which the callers report as false.
    /// </summary>
    static Sprite? IconOf(Template? template) => template?.Root.Below<Image>(withInactive: true)?.Sprite;
}
