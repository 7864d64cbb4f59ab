/*
 * Remembers which tutorial steps were reported, so that none is sent twice. A caller turns a step
 * into a name with DecodeStepName and passes it to Send, which checks the list, queues the event
 * and stores the state. LoadPersistence has to run before the first Send; otherwise the list is
 * empty, old steps are reported again and the stored list is overwritten.
 */
using Gridora.Tutorial;

namespace Gridora.Analytics;

/// <summary>Reports each named tutorial step once per user.</summary>
public sealed class FTUEData
{
    public const string LastAcademyStarted = "Academy III 1";
    public const string LastAcademyResumed = "Academy III 2";

    List<string> sentSteps = [];

    public bool OutOfEnergy;
    public bool IsAfterOutOfEnergyStep;

    /// <summary>Empty for a step that is not reported.</summary>
    public static string DecodeStepName(TutorialStepName step, bool isMinimal) => (isMinimal, step) switch
    {
        (false, TutorialStepName.MainPageLockedMatch) => "Introduction 2",
        (false, TutorialStepName.MainPageAcademy1) => "Academy I",
        (false, TutorialStepName.MainPageAcademy2) => "Academy II",
        (false, TutorialStepName.MainPageAcademy3) => LastAcademyStarted,
        (false, TutorialStepName.AcademyReward) => "Post FTUE",
        (true, TutorialStepName.Actions) => "Rookie Game - Player's Play",
        (true, TutorialStepName.Slotting) => "Rookie Game - Player's Play - Slot Rolls 1, 2 & 3",
        (true, TutorialStepName.MatchReward) => "Game rewards & New Team",
        (true, TutorialStepName.Matches) => "Rookie Game",
        _ => "",
    };

    /// <summary>Searches the joined list, because a name that contains a comma is read back in pieces.</summary>
    public bool IsAlreadySent(string name) => $", {AnalyticsUtils.ArrayToString(sentSteps)}, ".Contains($", {name}, ");

    public void Send(string name)
    {
        // The check compares names with their separators, so having sent "Academy II" does not
        // block "Academy I".
        if (name.Length > 0 && !IsAlreadySent(name))
        {
            new OrbiskEvent("ftue") { ["step"] = name }.Queue();
            sentSteps.Add(name);
        }

        // Runs even if nothing was sent, so that changes to the two energy flags are stored as
        // well.
        SavePersistence();
    }

    public void SavePersistence() => CopyFields(new("FTUE", isSaving: true));

    public void LoadPersistence() => CopyFields(new("FTUE", isSaving: false));

    /// <summary>
    /// The isSaving flag of the StoredFields decides the direction, which keeps the names used for
    /// saving and loading identical.
    /// </summary>
    void CopyFields(StoredFields fields)
    {
        fields.Copy("OutOfEnergy", ref OutOfEnergy);
        fields.Copy("IsAfterOutOfEnergyStep", ref IsAfterOutOfEnergyStep);
        fields.Copy("SentSteps", ref sentSteps);
    }
}
