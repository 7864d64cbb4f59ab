using Gridora.Chat;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Tests.Chat;

static class ClubChat
{
    /// <summary>Opens the club page and returns its chat.</summary>
    public static ChatHandler Open()
    {
        UIWrapper.OpenPage<UIClubPage>();
        return ((UIClubPage)UIWrapper.CurrentPage!).chatHandler;
    }
}
