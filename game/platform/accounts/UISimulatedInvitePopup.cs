/*
 * Shows up to five friends as rows with toggles and answers through the base dialog. Setup fills
 * the rows and OnCreated wires the toggles and the send button; the caller reads Chosen in its
 * callback, after the popup has closed.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>Replaces the social network's invite dialog: the player chooses among the friends who do not play yet.</summary>
public sealed class UISimulatedInvitePopup : UISimulatedDialog
{
    public const int MaxFriends = 5;

    [Data]
    public sealed class Row
    {
        public Node root = null!;
        public LocalizedRichText name = null!;
        public Toggle toggle = null!;
    }

    public LocalizedRichText message = null!;
    public List<Row> rows = [];
    public Node nobodyLeft = null!;
    public UIButtonWrapper sendButton = null!;

    List<string> friends = [];

    /// <summary>
    /// Row i belongs to friend i. Filtering the friends rather than the rows leaves out hidden
    /// rows, whose toggles are on too: with two friends, rows 2 to 4 are never looked at.
    /// </summary>
    public List<string> Chosen => [.. friends.Where((_, i) => rows[i].toggle.Value)];

    public void Setup(string heading, string text, IEnumerable<string> names, Action<DialogOutcome> answered)
    {
        Ask(answered);
        (title.Text, message.Text, friends) = (heading, text, [.. names.Take(MaxFriends)]);
        nobodyLeft.SetActive(friends.Count == 0);
        foreach (var (i, row) in rows.Index())
        {
            row.root.SetActive(i < friends.Count);
            row.name.Text = friends.ElementAtOrDefault(i) ?? "";
            row.toggle.Value = true;
        }

        RefreshSendButton();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var row in rows)
            row.toggle.ValueChanged.Add(_ => RefreshSendButton());
        sendButton.AddListener(() => Answer(DialogOutcome.Accepted));
    }

    /// <summary>
    /// Sending needs at least one chosen friend, so with an empty list the button is disabled from
    /// the start.
    /// </summary>
    void RefreshSendButton()
    {
        sendButton.Interactable = Chosen.Count > 0;
        sendButton.SetButtonGrayScale(!sendButton.Interactable);
    }
}
