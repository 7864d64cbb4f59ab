/*
 * Takes pictures of the main page before, during and after three currencies fly in with the full
 * animation, without asserting anything.
 */
using System.Numerics;
using Gridora.Core;
using Gridora.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Player;

public class TmpTest : UiTest
{
    [Fact]
    public void Fly()
    {
        Host.Resize(1080, 1920);
        UIWrapper.OpenPage<UIMainPage>();
        Host.Steps(40);
        Shot("p0");
        // Entries are product, final amount and gain. The first three gains equal the amounts
        // animated below; xp gets no animation call.
        ServerNews.Change(("hard_currency", 254, 40), ("energy", 46, 10), ("defence", 4, 1), ("xp", 60_000, 9_700));
        var manager = Managers.Get<CurrencyFeedbackManager>()!;
        manager.AddCurrency(40, "hard_currency", Vector3.Zero, CurrencyFeedbackType.FullAnimation);
        manager.AddCurrency(10, "energy", new(-1, -1, 0), CurrencyFeedbackType.FullAnimation);
        manager.AddCurrency(1, "defence", new(1, -1, 0), CurrencyFeedbackType.FullAnimation);
        for (var i = 1; i < 8; i++)
        {
            Host.Steps(15);
            Shot("p" + i);
        }
        Host.Steps(120);
        Shot("p9");
    }
}
