using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>Shows the yards that other players gain, each on the side of the player's team.</summary>
public sealed class UIPlayerScoreFeedbackSection : Component
{
    public UIPlayerScoreFeedback leftFeedback = null!;
    public UIPlayerScoreFeedback rightFeedback = null!;

    /// <summary>Builds the two pop-ups at the ends of a strip.</summary>
    public static UIPlayerScoreFeedbackSection Build(Node parent, float x, float y, float width)
    {
        var node = parent.At(x, y, width, UIPlayerScoreFeedback.Height, "Gains");
        RightToLeftMirror.Exclude(node);
        return node.Add<UIPlayerScoreFeedbackSection>(section =>
        {
            section.leftFeedback = UIPlayerScoreFeedback.Build(node, 0, isLeft: true);
            section.rightFeedback = UIPlayerScoreFeedback.Build(node, width - UIPlayerScoreFeedback.Width, isLeft: false);
        });
    }

    /// <summary>Colours the local player's side blue and the other one red.</summary>
    public void Setup(bool isLeftTeam)
    {
        leftFeedback.Setup(isLeftTeam ? Palette.Blue : Palette.Red);
        rightFeedback.Setup(isLeftTeam ? Palette.Red : Palette.Blue);
    }

    /// <summary>Ignores pushes of other plays, and the local player's own.</summary>
    public void ShowWithData(ActionEventData push, string actionId)
    {
        if (push.ActionId != actionId || push.PlayerId == PlayerData.UserInfo.UserId || Managers.Get<ActionsManager>()?.GetAction(actionId) is not { } play)
            return;
        (push.TeamId == play.FirstTeam.TeamId ? leftFeedback : rightFeedback).ShowWithData(push);
    }
}
