using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Home;

/// <summary>One variant of the header: a group of widgets that are enabled and set up together.</summary>
public sealed class UIHeaderBase : Component
{
    public string Id = "";
    public List<UIModule> headerScripts = [];

    /// <summary>Covers the header while the tutorial blocks taps on it.</summary>
    public Node inputBlocker = null!;

    public bool IsEnabled { get; private set; }

    public T? GetModule<T>() where T : class => headerScripts.OfType<T>().FirstOrDefault();

    public void SetInputBlocker(bool enable) => inputBlocker.SetActive(enable);

    public void Enable(bool enable)
    {
        if (enable == IsEnabled)
            return;
        IsEnabled = enable;
        foreach (var module in headerScripts)
            module.Node.SetActive(enable);
        Refresh();
    }

    /// <summary>Updates all values. Does nothing while disconnected, because there is no session data.</summary>
    public void Refresh()
    {
        if (IsEnabled && Managers.Get<IServerConnection>() is { IsConnected: true })
            foreach (var module in headerScripts)
                module.Setup(PlayerData.UserInfo);
    }

    protected override void OnCreated() => SetInputBlocker(false);
}
