using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Start;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>Puts up the UI with a player who is logged in, as screens are when somebody looks at them.</summary>
static class UiHost
{
    /// <summary>Texts come from the shipped files.</summary>
    sealed class Texts : BaseManager, ITexts
    {
        public string? GetCurrentLanguageId() => "en";

        public string GetLocalizedText(string id) => id;
    }

    /// <summary>A line that is always up and brings nothing.</summary>
    sealed class Line : BaseManager, IGameLine
    {
        public bool IsConnected => true;

        public Action? OnConnectionSuccess { get; set; }

        public Action<Varnu.Lobby.CreateSessionResponse>? OnSessionCreated { get; set; }

        public Action<Varnu.Lobby.Disconnect>? OnDisconnectNotice { get; set; }

        public void CreateSession(Varnu.Lobby.CreateSessionRequest request) { }
    }

    public static void Start()
    {
        if (Fonts.All.Count == 0)
            Fonts.Load(Path.Combine(Files.Shipped, "fonts"));
        var core = Node.Make("core");
        core.Add<Databases>(d => d.databaseHolder.AddRange(ShippedDatabases.Make()));
        core.Add<Texts>();
        core.Add<Line>();
        PlayerData.UserInfo = new UserInfoData { UserId = "7c1e-4b20-11d3", DisplayName = "Juno", TeamId = "herons" };
        PlayerData.UserSkill = new UserSkillData { Level = 27, Experience = 50_300 };
        PlayerData.UserWallet = new UserWalletData { Energy = 36, Defense = 3, HardCurrency = 214 };
        UIRoots.Build(Node.Make("UI"));
    }
}
