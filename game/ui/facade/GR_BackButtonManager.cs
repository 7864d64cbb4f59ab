using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Hands the back key to the screens, and asks before the game ends.</summary>
public sealed class GR_BackButtonManager : BaseManager
{
    static string? Text(string id) => Managers.Get<ITexts>()?.GetLocalizedText(id);

    /// <summary>Asks whether to quit. Without texts it doesn't: nobody could answer.</summary>
    public void QuitGame()
    {
        if (Text("feedback_backbutton_quit_confirm") is not { } question || Text("menu_no") is not { } no || Text("menu_yes") is not { } yes)
            return;
        Alert.Answered -= OnAnswered;
        Alert.Answered += OnAnswered;
        Alert.Open("", question, no, yes);
    }

    protected override void OnUpdate()
    {
        if (Input.Back && !UILoadingPanel.IsLoadingEnabled)
            UIManager.Instance?.HandleBackButton();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Alert.Answered -= OnAnswered;
    }

    void OnAnswered(string button)
    {
        Alert.Answered -= OnAnswered;
        if (button == Text("menu_yes"))
            App.Quit();
    }
}
