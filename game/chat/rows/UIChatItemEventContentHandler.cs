/*
 * Fills an event card: title, description and the picture on its stage. In SetDescription and
 * SetImage the event kind decides what the passed value means, a name, a player id or a cup id,
 * and which widgets are active. The cup is made on demand: SetImage destroys the previous copy,
 * and ShowCup makes the next one under imageAnchor.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui.Look;
using SkiaSharp;
using static Gridora.Chat.ChatNotificationEvent;

namespace Gridora.Chat;

/// <summary>The widgets of an event card.</summary>
public sealed class UIChatItemEventContentHandler : Component
{
    const string CupPlaceholder = "#";

    /// <summary>Tints the cup of a match that has yet to be won.</summary>
    static readonly SKColor backlightColor = Palette.Orange.Lighter;

    public LocalizedRichText title = null!;
    public LocalizedRichText description = null!;
    public LocalizedRichText timeStamp = null!;
    public UIPlayerPic playerPic = null!;
    public Image teamPic = null!;
    public Image headerImage = null!;
    public Node imageAnchor = null!;
    public Node confettiImage = null!;
    public Node glowImage = null!;
    public Node spotLightImage = null!;

    Node? instantiatedCup;

    static TeamData? Team => Managers.Get<TeamsManager>()?.JoinedTeam;

    public void SetTitle(string textId, string value)
    {
        title.SetLocalizationId(textId);
        title.GenericTextReplacement(RichText.Plain(value));
    }

    /// <param name="value">A player's or team's name, or a cup id.</param>
    public void SetDescription(ChatNotificationEvent kind, string textId, string value)
    {
        description.SetLocalizationId(textId);
        // Drops the replacements of an earlier event, as the card may be filled more than once.
        description.ClearReplacementConfigurations();
        // The cup is replaced first, because a name may contain its placeholder.
        if (kind is CupWinner or CupLost or LeagueWinner or MatchStart)
        {
            var cup = ConfigurationManager.Handler<LeaguesInfoReader>().GetLeagueIdsInfo(value);
            // An unknown cup leaves an empty text, which must not be looked up as a text id.
            description.AddReplacementConfiguration(CupPlaceholder, cup?.LeagueTitleId ?? "", isLocaleId: cup is not null);
        }

        // The value is a name for these three kinds; the others use the joined team's name, or
        // nothing without a team.
        var name = kind is Welcome or NameUpdated or CaptainChanged ? value : Team?.Name ?? "";
        // Clearing here would remove the cup replacement added above.
        description.GenericTextReplacement(RichText.Plain(name), clearReplacements: false);
    }

    /// <param name="id">A player id or a cup id.</param>
    public void SetImage(ChatNotificationEvent kind, string id, uint logoIndex, int division)
    {
        // Kinds that show neither fall through to the cup: CupLost gets the spotlight and a plain
        // cup, MatchStart also the glow and a tint.
        var (showsPlayer, showsTeam) = (kind is Welcome or CaptainChanged, kind is LogoUpdated or NameUpdated);
        playerPic.Node.SetActive(showsPlayer);
        headerImage.Node.SetActive(showsPlayer);
        // LogoUpdated takes the crest from the event's logo index, NameUpdated from the joined
        // team's current logo.
        teamPic.Node.SetActive(showsTeam);
        confettiImage.SetActive(kind is CupWinner or LeagueWinner or LogoUpdated or NameUpdated or CaptainChanged);
        glowImage.SetActive(kind is CupWinner or LeagueWinner or MatchStart);
        spotLightImage.SetActive(kind is CupLost or MatchStart);
        instantiatedCup?.Destroy();
        instantiatedCup = null;

        if (showsPlayer)
        {
            playerPic.Setup(new ProfilePicData(id));
            headerImage.Sprite = new EnamelPin(kind == Welcome ? "friends" : "captain", PinScheme.Gold);
        }
        else if (showsTeam)
            teamPic.Sprite = TeamUtils.GetCrest(kind == LogoUpdated ? logoIndex : Team?.Logo?.Bg ?? 0, Team?.Name ?? "");
        else
            ShowCup(id, division, isTinted: kind == MatchStart);
    }

    void ShowCup(string cupId, int division, bool isTinted)
    {
        instantiatedCup = DatabaseRequester.CupsPrefabsRequest.GetCupGameObject(cupId, 1)?.Copy(imageAnchor);
        // A copy without cup data stays on the card as it is, and is still destroyed by the next
        // SetImage.
        if (instantiatedCup?.Get<UICupPrefabData>() is not { } cup)
            return;
        cup.RenderForScale(imageAnchor.Rect.Scale.X);
        cup.divisionText.Text = GrammaticalUtils.ConvertToRomanFormula(division);
        if (isTinted)
            cup.SetColor(backlightColor);
    }
}
