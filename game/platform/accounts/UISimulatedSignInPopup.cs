using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>Replaces a provider's sign-in dialog: the player picks a test identity, cancels, or lets the sign-in fail.</summary>
public sealed class UISimulatedSignInPopup : UISimulatedDialog
{
    public LocalizedRichText text = null!;
    public List<UIButtonWrapper> identityButtons = [];

    /// <summary>Marks the identities that have signed in before.</summary>
    public List<Node> usedMarks = [];

    public string Chosen { get; private set; } = "";

    public void Setup(IdSource provider, SimulatedIdentities identities, Action<DialogOutcome> answered)
    {
        Ask(answered);
        text.GenericTextReplacement("account_" + provider.ToString().ToLowerInvariant(), isLocalID: true);
        foreach (var (i, mark) in usedMarks.Index())
            mark.SetActive(identities.IsUsed(SimulatedIdentities.Names[i]));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (i, button) in identityButtons.Index())
            button.AddListener(() =>
            {
                Chosen = SimulatedIdentities.Names[i];
                Answer(DialogOutcome.Accepted);
            });
    }
}
