using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The part of the game that the player is in. Pages set it when they are opened.</summary>
public abstract class BaseState
{
    public Type GetState() => GetType();

    /// <summary>The parent of a sub-state; otherwise the state's own type.</summary>
    public Type GetMajorState() => Ancestry().Take(2).Last();

    /// <summary>The top-level state that this one belongs to.</summary>
    public Type GetMacroState() => Ancestry().Last();

    /// <summary>The types from this state upwards, without the top-level one.</summary>
    public Type[] GetHierarchyStates() => [.. Ancestry().SkipLast(1)];

    IEnumerable<Type> Ancestry()
    {
        for (var type = GetType(); type != typeof(BaseState); type = type.BaseType!)
            yield return type;
    }
}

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

/// <summary>Holds the current state. Any transition is allowed; setting a state of the current type does nothing.</summary>
public static class GameState
{
    static BaseState? actualState;

    static GameState() => Statics.OnReset(() =>
    {
        actualState = null;
        OnGameStateStart = OnGameStateEnd = null;
    });

    /// <summary>Raised with the new state, after it has become current.</summary>
    public static event Action<BaseState>? OnGameStateStart;

    /// <summary>Raised with the old state, while it is still current.</summary>
    public static event Action<BaseState>? OnGameStateEnd;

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

    /// <summary>The type of the current state; null before the first one is set.</summary>
    public static Type? Get() => actualState?.GetType();

    public static Type? GetMajor() => actualState?.GetMajorState();

    public static Type? GetMacro() => actualState?.GetMacroState();

    public static Type[] GetHierarchy() => actualState?.GetHierarchyStates() ?? [];
}
