/*
 * Shows one prize's picture, amount and check mark. Setup matches the configured prize with the
 * server's list and looks for the picture, either built in or in a bundle. If the bundle's picture
 * is not there yet, the slot asks for it and fills it in when the load event comes. The tile calls
 * SetLook after Setup, and both end in ShowArt, which combines the current picture and tone.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>One prize on a tile of the calendar. Its picture may arrive later, from a bundle.</summary>
public sealed class UIRewardsContainer : Component
{
    public Image rewardIcon = null!;
    public LocalizedRichText tfQuantity = null!;
    public Node checkIcon = null!;
    public bool dimsWhenLocked;

    Sprite? sprite;
    string bundle = "";
    (float Saturation, float Brightness)? tone;

    /// <summary>
    /// Raised only for a picture that comes after Setup, not for one found at once.
    /// </summary>
    public event Action? OnArtArrived;

    /// <summary>The prize as the server lists it: no product and no amount if it doesn't.</summary>
    public GR_DailyRewardsProductData Prize { get; private set; }

    public bool IsWaitingForArt => sprite is null && bundle.Length > 0;

    /// <param name="bundleName">Empty for the built-in picture.</param>
    public void Setup(GR_DailyRewardsProductData configured, GR_DailyRewardsStatus status, string bundleName, bool isCombo)
    {
        // Step and product must both match. Without a match the amount is 0 and reads "+0".
        Prize = status.PrizeList.FirstOrDefault(prize => prize.Step == configured.Step && prize.Id == configured.Id, new(configured.Step, "", 0));
        tfQuantity.Text = "+" + GrammaticalUtils.ConvertToSeparatedString((decimal)Prize.Quantity);
        (bundle, sprite) = (bundleName, null);
        if (bundle.Length == 0)
            DatabaseRequester.GenericSpriteRequest.TryGetSpriteByID(isCombo ? ComboArtId(Prize.Id) : Prize.Id, out sprite);
        else if (DailyRewardsDownloadManager.Get() is { } art && !art.GetSprite(bundle, Prize.Id, out sprite))
        {
            // Subscribes before loading, so that a load which finishes immediately is still
            // noticed.
            SubscribeUntilDisabled(() => art.OnAssetLoadedInRam += OnAssetLoaded, () => art.OnAssetLoadedInRam -= OnAssetLoaded);
            art.LoadBundle(bundle, loadInRam: true);
        }

        ShowArt();
    }

    public void SetLook(UIDailyRewardTile.RewardType type)
    {
        var isCollected = type == UIDailyRewardTile.RewardType.Collected;
        checkIcon.SetActive(isCollected);
        if (isCollected)
            tfQuantity.Text = "";
        // Collected days are greyed strongly; locked ones slightly, and only where dimsWhenLocked
        // is set. Null leaves the picture as it is.
        tone = isCollected ? (0.3f, 0.72f) : dimsWhenLocked && type == UIDailyRewardTile.RewardType.Locked ? (0.85f, 0.82f) : null;
        ShowArt();
    }

    /// <summary>
    /// For example, "hard_currency" becomes "hard_currency_combo", "energy" becomes
    /// "energy_1_combo", and an id containing "xp" becomes "experience_1_combo".
    /// </summary>
    static string ComboArtId(string productId) =>
        (productId.Contains("xp") ? "experience" : productId) + (productId.Contains("hard_currency") ? "_combo" : "_1_combo");

    void OnAssetLoaded()
    {
        // The event doesn't say what was loaded, so this checks whether this slot's own picture
        // can be had now and otherwise keeps waiting.
        if (!IsWaitingForArt || DailyRewardsDownloadManager.Get()?.GetSprite(bundle, Prize.Id, out sprite) != true)
            return;
        ShowArt();
        OnArtArrived?.Invoke();
    }

    void ShowArt()
    {
        rewardIcon.Node.SetActive(sprite is not null);
        // The pattern fails on a null tone, which shows the plain sprite. Toning wraps the picture
        // and leaves the sprite field alone, so a later look starts from the untoned picture.
        rewardIcon.Sprite = sprite is not null && tone is var (saturation, brightness) ? new Toned(sprite.Picture, saturation, brightness) : sprite;
    }
}
