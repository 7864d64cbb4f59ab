using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>The result of a play. It has a card for each side and shows the winner's.</summary>
public sealed class UIActionResultContainer : Component
{
    /// <summary>The card of the match's home team, which is the second team and stands on the right.</summary>
    public UIActionResult homeResult = null!;

    public UIActionResult awayResult = null!;

    /// <summary>The result that returns after a passing one.</summary>
    ActionResultData? standing;

    public bool IsShown => homeResult.Node.ActiveSelf || awayResult.Node.ActiveSelf;

    /// <summary>
    /// Builds the play screen's form over the whole page: a celebration above the field, and the card in place of the slot cards.
    /// It takes no input. Add whatever must stay in front of it afterwards.
    /// </summary>
    public static UIActionResultContainer BuildStage(Node page) => Build(page, ResultStageLayout.Build);

    /// <summary>Builds the compact form, which fills a list row.</summary>
    public static UIActionResultContainer BuildRow(Node row) => Build(row, ResultRowLayout.Build);

    public void Setup(ActionResultData result, bool animate)
    {
        standing = result;
        Choose(result).Setup(result, animate);
    }

    /// <summary>Shows the result of another play briefly, without sound or celebration.</summary>
    public void SetupVolatile(ActionResultData result) => Choose(result).SetupVolatile(result, RestoreStanding);

    public void HideActionResult()
    {
        standing = null;
        homeResult.HideActionResult();
        awayResult.HideActionResult();
    }

    static UIActionResultContainer Build(Node parent, Func<Node, bool, UIActionResult> buildCard)
    {
        var node = parent.Fill(name: "Result");
        RightToLeftMirror.Exclude(node);
        return node.Add<UIActionResultContainer>(container =>
            (container.awayResult, container.homeResult) = (buildCard(node, true), buildCard(node, false)));
    }

    UIActionResult Choose(ActionResultData result)
    {
        Node.SetActive(true);
        (result.HomeIsWinning ? awayResult : homeResult).HideActionResult();
        return result.HomeIsWinning ? homeResult : awayResult;
    }

    void RestoreStanding()
    {
        if (standing is null)
            HideActionResult();
        else
            Setup(standing, animate: false);
    }
}
