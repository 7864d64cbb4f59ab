using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>A part of a screen that receives the player's wallet and level updates while it is enabled.</summary>
public abstract class UIModule : Component
{
    /// <summary>Whether to call <see cref="Setup"/> with null each time the module is enabled.</summary>
    public bool autoSetup;
    public List<UIModule> submodules = [];

    public virtual void Setup(BaseData? data)
    {
        foreach (var module in Enumerable.Reverse(submodules).ToArray())
            if (module != this)
                module.Setup(data);
    }

    public T? GetModule<T>() where T : class => submodules.OfType<T>().FirstOrDefault();

    protected override void OnEnabled()
    {
        PlayerData.OnUserWalletUpdate += WalletChanged;
        PlayerData.OnUserSkillUpdate += SkillChanged;
        if (autoSetup)
            Setup(null);
    }

    protected override void OnDisabled()
    {
        PlayerData.OnUserWalletUpdate -= WalletChanged;
        PlayerData.OnUserSkillUpdate -= SkillChanged;
    }

    protected virtual void OnUserWalletUpdate(UserWalletData wallet) { }

    protected virtual void OnUserSkillUpdate(UserSkillData skill) { }

    /// <summary>Updates that arrive while disconnected are stale; the next session sends everything again.</summary>
    static bool IsConnected => Managers.Get<IServerConnection>() is { IsConnected: true };

    void WalletChanged(UserWalletData wallet)
    {
        if (IsConnected)
            OnUserWalletUpdate(wallet);
    }

    void SkillChanged(UserSkillData skill)
    {
        if (IsConnected)
            OnUserSkillUpdate(skill);
    }
}
