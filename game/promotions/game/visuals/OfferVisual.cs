using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>An offer's look as it is delivered in a bundle: which layout, with which texts, colours and goods.</summary>
public sealed class OfferVisual : SettingsAsset
{
    public enum Kind { Popup, Banner, Packs }

    public enum PackFamily { EarlySeason, MidSeason, SuperBall }

    /// <summary>What happens to a button when its action has reached its limit.</summary>
    public enum LimitEffect { None, Disable, Remove }

    public Kind Layout { get; set; }

    /// <summary>A text id, like <see cref="Text"/>. In a popup, a line break separates the two lines of the wordmark.</summary>
    public string Title { get; set; } = "";

    public string Text { get; set; } = "";

    /// <summary>Three colours, from the top down.</summary>
    public SKColor[] Sky { get; set; } = [];

    /// <summary>Literal texts that replace <see cref="Text"/>, by the beginning of a language's id, such as "es".</summary>
    public Dictionary<string, string> TextByLanguage { get; set; } = [];

    public bool HasTimer { get; set; } = true;

    /// <summary>Whether the timer counts down to the end of the final that the special deal belongs to.</summary>
    public bool EndsWithFinal { get; set; }

    /// <summary>Sets a property of a node, or of a component on it, from game data. The key is the node's path, such as "Timer".</summary>
    public Dictionary<string, DataAccess> DataAccessDictionary { get; set; } = [];

    /// <summary>One for a popup or banner; up to six for packs.</summary>
    public Item[] Items { get; set; } = [];

    public PackFamily Family { get; set; }

    /// <summary>A button and the goods that are shown with it.</summary>
    public sealed class Item
    {
        public string ActionId { get; set; } = "";

        /// <summary>The catalogue id whose price and amounts are shown; empty if the button buys nothing.</summary>
        public string PurchaseId { get; set; } = "";

        public bool CostsGold { get; set; }

        /// <summary>The text id of a button that shows no price.</summary>
        public string Label { get; set; } = "";

        /// <summary>A pack's product type in the rules' records.</summary>
        public string Pack { get; set; } = "";

        /// <summary>One to three wallet product ids, the most prominent first.</summary>
        public string[] Goods { get; set; } = [];

        /// <summary>Whether the catalogue's picture of the purchase replaces that of the first goods.</summary>
        public bool ShowsPurchase { get; set; }

        /// <summary>Tints the first picture.</summary>
        public SKColor Tint { get; set; } = SKColors.White;

        /// <summary>Whether the uses of a limited action are shown.</summary>
        public bool ShowsUses { get; set; }

        public LimitEffect AtLimit { get; set; }
    }
}
