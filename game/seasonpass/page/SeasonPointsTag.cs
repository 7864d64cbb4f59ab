using System.Numerics;
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.SeasonPass;

/// <summary>The player's points, on the track at the height that they have reached. It follows its row while the list scrolls.</summary>
public sealed class SeasonPointsTag : Component
{
    public LocalizedRichText text = null!;

    UISeasonPassItem? itemToFollow;
    int rank;
    float height;

    /// <param name="fillHeight">Above the row's bottom edge.</param>
    /// <param name="coversMarker">True if the points equal the row's threshold. Otherwise the tag keeps clear of the marker.</param>
    public void Follow(UISeasonPassItem row, float fillHeight, bool coversMarker)
    {
        var (size, centre) = (Rect.Height, row.Rect.Height / 2);
        (itemToFollow, rank) = (row, row.GetRank());
        height = coversMarker ? centre
            : Math.Abs(fillHeight - centre) < size ? centre + (fillHeight < centre ? -size : size)
            : rank == 1 ? Math.Max(fillHeight, size / 2)
            : fillHeight;
        Node.SetActive(true);
        Place();
    }

    protected override void OnLateUpdate() => Place();

    void Place()
    {
        // A recycled row shows another rank.
        if (!itemToFollow.Alive() || !itemToFollow.Node.Active || itemToFollow.GetRank() != rank)
        {
            Node.SetActive(false);
            return;
        }

        var track = itemToFollow.seasonItemFeedbacks.Rect;
        Rect.Position = Node.Parent!.Rect.FromScreen(track.ToScreen(new Vector2(0, height - track.Height / 2)));
    }
}
