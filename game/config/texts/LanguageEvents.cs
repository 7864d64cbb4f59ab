using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

public static class LanguageEvents
{
    /// <summary>Runs the action after each change of language, until the component is disabled.</summary>
    public static void FollowLanguage(this Component component, Action onChanged)
    {
        var texts = Managers.Get<LocalizationManager>();
        Action<string> handler = _ => onChanged();
        component.SubscribeUntilDisabled(() => texts?.OnLanguageDataLoaded += handler, () => texts?.OnLanguageDataLoaded -= handler);
    }
}
