/*
 * Collects a team's name, description, access and minimum level and writes them to the shared
 * draft. Setup fills the inputs and records them, so that HasChanges can later compare them with
 * what is entered. A change of name, access or level goes through OnChanged, which clears the
 * error, updates the draft and redraws the preview. The description reaches the draft only when
 * OnNextButton accepts the name, just before the popup moves on.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Teams;

/// <summary>Asks for the team's name, description and conditions of entry.</summary>
public sealed class UITeamCustomizationBasicInfoPanel : UITeamCustomizationPanel
{
    /// <summary>The minimum levels on offer; 0 is none.</summary>
    public static readonly IReadOnlyList<uint> Levels = [0, 5, 10, 15, 20, 30, 40];

    public UIFormField newTeamNameField = null!;
    public UIFormField newTeamDescriptionField = null!;
    public LocalizedRichText nameLength = null!;
    public LocalizedRichText descriptionLength = null!;
    public LocalizedRichText errorMessage = null!;

    /// <summary>The first option is an open team.</summary>
    public DropDown teamStatusDropdown = null!;
    public Image padlock = null!;
    public DropDown teamLevelDropdown = null!;

    (string, string, int, int) initialInput;

    public override bool HasChanges => CurrentInput != initialInput;

    (string, string, int, int) CurrentInput =>
        (newTeamNameField.Text, newTeamDescriptionField.Text, teamStatusDropdown.Value, teamLevelDropdown.Value);

    public override void Setup()
    {
        var team = EditedTeam;
        newTeamNameField.input.Limit = Databases.GetSetting<GenericSettings>().MaxTeamNameLenght;
        newTeamNameField.Text = team?.Name ?? "";
        newTeamDescriptionField.Text = team?.Description ?? "";
        if (team is not null)
        {
            teamStatusDropdown.Value = team.IsOpen ? 0 : 1;
            // Counts the levels up to the team's minimum, which relies on Levels ascending and
            // starting at 0. A minimum of 15 counts 0, 5, 10 and 15 and gives index 3; one of 12
            // falls back to index 2, the level 10.
            teamLevelDropdown.Value = Levels.Count(level => level <= team.MinLevel) - 1;
        }

        // Recorded after the fields are filled, or the prefilled values would count as changes.
        initialInput = CurrentInput;
        OnChanged();
    }

    public override void OnPanelEnable(bool showGenericError)
    {
        if (showGenericError)
            ShowError(new("team_create_error_generic"));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        newTeamNameField.input.Changed.Add(_ => OnChanged());
        // The preview doesn't show the description, so only the counters need refreshing.
        newTeamDescriptionField.input.Changed.Add(_ => ShowLengths());
        teamStatusDropdown.ValueChanged.Add(_ => OnChanged());
        teamLevelDropdown.ValueChanged.Add(_ => OnChanged());
    }

    protected override void OnNextButton()
    {
        var teamName = TeamNameRules.Clean(newTeamNameField.Text);
        // The rules are for new names: an existing team may keep one that breaks them.
        if (teamName != EditedTeam?.Name && TeamNameRules.Check(teamName) is { } error)
        {
            ShowError(error);
            return;
        }

        // The cleaned name replaces the entry first, because OnChanged copies the field into the
        // draft.
        newTeamNameField.Text = teamName;
        Draft.TeamDescription = newTeamDescriptionField.Text;
        OnChanged();
        panelsHandler.NextPanel();
    }

    void OnChanged()
    {
        ShowError(null);
        Draft.TeamName = newTeamNameField.Text;
        Draft.IsTeamOpen = teamStatusDropdown.Value == 0;
        // The dropdown's value is used as an index, so its options must follow the order of
        // Levels.
        Draft.LevelLimit = Levels[teamLevelDropdown.Value];
        (padlock.Sprite, padlock.Color) = Draft.IsTeamOpen
            ? (new Icon("unlock", SKColors.White), Palette.Green.Light)
            : (new Icon("lock", SKColors.White), Palette.Yellow.Light);
        ShowLengths();
        panelsHandler.preview.Show(Draft);
    }

    void ShowLengths()
    {
        nameLength.Text = LengthOf(newTeamNameField);
        descriptionLength.Text = LengthOf(newTeamDescriptionField);
    }

    static string LengthOf(UIFormField field) => $"{field.Text.Length}/{field.input.Limit}";

    void ShowError(TeamNameRules.Error? error)
    {
        newTeamNameField.HasError = error is not null;
        errorMessage.Node.SetActive(error is not null);
        if (error is null)
            return;
        errorMessage.SetLocalizationId(error.TextId);
        errorMessage.GenericTextReplacement(error.Limit.ToString(CultureInfo.CurrentCulture));
    }
}
