/*
 * Covers two parts of the rules that switch layout elements: the comparison of a number with a
 * text parameter, and a controller whose rule waits for values from a promotion. The second test
 * builds a layout template, copies it, delivers the offer values through the bridges and watches
 * the copy's targets.
 */
using Gridora.Engine;
using Gridora.Promotions;
using Gridora.Rules;
using Gridora.Tests.Core;
using Gridora.Ui;

namespace Gridora.Tests.Rules;

public sealed class ElementActivationTest : CoreTest
{
    /// <summary>
    /// An operator must be the first character, and "&gt;=" is not one of them. Two numbers form an
    /// open range, so "4, 6" takes 5 but "5,6" does not. An unreadable lower bound sets no limit,
    /// while a bare number or three numbers never match here.
    /// </summary>
    [Theory]
    [InlineData("=5", true)]
    [InlineData("= 5", true)]
    [InlineData(" =5", false)]
    [InlineData(">4", true)]
    [InlineData(">5", false)]
    [InlineData("<6", true)]
    [InlineData(">=5", false)]
    [InlineData("5", false)]
    [InlineData("4, 6", true)]
    [InlineData("5,6", false)]
    [InlineData("x,6", true)]
    [InlineData("4,6,8", false)]
    public void Numeric_parameters_for_five(string parameter, bool expected) => Assert.Equal(expected, ComparisonUtils.CompareNumericParameter(parameter, 5));

    [Fact]
    public void A_copied_layout_switches_its_own_targets_once_all_offer_values_have_arrived()
    {
        Make<GR_ElementsActivation>();
        RuledActionData.CurrentPurchasedProductID = "gold_small";
        var copy = Template.Of("Offer", root =>
        {
            var button = root.Child("Button").Add<UIExtendedButton>();
            var controller = root.Add<UIElementsActivationController>();
            // The third target has no object or component and must do no harm. "product" and
            // "other" are keys that the bridges below replace with offer values.
            controller.rules.Add(new(
                [new(TargetType.SCENE_OBJECT, root.Child("Ribbon")), new(TargetType.EXTENDED_BUTTON, Component: button), new(TargetType.BUTTON)],
                "LAST_PURCHASED_PRODUCT",
                [new("other", true), new("product", false), new("gold_small", true)],
                DefaultValue: true));
            var bridges = root.Add<UIElementsActivationPromoBridgeController>();
            bridges.controllers.Add(controller);
            foreach (var key in new[] { "product", "other" })
                bridges.promoBridges.Add(root.Child(key).Add<UIElementsActivationPromoBridge>(bridge => bridge.keyName = key));
        }).Copy();
        var target = copy.Get<UIElementsActivationController>()!.rules[0].Targets;
        (bool, bool) State() => (target[0].SceneObject!.Active, ((UIExtendedButton)target[1].Component!).Interactable);
        // The copied rule must point at the copy's own ribbon, not at the template's.
        Assert.Same(copy, target[0].SceneObject!.Parent);

        var copied = copy.Get<UIElementsActivationPromoBridgeController>()!.promoBridges;
        Assert.True(((IPromoSetTarget)copied[0]).ApplySetOperation("SetValue", "gold_small"));
        copied[0].ReloadComponent();
        // One of the two values is still missing, so nothing is switched yet.
        Assert.Equal((true, true), State());
        copied[1].ReloadComponent();
        // "product" now stands for "gold_small", the last purchase. That entry comes before the
        // literal "gold_small" entry, so its false wins over the later true.
        Assert.Equal((false, false), State());
    }
}
