/*
 * Runs the cycle that fills the friends list, and handles the Facebook and share buttons. A layout
 * has to call BuildList and set the button fields before OnCreated attaches the listeners. Each
 * showing clears the list, requests the friends and waits; OnFriendsRetrieved then calls
 * RefreshFriendsList, which shows the rows from the subclass's GetRows or, if there are none, the
 * empty note.
 */
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Social;

/// <summary>The friends list and the invitation channels that both friends popups have.</summary>
public abstract class UIFriendsBasePopup : UIPopup
{
    public UIButtonWrapper facebookButton = null!;
    public UIButtonWrapper shareButton = null!;
    public LocalizedRichText inviteBonusDescriptionText = null!;
    public LocalizedRichText inviteBonusCountText = null!;
    public GenericListAdapter friendsList = null!;
    public Node listContainer = null!;
    public Node noFriendPanel = null!;
    public UILoadingPanel loadingPanel = null!;

    protected static GR_PlayersManager? Players => Managers.Get<GR_PlayersManager>();

    protected static string InviteText => Managers.Get<LocalizationManager>()?.GetLocalizedText("whatsapp_text") ?? "";

    protected static string InviteLink => SocialConfigurationReader.Get.WhatsappUrl;

    public override void OnRefresh() => Players?.RequestFriends();

    /// <summary>Adds the list below <paramref name="top"/>.</summary>
    internal void BuildList(Node panel, float top)
    {
        var title = panel.Across(top, 48, "Section");
        title.Add<RightToLeftMirror>();
        title.SectionLine("friends_playing", 32, 0, 952);
        var body = panel.Fill(0, top + 48, 0, 24, "Body");
        // The column heads are children of this node, so they disappear with the list when it is
        // hidden.
        listContainer = body.Fill(name: "Friends");
        UIFriendsItem.Columns(listContainer.At(28, 0, 960, 44, "Columns"));
        friendsList = listContainer.Fill(0, 44, 0, 0, "List").List(8, new Margins(28, 4, 28, 12)).Rows<FriendData>(UIFriendsItem.Row);
        noFriendPanel = body.EmptyNote("friends", "friends_none").Node;
        loadingPanel = body.Loading();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        facebookButton.AddListener(OnFacebookButtonClick);
        shareButton.AddListener(OnShareButtonClick);
    }

    protected override void OnShowStart()
    {
        // Rows left from an earlier showing could match the count test in OnFriendsRetrieved,
        // which would then skip the refresh that ends the loading state.
        friendsList.Clear();
        listContainer.SetActive(false);
        noFriendPanel.SetActive(false);
        loadingPanel.EnableLoading(true);
        // Subscribed before the request, so that an answer that comes at once is not missed.
        SubscribeUntilDisabled(() => Players?.FriendsRetrieved += OnFriendsRetrieved, () => Players?.FriendsRetrieved -= OnFriendsRetrieved);
        Players?.RequestFriends();
    }

    /// <summary>Keeps the scroll position.</summary>
    protected void RefreshFriendsList()
    {
        var rows = GetRows();
        loadingPanel.ForceStop();
        listContainer.SetActive(rows.Count > 0);
        noFriendPanel.SetActive(rows.Count == 0);
        if (rows.Count > 0)
            friendsList.Reload(rows);
    }

    protected abstract List<FriendData> GetRows();

    static void OnFacebookButtonClick()
    {
        if (GR_Facebook.Instance is { IsLoggedIn: true } facebook)
            facebook.InviteFriends();
        else
            Managers.Get<StartupFlowManager>()?.LoginFlow?.Login(IdSource.Facebook);
    }

    static void OnShareButtonClick()
    {
        // False goes out before the sheet opens and true from its callback, so the two sends have
        // to stay paired.
        Network.GetMessage<TimeoutStateMessage>()?.Send(false);
        UIShareSheetPopup.Share(InviteLink, InviteText, _ => Network.GetMessage<TimeoutStateMessage>()?.Send(true));
    }

    /// <summary>Also runs when a friend joins while the popup is open.</summary>
    void OnFriendsRetrieved(List<OtherUserInfoData> friends)
    {
        // The extra one is the local player's own row: 3 friends make 4 rows, so another answer
        // with 3 changes nothing, while one with 4 rebuilds the list.
        if (friendsList.Data?.Count != friends.Count + 1)
            RefreshFriendsList();
    }
}
