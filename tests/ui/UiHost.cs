using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Start;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>Puts up the UI for a player who is logged in, with a line that is up and brings nothing.</summary>
static class UiHost
{
    sealed class Line : BaseManager, IGameLine
    {
        public bool IsConnected => true;

        public Action? OnConnectionSuccess { get; set; }

        public Action<Varnu.Lobby.CreateSessionResponse>? OnSessionCreated { get; set; }

        public Action<Varnu.Lobby.Disconnect>? OnDisconnectNotice { get; set; }

        public void CreateSession(Varnu.Lobby.CreateSessionRequest request) { }
    }

    public static void Start(HeadlessHost host)
    {
        if (Fonts.All.Count == 0)
            Fonts.Load(Path.Combine(Files.Shipped, "fonts"));
        PlayerData.UserInfo = new UserInfoData { UserId = "7c1e-4b20-11d3", DisplayName = "Juno", TeamId = "herons" };
        PlayerData.UserSkill = new UserSkillData { Level = 27, Experience = 50_300 };
        PlayerData.UserWallet = new UserWalletData { Energy = 36, Defense = 3, HardCurrency = 214 };
        Scenes.Define("screens", scene =>
        {
            CoreObjects.AddTo(scene, ShippedDatabases.Make());
            scene.Child("line").Add<Line>();
            ConnectionObjects.AddTo(scene);
            ConfigurationObjects.AddTo(scene);
            UIRoots.AddTo(scene);
        });
        Scenes.LoadScene("screens");
        host.RunUntil(() => Managers.Get<LocalizationManager>() is { } texts && texts.GetCurrentLanguageId() != "");
    }
}
