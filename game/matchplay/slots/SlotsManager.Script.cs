/*
 * Prepares the spins that Attack hands over while a tutorial runs, one method for the short
 * tutorial and one for the academy. Both refuse before paying if there is nothing to play, then
 * charge one energy, fill scriptedCards and the flags beside it, and start TutorialSlotsFlow. That
 * routine reads those shared fields as it goes, so they must be complete before StartScriptedFlow
 * is called. The short tutorial finds its place by TutorialRollIndex, the academy by the
 * tutorial's active step.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Tutorial;
using Varnu.Slot;

namespace Gridora.MatchPlay;

// Creates the cards of the tutorial's spins, from the tutorial's settings or from the academy's sheet.
public sealed partial class SlotsManager
{
    const int GiftOptionsCount = 3;

    static MinigameOutcome ScriptedThrow(bool scores, bool isExplained, string? opponentId) => new()
    {
        ChooseTapResult = new()
        {
            Result = scores ? ChooseTapResult.Types.Result.Win : ChooseTapResult.Types.Result.Lose,
            OpponentDefence = isExplained ? 2 : (uint)Chance.Int(1, 3),
            OpponentId = opponentId ?? "",
        },
    };

    /// <summary>Teammates first; scripted players fill the remaining cards.</summary>
    static MinigameOutcome ScriptedGifting()
    {
        var (academy, team) = (Databases.GetSetting<TrainingTutorialSettings>(), Managers.Get<TeamsManager>()?.JoinedTeam);
        // Leaves out the player and teammates who are still in the tutorial; without a team the
        // list is empty and scripted players fill all the cards.
        var mates = Shuffled(team?.GetAllRealPlayers.Where(player => player.Id != PlayerData.UserInfo.UserId && !team.IsPlayerInTutorial(player.Id)) ?? []);
        var (strangers, fakeTeams) = (Shuffled(academy.TrainingMatches[0].Players), Shuffled(academy.FakeTeams));
        var outcome = new GiftingOutcome();
        for (var i = 0; i < GiftOptionsCount; i++)
        {
            var (product, quantity) = ConfigurationManager.Handler<FtueGenericsReader>().GetGiftProduct(i);
            var fake = fakeTeams[i % fakeTeams.Count];
            // With one teammate, card 0 goes to the teammate and cards 1 and 2 to strangers[1] and
            // strangers[2]. The fake teams wrap around, so two are enough for three cards, but the
            // strangers do not: without teammates, three are needed.
            var (id, name, teamId, teamName, logo) = i < mates.Count
                ? (mates[i].Id, mates[i].Name, team!.Id, team.Name, team.Logo?.Bg ?? 0)
                : (strangers[i].DisplayName, strangers[i].DisplayName, fake.Id, fake.Name, fake.LogoIdx);
            outcome.Options.Add(new GiftData
            {
                ProductId = product,
                Quantity = quantity,
                ReceiverId = id,
                ReceiverDisplayName = name,
                ReceiverTeamId = teamId,
                ReceiverTeamName = teamName,
                ReceiverTeamLogo = new() { Bg = logo, Fg = logo },
            });
        }

        return new() { GiftingOutcome = outcome };

        static List<T> Shuffled<T>(IEnumerable<T> items) => [.. items.OrderBy(_ => Chance.Int(0, int.MaxValue))];
    }

    bool AttackInTutorialMatch(GR_TutorialManager tutorial)
    {
        var spins = Databases.GetSetting<TutorialSettings>().SlotsSettings;
        if (spins.ElementAtOrDefault(TutorialRollIndex) is not { } spin)
            return false;
        tutorial.GoToStep(TutorialStepName.Slotting);
        tutorial.RestorePanelWithCurrentStep();
        // Counts the spin before comparing: with three spins, index 2 becomes 3 and marks this one
        // as the last.
        isLastTutorialSlot = ++TutorialRollIndex == spins.Count;
        OnTrainingTutorialSlotStarted?.Invoke(false);
        Pay(1);

        (IsTripleCombo, needsTooltip, minigameProgression) = (spin.IsTripleCombo, spin.NeedsTooltip, spin.MinigameProgression);
        (IsTutorialProgressionSlot, IsTutorialMinigameSlot) = (spin.ProductId == ProductIds.Progression, spin.ProductId == ProductIds.Attack);
        scriptedCards = new() { CardsIds = { spin.ProductId, spin.ProductId, spin.LastCardProductId.Length > 0 ? spin.LastCardProductId : spin.ProductId } };
        if (IsTutorialMinigameSlot)
        {
            // Makes TutorialMinigameFlow wait only 0.1 seconds before it opens the minigame.
            hasNoMinigame = true;
            var opponent = Managers.Get<ActionsManager>()?.GetAction()?.SecondTeam.GetOwnerPlayers().FirstOrDefault();
            scriptedCards.MinigameOutcome = ScriptedThrow(scores: true, needsTooltip, opponent?.Id);
            AddScriptedReward(ProductIds.Experience, spin.MinigameExperience);
        }
        else
            AddScriptedReward(spin.ProductId, spin.Quantity);

        StartScriptedFlow();
        return true;
    }

    bool AttackInAcademy(GR_TutorialManager tutorial)
    {
        var (trainings, sheet) = (Managers.Get<TrainingManager>()!, ConfigurationManager.Handler<TrainingFtueReader>());
        if (!CanAttack(out _) || sheet.GetStep(tutorial.ActiveStepIdx) is not { Slot: { FirstProduct.Length: > 0 } slot } step)
            return false;
        var isLast = step.Step >= sheet.GetSteps(trainings.GetCurrentTrainingTutorialMatchId).Count();
        // The last step is not advanced below, so this flag is what stops it from being played
        // twice. OnGameStateStart clears the flag when the reveal is interrupted, which lets the
        // spin be repeated.
        if (isLast && isLastTutorialSlot)
            return false;
        trainings.ResetDeltaScoreInTutorial();
        Pay(1);

        scriptedCards = new() { CardsIds = { slot.FirstProduct, slot.SecondProduct, slot.ThirdProduct } };
        (IsTripleCombo, needsTooltip, minigameProgression) = (scriptedCards.CardsIds.Distinct().Count() == 1, step.Tooltip, (uint)slot.DeltaYards);
        if (IsTripleCombo && slot.FirstProduct == ProductIds.Attack)
        {
            // Takes the neighbour in the ranking: rank 4 gives index 2, the entry just ahead,
            // while rank 1 gives index 1, the runner-up.
            var rival = trainings.GetRankedUsers().ElementAtOrDefault(trainings.GetUserRank > 1 ? (int)trainings.GetUserRank - 2 : 1);
            scriptedCards.MinigameOutcome = ScriptedThrow(slot.Success, needsTooltip, rival?.Id);
        }
        else if (IsTripleCombo && slot.FirstProduct == ProductIds.Gift)
            scriptedCards.MinigameOutcome = ScriptedGifting();

        // Experience takes precedence: a step with both experience and yards is rewarded with
        // experience only, and its yards count through minigameProgression if a throw is won.
        if (slot.DeltaExp > 0)
            AddScriptedReward(ProductIds.Experience, (uint)slot.DeltaExp);
        else if (slot.DeltaYards > 0)
            AddScriptedReward(ProductIds.Progression, (uint)slot.DeltaYards);
        else
            AddScriptedReward(slot.FirstProduct, IsTripleCombo ? 1u : 0);

        // The flag is set before the event's handlers run, and before the reveal that reads it
        // starts.
        OnTrainingTutorialSlotStarted?.Invoke(isLastTutorialSlot = isLast);
        StartScriptedFlow();
        if (!isLast)
            tutorial.IncreaseActiveStep();
        return true;
    }

    /// <summary>
    /// Call this once per spin, even for a quantity of 0: the reveal reads SlotRewards[0] without a
    /// check and ignores further entries. For a throw, that entry must be the experience, since
    /// TutorialMinigameFlow reports it as such.
    /// </summary>
    void AddScriptedReward(string productId, uint quantity) => scriptedCards.SlotRewards.Add(new SlotReward { ProductId = productId, Quantity = quantity });

    void StartScriptedFlow()
    {
        IsProbablyATripleCombo = IsTripleCombo;
        slotsFlow = StartRoutine(TutorialSlotsFlow());
    }
}
