using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Ui;

namespace Gridora.Player;

public sealed class ProfilePicData(string id, SpriteCacheManager.SizeTier size = SpriteCacheManager.SizeTier.Normal) : BaseData
{
    public string Id { get; } = id;

    public SpriteCacheManager.SizeTier Size { get; } = size;
}

/// <summary>A player's avatar. A click on it opens the profile.</summary>
public sealed class UIPlayerPic : UIModule
{
    /// <summary>Tutorial characters have shorter ids and masked players longer ones. Neither has a profile.</summary>
    const int RealIdLength = 36;

    public UILoadablePic picture = null!;

    /// <summary>Yellow for the local player and for captains.</summary>
    public Image ring = null!;

    /// <summary>Null where the picture does not lead to the profile.</summary>
    public UIButtonWrapper? profileBtn;

    string userID = "";

    static GR_PlayersManager? Players => Managers.Get<GR_PlayersManager>();

    /// <summary>Accepts a <see cref="ProfilePicData"/> or the local player's profile.</summary>
    public override void Setup(BaseData? data)
    {
        userID = data switch
        {
            ProfilePicData named => named.Id,
            UserInfoData own => own.UserId,
            _ => "",
        };
        picture.Wait();
        profileBtn?.Interactable = userID.Length == RealIdLength;
        if (userID.Length == 0 || Players is not { } players)
            return;
        players.OnAvatarSet -= OnAvatarSet;
        players.OnAvatarSet += OnAvatarSet;
        players.RequestPlayerAvatar(userID, (data as ProfilePicData)?.Size ?? SpriteCacheManager.SizeTier.Large);
    }

    protected override void OnCreated() => profileBtn?.AddListener(OnSelected);

    protected override void OnDestroyed() => Players?.OnAvatarSet -= OnAvatarSet;

    void OnSelected()
    {
        if (!SlotsManager.InterceptsNavigation())
            UIWrapper.OpenProfile(userID);
    }

    void OnAvatarSet(string playerId, bool wasThere, Sprite? sprite)
    {
        if (playerId == userID)
            picture.Show(sprite, atOnce: wasThere);
    }
}
