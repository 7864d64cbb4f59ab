/*
 * Draws the draft's crest, name, flag and conditions each time Show is called. The background
 * crossfades: Show puts the old wash on top at full alpha with the new one beneath, and OnUpdate
 * lowers that alpha until it is gone.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>Shows the team as entered so far.</summary>
public sealed class UITeamPreview : Component
{
    const float FadeSeconds = 0.16f;

    public Image wash = null!;

    /// <summary>Lies over <see cref="wash"/> and fades out when the colour changes.</summary>
    public Image previousWash = null!;
    public Group previousWashGroup = null!;
    public Image crest = null!;
    public LocalizedRichText teamName = null!;
    public Image flag = null!;
    public LocalizedRichText access = null!;
    public LocalizedRichText level = null!;

    public void Show(TeamCustomizationManager draft)
    {
        var name = draft.TeamName.Trim();
        crest.Sprite = TeamUtils.GetCrest(draft.TeamLogoId, name);
        var look = TeamParts.Wash(crest.Sprite, 32);
        // Nothing fades on the first call, when there is no earlier wash, or when the wash stays
        // the same.
        if (wash.Sprite?.Picture is TeamWash old && old != look)
            (previousWash.Sprite, previousWashGroup.Alpha) = (old, 1);
        wash.Sprite = look;
        if (name.Length > 0)
            teamName.Text = RichText.Plain(name);
        else
            teamName.SetLocalizationId("team_your_team");
        flag.ShowFlag(UITeamCustomizationPanel.EditedTeam?.Country ?? PlayerData.UserInfo.CountryCode);
        access.SetLocalizationId(draft.IsTeamOpen ? "team_open_to_all" : "team_by_application");
        level.Node.SetActive(draft.LevelLimit > 0);
        level.GenericTextReplacement(draft.LevelLimit.ToString(CultureInfo.CurrentCulture));
    }

    protected override void OnUpdate()
    {
        // Unscaled time keeps the fade at 0.16 seconds at any game speed: a frame of 0.04 seconds
        // takes off 0.25.
        if (previousWashGroup.Alpha > 0)
            previousWashGroup.Alpha -= Time.UnscaledDelta / FadeSeconds;
    }
}
