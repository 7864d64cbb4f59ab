using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Social;

/// <summary>The friends popups and the home page's row that leads to them.</summary>
public sealed class FriendsFeature : Feature
{
    protected override void AddObjects(Node node)
    {
        // The page recognises its rows when they are collected again.
        var row = new FriendsEntryData();
        HomeRows.Register(HomePlace.Friends, () => [row]);
    }
}
