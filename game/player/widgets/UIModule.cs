using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>A part of a screen that follows the player's wallet and level while it is on.</summary>
public abstract class UIModule : Component
{
    /// <summary>Sets itself up, without data, whenever it is switched on.</summary>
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

    /// <summary>What arrives while the line is down is old: the next session brings all anew.</summary>
    static bool IsConnected => Managers.Get<IGameLine>() is { IsConnected: true };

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
