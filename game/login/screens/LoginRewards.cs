/*
 * Builds a row of three reward slots and fills it from the configuration. Build creates the nodes
 * and hands them to the component, and BuildBanner puts such a row on a clickable plate. While
 * enabled, the component listens for the end of configuration updates; Refresh runs at each of
 * them and on enabling, and rewrites every slot.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Login;

/// <summary>Shows the rewards for signing in with an account. Unused slots are hidden.</summary>
public sealed class LoginRewards : Component
{
    /// <summary>
    /// The parts of one slot. The description is null in a row built without descriptions, so
    /// Refresh has to check it.
    /// </summary>
    [Data]
    public sealed class Place
    {
        public Node container = null!;
        public Image glow = null!;
        public Image icon = null!;
        public LocalizedRichText quantity = null!;
        public LocalizedRichText? description;
    }

    public List<Place> places = [];
    public float glowAlpha = 0.8f;

    /// <summary>Spins in place of the rewards until the configuration has been read.</summary>
    public UILoadingPanel loadingPanel = null!;

    /// <summary>Builds the guest popups' banner, which is a button as a whole.</summary>
    public static UIButtonWrapper BuildBanner(Node panel, float y)
    {
        var banner = panel.Plate(Plate.Slab, 28, y, 960, 316, "Banner");
        banner.Label("login_rewards", Styles.Label.Sized(44).Centred(), 40, 22, 880);
        Build(banner, 80, 720, withDescriptions: true);
        return banner.Clickable(shrinks: false);
    }

    /// <summary>Builds a row of three slots with the given total width.</summary>
    public static LoginRewards Build(Node parent, float y, float width, bool withDescriptions = false)
    {
        const int count = 3;
        const float pin = 132, glow = 190;
        // Centres the row: a width of 720 in a parent 960 wide starts at x = 120.
        var row = parent.At((parent.Rect.Width - width) / 2, y, width, 190, "Rewards");
        return row.Add<LoginRewards>(rewards =>
        {
            rewards.loadingPanel = row.Loading(90);
            var slots = row.Fill(name: "Slots");
            slots.Add<HorizontalGroup>(group => (group.ControlWidth, group.ControlHeight, group.Alignment) = (false, false, new(0.5f, 1)));
            for (var i = 0; i < count; i++)
            {
                var container = slots.At(0, 0, width / count, 190, "Reward");
                // Glow and icon share a centre. In a slot 240 wide, the icon starts at x = 54 and
                // the glow at x = 25, so both centre on 120; vertically they start at -11 and -40,
                // and both centre on 55.
                rewards.places.Add(new Place
                {
                    container = container,
                    glow = container.Picture(new Glow(SKColors.White.Fade(0.4f)), (width / count - glow) / 2, -11 - (glow - pin) / 2, glow, "Glow"),
                    icon = container.Picture(null, (width / count - pin) / 2, -11, pin, "Icon"),
                    quantity = container.Label("", Styles.Heading.Sized(54).Centred(), 0, 122, width / count),
                    description = withDescriptions ? container.Label("", Styles.Line.Sized(32).Centred(), 0, 182, width / count, colour: Palette.SecondText) : null,
                });
            }
        });
    }

    protected override void OnEnabled()
    {
        // Refresh is also called directly below, because the configuration may be ready already.
        Managers.Get<ConfigurationManager>()?.OnConfigurationUpdateEnded += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => Managers.Get<ConfigurationManager>()?.OnConfigurationUpdateEnded -= Refresh;

    void Refresh()
    {
        // A missing manager counts as not ready.
        var isReady = Managers.Get<ConfigurationManager>() is { IsReady: true };
        if (isReady)
            loadingPanel.ForceStop();
        else
            loadingPanel.EnableLoading(true);
        // The empty list keeps the reader from being asked too early, and makes the loop hide all
        // slots.
        var rewards = isReady ? ConfigurationManager.Handler<FacebookLoginRewardsReader>().GetFacebookLoginRewardsData() : [];
        for (var i = 0; i < places.Count; i++)
        {
            var place = places[i];
            // With two rewards and three places, the third slot is hidden and skipped, as
            // rewards[2] doesn't exist. Rewards beyond the last place are not shown.
            place.container.SetActive(i < rewards.Count);
            if (i >= rewards.Count)
                continue;
            place.quantity.Text = "+" + rewards[i].Quantity;
            place.quantity.GetTMP().Color = rewards[i].Color;
            // Made opaque first, so that the glow's strength depends on glowAlpha and not on the
            // transparency of the reward's colour.
            place.glow.Color = rewards[i].Color.WithAlpha(255).Fade(glowAlpha);
            place.description?.SetLocalizationId(rewards[i].DescriptionId);
            // Null clears the icon, so that a sprite from an earlier refresh doesn't stay beside a
            // new reward.
            place.icon.Sprite = DatabaseRequester.GenericSpriteRequest.TryGetSpriteByID(rewards[i].ProductId, out var sprite) ? sprite : null;
        }
    }
}
