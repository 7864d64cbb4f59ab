/*
 * Checks that decision trees are read alike from their two forms, XML bytes in SerializedData and
 * a JSON RootNode, and that the values in them keep their types. The tests write only the inner
 * members of a root node; Tree wraps them in a DataNode element with the namespaces, and Offer
 * sends the result through JSON as if it came from a bundle. Offer returns null when the XML
 * cannot be read. The last test applies a resolved value to a component.
 */
using System.Numerics;
using System.Text;
using Gridora.Engine;
using Gridora.Promotions;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Tests.Promotions;

/// <summary>The forms of decision trees, and the kinds of values that they carry.</summary>
public sealed class DataValuesTest : PromoEngineTest
{
    /// <summary>
    /// Tree puts these on the root element, so the fragments can use the short prefixes: i for the
    /// type of a value, x for simple types, a for arrays and dictionaries, n for vectors and z for
    /// references between nodes. Names without a prefix belong to the promotion types.
    /// </summary>
    const string Namespaces = """
        xmlns="http://schemas.datacontract.org/2004/07/Gridora.Promotions" xmlns:i="http://www.w3.org/2001/XMLSchema-instance"
        xmlns:x="http://www.w3.org/2001/XMLSchema" xmlns:z="http://schemas.microsoft.com/2003/10/Serialization/"
        xmlns:a="http://schemas.microsoft.com/2003/10/Serialization/Arrays" xmlns:n="http://schemas.datacontract.org/2004/07/System.Numerics"
        """;

    /// <summary>
    /// The XML counterpart of Authoring.FromLevelFive, with 99 as the upper limit. Members stand in
    /// alphabetical order, the default order of a data contract.
    /// </summary>
    const string FromLevelFive = """
        <Entries><DataNode>
          <UserPropertyInfo i:type="IntUserPropertyInfo"><Max>99</Max><Min>5</Min></UserPropertyInfo>
          <Value><Content i:type="x:boolean">true</Content></Value>
        </DataNode></Entries>
        <MethodId>1</MethodId>
        <Value><Content i:type="x:boolean">false</Content></Value>
        """;

    /// <summary>
    /// The arguments are normal, hovered, pressed and disabled, matching the colours in the XML
    /// sample below.
    /// </summary>
    static readonly ColorSet colours = new(SKColors.White, SKColors.Yellow, SKColors.Red, SKColors.Black);

    [Fact]
    public void A_tree_in_XML_decides_unless_the_offer_also_has_one_in_JSON()
    {
        var (older, both) = (Offer(FromLevelFive)!, Offer(FromLevelFive, new() { Value = true })!);
        // The helper names each offer "older", so the second needs its own name and ID to be
        // loaded beside the first.
        both.Name = both.OfferId = "both";
        Load(older, both);
        // The JSON tree is simply true, while the XML tree needs level 5. If the XML had decided
        // for both, neither would be active yet.
        Assert.Equal(["both"], Active);
        Level = 5;
        Pass(1);
        Assert.Equal(["both", "older"], Active.Order());
    }

    [Fact]
    public void Values_read_from_XML_keep_their_kind_also_through_JSON()
    {
        foreach (var (kind, content, expected) in new (string, string, object)[]
        {
            ("x:float", "0.5", 0.5f),
            ("n:Vector2", "<n:X>1</n:X><n:Y>2</n:Y>", new Vector2(1, 2)),
            ("a:ArrayOfstring", "<a:string>spring</a:string>", new List<string> { "spring" }),
            ("OfferType", "Triggered", OfferType.Triggered),
            ("Color", "<Hex>#ff0000</Hex>", SKColors.Red),
            ("ColorSet", "<Disabled><Hex>#000</Hex></Disabled><Hovered><Hex>#ff0</Hex></Hovered><Normal><Hex>#fff</Hex></Normal><Pressed><Hex>#f00</Hex></Pressed>", colours),
            ("NavigationSettings", "<Down>Buy</Down>", new NavigationSettings(Down: "Buy")),
            ("ArrayOfStoreChanges", "<StoreChanges><ProductToActivate>new</ProductToActivate><ProductToDeactivate>old</ProductToDeactivate></StoreChanges>",
                new[] { new StoreChanges("new", "old") }),
        })
        {
            var offer = Offer($"<Value><Content i:type=\"{kind}\">{content}</Content></Value>")!;
            // With the XML removed, the second reading can only use the JSON that was written from
            // the tree already decoded. The value thus passes through both forms.
            offer.DataAccessDictionary["IsEnabled"].SerializedData = null;
            Assert.Equal(expected, SettingsAsset.FromJson<OfferConfig>(offer.ToJson())!.DataAccessDictionary["IsEnabled"].RootNode!.Resolve());
        }
    }

    [Fact]
    public void A_tree_can_name_a_picture_of_its_bundle()
    {
        var builder = new BundleBuilder();
        // The picture is added first because the JSON tree refers to the returned object, while
        // the XML tree knows it only by its name, "star".
        var star = builder["sale"].AddPicture("star", new Plain(SKColors.Red), 3, 2);
        builder["sale"].AddSettings("visual", new OfferVisual
        {
            DataAccessDictionary =
            {
                ["JSON"] = new() { RootNode = new() { Value = new(star) } },
                ["XML"] = new() { SerializedData = Tree("<Value><Content i:type=\"Sprite\"><Name>star</Name></Content></Value>") },
            },
        });
        builder.Write(Files.Data);
        var visual = Bundle.Open(Path.Combine(Files.Data, "sale"))!.Load<OfferVisual>("visual")!;
        // The picture is 3 wide and 2 high, so a width of 3 from both trees shows that each
        // reached it.
        Assert.All(visual.DataAccessDictionary.Values, access => Assert.Equal(3, ((Sprite)access.RootNode!.Resolve()!).Picture.OwnSize.Width));
    }

    /// <summary>
    /// The fragments fail for different reasons: an unclosed element, an empty value, text for a
    /// number, types that do not fit their place, a missing type, a null dictionary key and a node
    /// that refers back to its own ancestor. Each must make the whole offer null instead of
    /// throwing.
    /// </summary>
    [Theory]
    [InlineData("<Value>")]
    [InlineData("<Value/>")]
    [InlineData("<MethodId>many</MethodId>")]
    [InlineData("<Value><Content i:type=\"OfferConfig\"/></Value>")]
    [InlineData("<Default i:type=\"DisplayType\"/>")]
    [InlineData("<UserPropertyInfo/>")]
    [InlineData("""
        <Value><Content i:type="ArrayOfPromotionDisplayConfig"><PromotionDisplayConfig><SetsData>
          <a:KeyValueOfstringDataValue1BQNozjw><a:Key i:nil="true"/><a:Value i:nil="true"/></a:KeyValueOfstringDataValue1BQNozjw>
        </SetsData></PromotionDisplayConfig></Content></Value>
        """)]
    [InlineData("<Default z:Id=\"1\"><Default z:Ref=\"1\"/></Default>")]
    public void An_offer_with_invalid_XML_is_not_loaded(string members) => Assert.Null(Offer(members));

    [Fact]
    public void A_colour_set_tints_a_button_by_its_state()
    {
        var node = Node.Make("Buy");
        var (image, button) = (node.Show(new Plain(SKColors.White)), node.Add<UIExtendedButton>());
        var tint = node.Add<ButtonTint>(made => made.button = button);
        // Process finds the property by its name and sets it to the resolved value. The image must
        // take the new normal colour at once, without waiting for a change of state.
        new DataAccess { PropertyName = "Colors", RootNode = new() { Value = new(colours with { Normal = SKColors.Blue }) } }.Process(tint);
        Assert.Equal(SKColors.Blue, image.Color);
        button.OnPointerDown(null!);
        Assert.Equal(colours.Pressed, image.Color);
        // The button is still held down here, so the disabled colour has to win over the pressed
        // one.
        button.Interactable = false;
        Assert.Equal(colours.Disabled, image.Color);
    }

    /// <summary>An offer as it is read from a bundle, with the members of its tree's root in XML.</summary>
    static OfferConfig? Offer(string members, DataNode? json = null) => SettingsAsset.FromJson<OfferConfig>(new OfferConfig
    {
        Name = "older",
        DataAccessDictionary =
        {
            ["IsEnabled"] = new() { PropertyName = "IsEnabled", RootNode = json, SerializedData = Tree(members) },
        },
    }.ToJson());

    /// <summary>
    /// The members go in unchecked, which lets the tests pass malformed XML on to the reader.
    /// </summary>
    static byte[] Tree(string members) => Encoding.UTF8.GetBytes($"<DataNode {Namespaces}>{members}</DataNode>");
}
