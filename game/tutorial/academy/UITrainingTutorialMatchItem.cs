/*
 * Builds and fills the home page's row for one academy training. Row creates the controls once,
 * and Setup adapts them to the data whenever the row is given an item. The row's TutorialContainer
 * is tied to the training's own step, so the tutorial raises only the row that the step is about.
 * The join button marks the visit as a training and opens the slots page.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tutorial;

/// <summary>A training of the academy on the home page: done, current or locked.</summary>
public sealed class UITrainingTutorialMatchItem : UIBaseItem
{
    /// <summary>Above the page, and below the header and the footer.</summary>
    const int HandOrder = 99;

    public LocalizedRichText title = null!;
    public UIButtonWrapper joinButton = null!;
    public Node completedLabel = null!;
    public Node lockImage = null!;
    public TutorialContainer container = null!;

    public static readonly Template Row = ListParts.Row<UITrainingTutorialMatchItem>("Academy", TrainingCard.Height, (row, item) =>
    {
        TrainingCard.BuildGround(row);
        item.title = row.Label("tutorial_academy_title", Styles.Heading.Sized(64), 266, 70, 440).Taking("$");
        item.completedLabel = row.CheckedWord("tutorial_academy_done", 980, TrainingCard.Height / 2, Palette.Green.Light);
        item.lockImage = row.Icon("lock", Palette.SecondText, 828, 62, 80).Node;
        item.joinButton = row.Button(ButtonKind.Go, "menu_join", 728, 46, 260, 104, name: "Join").CoversRow(row);

        var button = item.joinButton.Node;
        var hand = button.Hand();
        // The hand reaches into the next row, which would cover it.
        hand.Add<Canvas>(canvas => (canvas.OwnOrder, canvas.Order) = (true, HandOrder));
        button.Add<TutorialPointer>(pointer => (pointer.tutorialHand, pointer.pages) = (hand, [typeof(UIMainPage)]));
        // The offset is the balloon's own height plus 50, which leaves a gap of 50 between balloon
        // and row.
        var balloon = row.Explanation("training", "tutorial_academy_row_title", "tutorial_academy_row_text", -TutorialParts.BalloonHeight - 50);
        item.container = row.Add<TutorialContainer>();
        // The entry has no step yet; Setup assigns it from the row's data.
        item.container.steps.Add(new() { Balloon = balloon.Node, InteractableElement = button.Tappable(), HandDelay = 0.3f });
    });

    public override void Setup(IListItemData item, int index)
    {
        if (item is not TrainingTutorialMatchData data)
            return;
        // Both are needed: forceStep decides whether the row is raised, and the entry's step lets
        // the container find the balloon and the button to show.
        container.forceStep = container.steps[0].Step = data.StepName;
        // Exactly one of label, button and lock is visible. Completion wins: a training both
        // completed and active shows only the label.
        completedLabel.SetActive(data.IsCompleted);
        joinButton.Node.SetActive(!data.IsCompleted && data.IsActive);
        lockImage.SetActive(!data.IsCompleted && !data.IsActive);
        title.GenericTextReplacement(TrainingManager.GetTrainingRomanNumber(data.Id));
        // At the training's first step the button offers to join, at a later one to continue.
        var isNew = ConfigurationManager.Handler<TrainingFtueReader>().IsFirstStep(data.Id, Managers.Get<GR_TutorialManager>()!.ActiveStepIdx);
        joinButton.SetText(isNew ? "menu_join" : "menu_continue");
    }

    protected override void OnCreated() => joinButton.AddListener(() =>
    {
        // Set before the page opens, so that the choice of the training already holds by then.
        Managers.Get<GR_NavigationManager>()?.SetTrainingSlot(true);
        UIWrapper.OpenPage<UISlotsPage>();
    });
}
