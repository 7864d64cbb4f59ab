using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>An offer's look as it is delivered in a bundle: which layout, with which texts, colours and goods.</summary>
public sealed class OfferVisual : SettingsAsset
{
    public enum Kind { Popup, Banner, Packs }

    public enum PackFamily { EarlySeason, MidSeason, SuperBall }

    public Kind Layout { get; set; }

    /// <summary>A text id, like <see cref="Text"/>. In a popup, a line break separates the two lines of the wordmark.</summary>
    public string Title { get; set; } = "";

    public string Text { get; set; } = "";

    /// <summary>Three colours, from the top down.</summary>
    public SKColor[] Sky { get; set; } = [];

    public bool HasTimer { get; set; } = true;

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

        /// <summary>A text id: the name of a pack, or else the label of a button that shows no price.</summary>
        public string Label { get; set; } = "";

        /// <summary>A pack's product type in the rules' records.</summary>
        public string Pack { get; set; } = "";

        /// <summary>One to three wallet product ids, the most prominent first.</summary>
        public string[] Goods { get; set; } = [];
    }
}
