/*
 * Maps property names from campaign data to typed setters for offers, triggers, the campaign list
 * and interface nodes. Find picks the entry by name and checks that the target has the right type;
 * the caller then uses Accepts to test a value and Set to assign it. CampaignValidator goes
 * through the same table, so a name or value type that is missing here gets the asset refused. To
 * open a property to data, add an entry to the table.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>The only properties that a data access can set. Campaign data is downloaded, so it never reaches others by reflection.</summary>
static class BindableProperties
{
    /// <summary>
    /// Names must be unique across all target types, not just within one: a duplicate makes
    /// ToDictionary throw while the class is initialized, and every later use of the class fails as
    /// well.
    /// </summary>
    static readonly Property[] table =
    [
        Of<OfferConfig, bool>("ShouldInstanceOffer", (offer, value) => offer.ShouldInstanceOffer = value),
        Of<OfferConfig, bool>("IsAuto", (offer, value) => offer.IsAuto = value),
        Of<OfferConfig, bool>("IsVisible", (offer, value) => offer.IsVisible = value),
        Of<OfferConfig, bool>("IsEnabled", (offer, value) => offer.IsEnabled = value),
        ListOf<OfferConfig, PromotionDisplayConfig>("DisplayConfigs", (offer, value) => offer.DisplayConfigs = value),
        ListOf<OfferConfig, StoreChanges>("StoreChanges", (offer, value) => offer.StoreChanges = value),
        ListOf<OfferConfig, ActionConfig>("ActionConfigs", (offer, value) => offer.ActionConfigs = value),
        Of<TriggerConfig, bool>("WillActivate", (trigger, value) => trigger.WillActivate = value),
        ListOf<TriggerConfig, string>("OnActivateEvents", (trigger, value) => trigger.OnActivateEvents = [.. value]),
        ListOf<PackageFile, string>("PersistentDependencies", (list, value) => list.PersistentDependencies = value),
        ListOf<PackageFile, string>("ImplicitDependencies", (list, value) => list.ImplicitDependencies = value),
        ListOf<PackageFile, string>("DownloadList", (list, value) => list.DownloadList = value),

        Of<Node, bool>("Active", (node, value) => node.SetActive(value)),
        Of<Node, Vector2>("Position", (node, value) => node.Rect.Position = value),
        Of<Node, Vector2>("SizeDelta", (node, value) => node.Rect.SizeDelta = value),
        Of<Node, Vector2>("AnchorMin", (node, value) => node.Rect.AnchorMin = value),
        Of<Node, Vector2>("AnchorMax", (node, value) => node.Rect.AnchorMax = value),
        Of<Node, Vector2>("Pivot", (node, value) => node.Rect.Pivot = value),
        Of<Node, Vector3>("Scale", (node, value) => node.Rect.Scale = value),
        Of<Node, Vector3>("Rotation", (node, value) => node.Rect.Rotation = value),
        Of<Component, bool>("Enabled", (component, value) => component.Enabled = value),
        Of<Graphic, SKColor>("Color", (graphic, value) => graphic.Color = value),
        Of<Image, Sprite>("Sprite", (image, value) => image.Sprite = value),
        Of<Text, string>("Content", (text, value) => text.Content = value),
        Of<Text, TextAlign>("Align", (text, value) => text.Style = text.Style with { Align = value }),
        Of<Group, float>("Alpha", (group, value) => group.Alpha = value),
        Of<UIExtendedButton, bool>("Interactable", (button, value) => button.Interactable = value),
        Of<ButtonTint, ColorSet>("Colors", (tint, value) => tint.Colors = value),
        Of<ProductTextComponent, string>("OriginalString", (text, value) => text.OriginalString = value),
        Of<ProductTextComponent, bool>("LocalizeString", (text, value) => text.LocalizeString = value),
        Of<ProductTextComponent, ProductInfoOperation>("Operation", (text, value) => text.Operation = value),
    ];

    /// <summary>
    /// Must stay below the table, because static fields are initialized in the order of the text.
    /// </summary>
    static readonly Dictionary<string, Property> byName = table.ToDictionary(property => property.Name);

    /// <summary>
    /// Targets of a derived type match too. Asking for IsAuto on a trigger gives null, as that
    /// entry belongs to OfferConfig.
    /// </summary>
    public static Property? Find(object target, string name) =>
        byName.TryGetValue(name, out var property) && property.Target.IsInstanceOfType(target) ? property : null;

    /// <summary>
    /// The value must already have the type TValue, since nothing is converted: for Alpha, which
    /// takes a float, a boxed int 1 is not accepted.
    /// </summary>
    static Property Of<TTarget, TValue>(string name, Action<TTarget, TValue> set) =>
        new(name, typeof(TTarget), value => value is TValue, (target, value) =>
        {
            // Null or a value of another type leaves the property as it is. The cast of the target
            // relies on the type check in Find.
            if (value is TValue typed)
                set((TTarget)target, typed);
        });

    /// <summary>No value empties the list.</summary>
    static Property ListOf<TTarget, TItem>(string name, Action<TTarget, TItem[]> set) =>
        new(name, typeof(TTarget), value => value is IEnumerable<TItem>, (target, value) =>
        {
            // A value of another type is ignored, while null gives an empty array. The items are
            // copied into a new array, so the target doesn't share a collection with the data
            // access.
            if (value is null or IEnumerable<TItem>)
                set((TTarget)target, [.. value as IEnumerable<TItem> ?? []]);
        });

    /// <summary>
    /// Accepts expects a value that is not null, so callers deal with null first; Set takes null as
    /// well.
    /// </summary>
    public sealed record Property(string Name, Type Target, Predicate<object> Accepts, Action<object, object?> Set);
}
