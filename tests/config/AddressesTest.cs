/*
 * Checks that server addresses and the client configuration address follow stored preferences, the
 * server's answer and the chosen build set. The tests write preferences before a session begins,
 * because the last restart and Begin are what bring them into use, and then compare what the
 * network objects or the managers report. A local web server stands in where the content of an
 * answer matters.
 */
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Connection;
using Gridora.Tests.Services;

namespace Gridora.Tests.Config;

public class AddressesTest : OnlineTest
{
    [Fact]
    public void Custom_server_addresses_apply_after_a_restart()
    {
        Begin(IdSource.None);
        // The live address is in use first, so the later values can only come from the
        // preferences.
        Assert.Equal(GameAddresses.Server.Url, Network.Tcp!.Settings!.Address);
        Preferences.SetText("server_set", "custom");
        Preferences.SetText("server_address", "127.0.0.1");
        Preferences.SetInt("server_port", 5);
        Preferences.SetText("http_endpoint_address", "http://127.0.0.1");
        Preferences.SetInt("http_endpoint_port", 6);
        Preferences.SetText("http_endpoint_environment", "test");
        Preferences.SetInt("ConfigurationData_use_custom", 1);
        Preferences.SetText("ConfigurationData_custom_data", "http://127.0.0.1/$");
        // The preferences are written while the first session is still running. The restart and a
        // new Begin make the program read them.
        Restart();
        Begin(IdSource.None);
        Assert.Equal(new NetworkSettings("127.0.0.1", 5, false), Network.Tcp!.Settings);
        Assert.Equal("http://127.0.0.1:6/test", Network.Http!.CompleteEndPoint);
        Assert.Equal("http://127.0.0.1/$", BuildConfigurationHandling.GetConfiguration(ConfigID.ConfigurationData)!.GetCurrentValue());
    }

    /// <summary>
    /// Only a value that reads as a boolean counts as specified, so false and "False" both disable
    /// guests. The number 0 and an HTML page leave the setting unspecified, and then guests are
    /// enabled.
    /// </summary>
    [Theory]
    [InlineData("""{"is_guest_enabled":false}""", true, false)]
    [InlineData("""{"is_guest_enabled":"False"}""", true, false)]
    [InlineData("""{"is_guest_enabled":0}""", false, true)]
    [InlineData("<html>", false, true)]
    public void Guest_login_is_enabled_unless_the_server_disables_it(string answer, bool isSpecified, bool isEnabled)
    {
        var asked = 0;
        using var server = new WebServer((_, to) =>
        {
            asked++;
            // The length counts characters, which equals the number of bytes only while the
            // answers are plain ASCII.
            return to.WriteAsync($"HTTP/1.1 200 OK\r\nContent-Length: {answer.Length}\r\n\r\n{answer}");
        });
        Begin(IdSource.None);
        GameAddresses.UseServer("127.0.0.1", 1, server.Port);
        var manager = Managers.Get<ClientConfigManager>()!;
        var raised = 0;
        manager.OnClientConfigDataReceived += () => raised++;
        manager.RequestClientConfig();
        manager.RequestClientConfig();
        Host.RunReal(() => manager.IsReady);
        manager.RequestClientConfig();
        Assert.Equal((isSpecified, isEnabled), (manager.TryGetIsGuestEnabled(out var enabled), enabled));
        // Two requests before the answer and one after it lead to a single web request, while the
        // event is raised twice in all.
        Assert.Equal((1, 2), (asked, raised));
        // Clearing drops both the ready state and the received value.
        manager.ClearAll();
        Assert.Equal((false, false), (manager.IsReady, manager.TryGetIsGuestEnabled(out _)));
    }

    [Theory]
    [InlineData("custom")]
    [InlineData("unknown")]
    public void A_server_choice_without_an_address_falls_back_to_the_live_server(string choice)
    {
        // Only the choice is stored here and no address, so the program has to take the live host
        // for either word.
        Preferences.SetText("server_set", choice);
        StartServer();
        Begin();
        Host.RunReal(() => IsOnline);
        Assert.StartsWith(GameAddresses.Server.HttpHost, Network.Http!.CompleteEndPoint);
    }

    [Fact]
    public void Another_environment_uses_the_development_client_config()
    {
        // The entry knows the LIVE and DEVELOPMENT sets only. Asking for EDITOR therefore returns
        // false and leaves the live address selected.
        var entry = new BuildConfigurationData(
            ConfigID.ServerAddressData, new("a", "LIVE", BuildConfigurationPredefinedSet.LIVE), new("b", "dev", BuildConfigurationPredefinedSet.DEVELOPMENT));
        BuildConfigurationHandling.Setup([entry], BuildConfigurationPredefinedSet.LIVE);
        Assert.False(entry.OverrideWithPredefinedSet(BuildConfigurationPredefinedSet.EDITOR));
        Assert.Equal(GameAddresses.ClientConfig, ClientConfigManager.GetClientConfigUrl());
        Assert.True(entry.OverrideWithPredefinedSet(BuildConfigurationPredefinedSet.DEVELOPMENT));
        Assert.Equal(GameAddresses.DevelopmentClientConfig, ClientConfigManager.GetClientConfigUrl());
    }
}
