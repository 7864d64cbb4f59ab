/*
 * Fills one row of the division ladder from a DivisionData and the state of DivisionsManager.
 * Setup picks the height, shields and bonuses, then sets the progress bar relative to the team's
 * row and decides whether the large shield and the description card start visible. SetColors
 * follows that visibility, both at the end of Setup and when the bar handler raises
 * OnElementShown, so the row stays consistent while the popup animates a promotion or relegation.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>A division on the ladder. The row of the player's division is taller and names the team.</summary>
public sealed class UIDivisionsItem : UIBaseItem
{
    internal const float Height = 124;
    const float CurrentHeight = 274;

    public LayoutElement size = null!;
    public Image background = null!;
    public Image smallShield = null!;
    public Image bigShield = null!;
    public LocalizedRichText teamName = null!;
    public LocalizedRichText promotionDescription = null!;
    public LocalizedRichText relegationDesctription = null!;
    public UIDivisionItemFeedbacks divisionBarFeedbacksHandler = null!;

    /// <summary>The match, season and skill bonus, in this order.</summary>
    public List<LocalizedRichText> bonusTexts = [];
    public List<Image> bonusIcons = [];

    public override void Setup(IListItemData item, int index)
    {
        if (item is not DivisionData { Division: var division } data)
            return;
        var divisions = Managers.Get<DivisionsManager>()!;
        size.PreferredHeight = data.IsCurrentDivision ? CurrentHeight : Height;
        background.Sprite = index == 0 ? Plate.GoldPass with { Corners = 22, Shadow = default, Lip = default } : Parts.RowGround(index + 1);
        smallShield.Sprite = bigShield.Sprite = new DivisionShield(division.DivisionTier);
        ShowBonus(0, division.MatchBonusType, division.MatchBonusQuantity);
        ShowBonus(1, division.SeasonBonusType, division.SeasonBonusQuantity, keepsIcon: true);
        ShowBonus(2, division.SkillbonusType, division.SkillbonusQuantity);

        // Filled even while a change is unseen and the card is still hidden, so the texts are
        // ready when the card appears.
        if (data.IsCurrentDivision)
        {
            teamName.Text = RichText.Plain(Managers.Get<TeamsManager>()?.JoinedTeam?.Name ?? "");
            promotionDescription.GenericTextReplacement($"{division.PromotionRequirement}");
            relegationDesctription.GenericTextReplacement($"{division.RelegationRequirement}");
        }

        promotionDescription.Node.Parent!.SetActive(division.PromotionRequirement > 0);
        // Tier 1 is the highest, so the lowest division, whose tier equals GetLowerDivision, shows
        // no relegation tag.
        relegationDesctription.Node.Parent!.SetActive(division.DivisionTier < divisions.GetLowerDivision());

        // Until a change has been played, the ladder stands at the old division.
        var teamIndex = divisions.IsDivisionChanged ? divisions.GetLastDivisionIndex() : divisions.GetCurrentDivisionIndex();
        var bar = divisionBarFeedbacksHandler;
        bar.Setup(isFirst: index == 0, isLast: index == divisions.GetDivisionsCount() - 1, data.IsCurrentDivision);
        // With the team at index 2, row 1 has both parts empty, row 2 has only its own part filled
        // and carries the icon, and row 3 has both filled.
        bar.BarSetup(currentBarFill: index >= teamIndex ? 1 : 0, topBarFill: index > teamIndex ? 1 : 0, showTeamIcon: index == teamIndex, showCircleGlow: index >= teamIndex);
        bar.shield.Set(data.IsCurrentDivision && !divisions.IsDivisionChanged);
        bar.description.Set(data.IsCurrentDivision && !divisions.IsDivisionChanged);
        // Must follow both Set calls, because it reads the IsShown that they change.
        SetColors();
    }

    protected override void OnCreated() => divisionBarFeedbacksHandler.OnElementShown += SetColors;

    void SetColors()
    {
        smallShield.Node.SetActive(!divisionBarFeedbacksHandler.shield.IsShown);
        foreach (var text in bonusTexts)
            text.GetTMP().Color = divisionBarFeedbacksHandler.description.IsShown ? Palette.Ink : Palette.Chalk;
    }

    /// <summary>
    /// A quantity below 1 gives an empty text, while the icon needs a known sprite and either a
    /// positive quantity or keepsIcon. At quantity 0 the season column thus still shows its icon,
    /// without a number.
    /// </summary>
    void ShowBonus(int column, string productId, int quantity, bool keepsIcon = false)
    {
        bonusTexts[column].Text = quantity < 1 ? "" : "+" + GrammaticalUtils.ConvertToSeparatedString((decimal)quantity);
        var hasSprite = DatabaseRequester.DivisionRewardSpriteRequest.TryRequestSpriteByProductId(productId, out var sprite);
        bonusIcons[column].Sprite = sprite;
        bonusIcons[column].Node.SetActive(hasSprite && (quantity > 0 || keepsIcon));
    }
}
