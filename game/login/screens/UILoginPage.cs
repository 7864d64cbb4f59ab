/*
 * Offers the Facebook, Google and guest logins and passes the chosen provider to
 * StartupFlowManager. The buttons stay hidden while an automatic login is pending; OnShowStart
 * decides this first, and OnUpdate brings them back later. Whether guests are offered comes from
 * ClientConfigManager, read at each showing and again whenever new configuration arrives between
 * Enable and Disable. The static helpers let other login code start a connection or open a popup
 * over this page.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Services;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>The page on which the player chooses how to log in. The server's settings can disable the guest login.</summary>
public sealed class UILoginPage : UIPage, IDependantModule
{
    public UIButtonWrapper facebookButton = null!;
    public UIButtonWrapper googleButton = null!;
    public UIButtonWrapper guestButton = null!;
    public UIButtonWrapper termsAndConditionsButton = null!;
    public UIButtonWrapper privacyPolicyButton = null!;

    /// <summary>Hidden during an automatic login, in which the player has nothing to choose.</summary>
    public Node buttonsContainer = null!;

    /// <summary>Shows the rewards for an account. Visible only when the guest login is offered.</summary>
    public Node facebookRewardsSection = null!;

    public event Action? OnConnectFbClicked;

    public override BaseState MacroState => new LoginState();

    public override bool HasHeader => false;

    public override bool HasFooter => false;

    public override bool CanBeReturnedTo => false;

    public IReadOnlyList<Type> DependenceManagers => [typeof(ClientConfigManager)];

    /// <summary>
    /// A missing manager counts as nothing pending, so the player still gets the buttons.
    /// </summary>
    static bool IsAutomaticLoginPending => Managers.Get<StartupFlowManager>() is { IsAutomaticLoginPending: true };

    public void Enable()
    {
        var config = Managers.Get<ClientConfigManager>()!;
        // Subscribes before requesting, so that an answer raised during the request is not missed.
        config.OnClientConfigDataReceived += RefreshGuests;
        config.RequestClientConfig();
    }

    public void Disable() => Managers.Get<ClientConfigManager>()!.OnClientConfigDataReceived -= RefreshGuests;

    protected override void OnCreated()
    {
        facebookButton.AddListener(() => Connect(IdSource.Facebook));
        facebookButton.AddListener(() => OnConnectFbClicked?.Invoke());
        googleButton.AddListener(() => Connect(IdSource.Google));
        // A guest login is not started here: the confirmation popup comes first.
        guestButton.AddListener(UIWrapper.OpenPopup<UIGuestConfirmationPopup>);
        termsAndConditionsButton.AddListener(() => CompanyInfoManager.Instance?.DisplayTermsAndConditions());
        privacyPolicyButton.AddListener(() => CompanyInfoManager.Instance?.DisplayPrivacyPolicy());
    }

    protected override void OnShowStart()
    {
        // Hides the buttons first, because the page may be shown again with them still active from
        // last time.
        buttonsContainer.SetActive(false);
        if (!IsAutomaticLoginPending)
            ShowButtons();
        RefreshGuests();
        Managers.Get<SlotsManager>()?.ResetTutorial();
    }

    protected override void OnUpdate()
    {
        // Catches the end of an automatic login, for which the page gets no event. The buttons
        // also wait for the login popup to close, so they don't appear beneath it while an error
        // is being read.
        if (!buttonsContainer.ActiveSelf && IsCurrentlyOpen && !IsAutomaticLoginPending && UIWrapper.CurrentPopup is not UIWaitingForLoginPopup)
            ShowButtons();
    }

    internal static void Connect(IdSource source) => Managers.Get<StartupFlowManager>()?.Connect(source);

    /// <summary>Opens a notice of the start-up once the page, which becomes its backdrop, has been drawn.</summary>
    internal static IEnumerator OpenPopupWhenShown<T>(Action<T>? setUp = null) where T : UIPopup
    {
        // Waits for the login page to be current and finished entering; on another page the
        // routine keeps waiting.
        yield return Wait.Until(() => UIWrapper.CurrentPage is UILoginPage { IsEntering: false });
        yield return null;
        UIWrapper.OpenPopup(setUp);
    }

    void ShowButtons()
    {
        buttonsContainer.SetActive(true);
        Log.Info("The login buttons are shown");
    }

    void RefreshGuests()
    {
        // Stays true if there is no manager. Otherwise the out argument decides, whatever the call
        // returns.
        var isGuestEnabled = true;
        Managers.Get<ClientConfigManager>()?.TryGetIsGuestEnabled(out isGuestEnabled);
        guestButton.Node.SetActive(isGuestEnabled);
        facebookRewardsSection.SetActive(isGuestEnabled);
    }
}
