using Gridora.Config;
using Gridora.Core;
using Gridora.Tutorial;
using Gridora.Ui;
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

/// <summary>
/// The narration of a play: what happened, and how it ended. Names are resolved once, when it is created; the sentences follow the
/// current language.
/// </summary>
public sealed class ActionNarrationData : BaseData
{
    public enum PlayType { IncompletePass, Stopped, Missed, FieldGoal, TouchDown }

    /// <summary>
    /// A text id, or with <paramref name="IsLiteral"/> a name or punctuation. The form of a verb depends on the number of players who act.
    /// </summary>
    readonly record struct Piece(string Value, bool IsLiteral = false, int Players = 1);

    const string Blocked = "blocked";
    const string PlaceholderRow = "option_1";

    static readonly Piece conjunction = new("...", IsLiteral: true);
    static readonly Piece fullStop = new(".", IsLiteral: true);

    readonly Piece[] actionPieces = [];
    readonly Piece[] commentPieces = [];

    public ActionNarrationData(string scoringKey, Wire.PlayNarrationPassing pass)
    {
        var assist = NameOr(pass.PlayerAssist, Placeholder?.PassingPlayNamePlaceholder);
        (TypeOfPlay, actionPieces, commentPieces) = Drive(
            scoringKey, PlayType.IncompletePass, assist, pass.SetupId, pass.PlayerScorer, pass.NegativeId, pass.PlayerBlocker, pass.ConversionId);
    }

    public ActionNarrationData(string scoringKey, Wire.PlayNarrationRunning run)
    {
        var assist = NameOr(run.PlayerAssist, Placeholder?.RunningPlayNamePlaceholder);
        (TypeOfPlay, actionPieces, commentPieces) = Drive(
            scoringKey, PlayType.Stopped, assist, run.SetupId, run.PlayerScorer, run.NegativeId, run.PlayerBlocker, run.ConversionId);
    }

    public ActionNarrationData(string scoringKey, Wire.PlayNarrationFieldGoal kick)
    {
        if (scoringKey is not (Blocked or "field_goal"))
            return;
        TypeOfPlay = scoringKey == Blocked ? PlayType.Missed : PlayType.FieldGoal;
        var isSoloPlay = kick.PlayerAssist.Length == 0;
        var scorer = Name(kick.PlayerScorer);
        if (isSoloPlay && PlayWasSuccessful && scorer.Value.Length > 0)
            scorer = scorer with { Value = GrammaticalUtils.AddPossessiveForm(scorer.Value)! };
        var link = new Piece(isSoloPlay ? "" : "action_fieldgoal_conjunction");
        actionPieces = [scorer, link, NameOr(kick.PlayerAssist, Placeholder?.FieldGoalPlayNamePlaceholder), new(kick.SetupId, Players: isSoloPlay ? 1 : 2), conjunction];
        commentPieces = [new(PlayWasSuccessful ? kick.PositiveId : kick.NegativeId)];
    }

    public PlayType TypeOfPlay { get; }
    public bool PlayWasSuccessful => TypeOfPlay is PlayType.FieldGoal or PlayType.TouchDown;

    static NarrationNamePlaceholder? Placeholder =>
        ConfigurationManager.Handler<NarrationPlaceholderInfoReader>().GetNarrationPlaceholderTextLocalizationID(PlaceholderRow);

    /// <summary>What happened. Empty if the scoring key does not fit the kind of play.</summary>
    public string GetActionText() => Join(actionPieces);

    /// <summary>How it ended.</summary>
    public string GetCommentText() => Join(commentPieces);

    public string GetOutcomeTextId() => TypeOfPlay switch
    {
        PlayType.Stopped => "action_stopped",
        PlayType.Missed => "action_missed",
        PlayType.FieldGoal => "action_field_goal",
        PlayType.TouchDown => "action_touchdown",
        _ => "action_incomplete_pass",
    };

    /// <summary>Passes and runs have the same sentence structure.</summary>
    static (PlayType, Piece[], Piece[]) Drive(
        string scoringKey, PlayType failure, Piece assist, string setupId, string scorer, string negativeId, string blocker, string conversionId)
    {
        Piece[] action = [assist, new(setupId), Name(scorer), conjunction];
        return scoringKey switch
        {
            Blocked => (failure, action, [new(negativeId), Name(blocker), fullStop]),
            "touchdown" or "td_n_2_points" or "td_n_field_goal" => (PlayType.TouchDown, action, [new(conversionId)]),
            _ => (PlayType.IncompletePass, [], []),
        };
    }

    static Piece NameOr(string playerId, string? placeholderId) => playerId.Length > 0 ? Name(playerId) : new(placeholderId ?? "");

    /// <summary>An unknown player drops out of the text. The tutorial's scripted players have their names as ids.</summary>
    static Piece Name(string playerId)
    {
        var name = playerId.IsEqualToPlayerId(out var own) ? own : Managers.Get<GR_NarrationPlayersDataManager>()?.GetPlayerNameById(playerId);
        return new(name ?? (GR_TutorialManager.Running is not null ? playerId : ""), IsLiteral: true);
    }

    static string Join(Piece[] pieces)
    {
        var texts = Managers.Get<LocalizationManager>();
        var text = "";
        foreach (var piece in pieces.Where(piece => piece.Value.Length > 0))
        {
            // A name such as "Ada H." brings its own full stop.
            if (piece == conjunction || piece == fullStop)
                text = text.TrimEnd('.');
            else if (text.Length > 0)
                // In a right-to-left sentence, the left-to-right mark keeps the name's full stop beside its initial.
                text += (text.EndsWith('.') && RightToLeftMirror.IsRightToLeft ? "\u200E" : "") + GrammaticalUtils.WordSpace;
            text += piece.IsLiteral || texts is null ? piece.Value : texts.GetNumberedText(piece.Value, piece.Players);
        }

        return text;
    }
}
