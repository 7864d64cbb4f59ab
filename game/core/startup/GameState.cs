using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The part of the game that the player is in. Pages set it when they are opened.</summary>
public abstract class BaseState;

public sealed class LoginState : BaseState;

public sealed class MenuState : BaseState;

public sealed class TeamSelectionState : BaseState;

public sealed class LeagueState : BaseState;

public sealed class ActionsState : BaseState;

public sealed class SlotsState : BaseState;

public sealed class MinigameState : BaseState;

public sealed class ClubState : BaseState;

public sealed class ClubInfoState : BaseState;

public sealed class NotificationsState : BaseState;

public sealed class DailyRewardsState : BaseState;

public sealed class SeasonState : BaseState;

public sealed class EditPlayerState : BaseState;

public sealed class PermissionsState : BaseState;

public sealed class ShopState : BaseState;

public sealed class SocialState : BaseState;

/// <summary>Holds the current state. Any may follow any other; setting one of the same kind again changes nothing.</summary>
public static class GameState
{
    static BaseState? actualState;

    static GameState() => Statics.OnReset(() =>
    {
        actualState = null;
        OnGameStateStart = OnGameStateEnd = null;
    });

    /// <summary>Gets the new state, which is the current one by then.</summary>
    public static Action<BaseState>? OnGameStateStart { get; set; }

    /// <summary>Gets the old state, which is still the current one.</summary>
    public static Action<BaseState>? OnGameStateEnd { get; set; }

    public static void Set(BaseState? state)
    {
        if (state is null || state.GetType() == actualState?.GetType())
            return;
        if (actualState is not null)
            OnGameStateEnd?.Invoke(actualState);
        actualState = state;
        OnGameStateStart?.Invoke(state);
    }

    public static void Set<T>() where T : BaseState, new() => Set(new T());

    public static bool Is<T>() where T : BaseState => actualState is T;

    /// <summary>The kind of the current state; none before the first one.</summary>
    public static Type? Get() => actualState?.GetType();
}
