using System.Security.Cryptography;
using System.Text;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>
/// The test identities of one simulated sign-in provider. Each has a random secret that stays the same across restarts and that
/// the game server accepts as its credential. Every server has its own secrets.
/// </summary>
public sealed class SimulatedIdentities(IdSource provider)
{
    public static IReadOnlyList<string> Names { get; } = ["Alex Rivers", "Sam Okafor", "Kim Tanaka"];

    /// <summary>The name of the identity that is signed in, or null.</summary>
    public string? Current
    {
        get => Read("current");
        set => Write("current", value);
    }

    public bool IsUsed(string name) => Read(name) is not null;

    /// <summary>Creates the secret on first use.</summary>
    public string SecretOf(string name)
    {
        if (!IsUsed(name))
            Write(name, RandomNumberGenerator.GetHexString(48));
        return Read(name)!;
    }

    /// <summary>An id that may be shown to others, because it does not reveal the secret.</summary>
    public string PublicIdOf(string name, string purpose) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{purpose} {SecretOf(name)}")), 0, 10);

    public List<string> ReadList(string name, string list) => [.. Read($"{name}/{list}")?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? []];

    public void AddToList(string name, string list, IEnumerable<string> items) =>
        Write($"{name}/{list}", string.Join(',', ReadList(name, list).Union(items)));

    /// <summary>Shows the sign-in dialog, and signs the chosen identity in before it calls back.</summary>
    public void SignIn(Action<DialogOutcome> done) => UIWrapper.OpenPopup<UISimulatedSignInPopup>(popup => popup.Setup(provider, this, outcome =>
    {
        if (outcome == DialogOutcome.Accepted)
            Current = popup.Chosen;
        done(outcome);
    }));

    string? Read(string key) => Secrets.Get(KeyOf(key));

    void Write(string key, string? value)
    {
        if (!(value is null ? Secrets.Delete(KeyOf(key)) : Secrets.Set(KeyOf(key), value)))
            Log.Error("Failed to store the simulated account; it will be missing at the next start");
    }

    string KeyOf(string key) => $"simulated/{provider}/{key}@{GameAddresses.ServerId}";
}
