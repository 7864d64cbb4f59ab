/*
 * Checks the device id, the culture data, link sharing and local reminders against a HeadlessHost
 * that each test creates itself. The shared collection keeps these tests from running in parallel
 * with others of the same collection, as they work with static members such as Device.Id and
 * Reminders.Show. Two tests create one host after another on the same data folder to imitate a
 * restart.
 */
using System.Globalization;
using Gridora.Engine;

namespace Gridora.Tests.Services;

[Collection("host")]
public class DeviceTest
{
    [Fact]
    public void The_device_id_is_stable_per_data_folder()
    {
        var folder = Directory.CreateTempSubdirectory("device-");
        var ids = new string[3];
        // The first two hosts share a folder and the third gets none, so the first two ids must
        // agree and the third must differ. Each host is disposed before the next one starts.
        for (var i = 0; i < 3; i++)
            using (new HeadlessHost(data: i < 2 ? folder.FullName : null))
                ids[i] = Device.Id;
        folder.Delete(true);
        Assert.Equal(ids[0], ids[1]);
        Assert.NotEqual(ids[0], ids[2]);
    }

    /// <summary>
    /// A language without a region gets one, as de gives DE. The invariant culture and tok both
    /// fall back to en and US.
    /// </summary>
    [Theory]
    [InlineData("tr-TR", "tr", "TR", "d.MM.yyyy")]
    [InlineData("de", "de", "DE", "dd.MM.yyyy")]
    [InlineData("", "en", "US", "M/d/yyyy")]
    [InlineData("tok", "en", "US", "M/d/yyyy")]
    public void Every_culture_yields_a_language_and_a_region(string culture, string language, string region, string date)
    {
        using var host = new HeadlessHost();
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(culture);
        Assert.Equal((language, region, date), (Device.Language, Device.Region, Device.ShortDateForm));
    }

    [Fact]
    public void Sharing_copies_the_link_and_calls_back_in_the_next_frame()
    {
        using var host = new HeadlessHost();
        var isClosed = false;
        ShareSheet.Open("https://example.com/a", () => isClosed = true);
        Assert.Equal((false, "https://example.com/a"), (isClosed, Input.Clipboard));
        host.Step();
        Assert.True(isClosed);
    }

    [Fact]
    public void Reminders_fire_once_when_due_and_survive_a_restart()
    {
        var folder = Directory.CreateTempSubdirectory("device-");
        var shown = new List<int>();
        DateTimeOffset end;
        using (var host = new HeadlessHost(data: folder.FullName))
        {
            Reminders.Show = r => shown.Add(r.Id);
            void Add(int id, double hours) => Reminders.Schedule(new Reminder(id, WallClock.UtcNow.AddHours(hours), "title", "text", $"payload {id}"));
            Add(1, 3);
            Add(2, 2.95);
            Add(3, 2.95);
            // Scheduling an id again replaces the earlier reminder, so 3 is no longer due after
            // three hours.
            Add(3, 9);
            Add(5, 2);
            host.Platform.Sleep(3 * 3600);
            Reminders.ShowDue();
            Reminders.ShowDue();
            // Reminders come in order of their due time, and the second ShowDue adds nothing.
            // Number 2 is 3 minutes late and still shown, whereas number 5 is an hour late and is
            // not.
            Assert.Equal([2, 1], shown);
            Assert.False(Reminders.Find(5)!.IsShown);
            Reminders.CancelAll();
            Add(4, 4);
            end = host.Platform.WallClock;
        }

        using (var host = new HeadlessHost(data: folder.FullName))
        {
            Reminders.Show = r => shown.Add(r.Id);
            // Continues at the time where the first host stopped. Number 4 is due four hours
            // later, and the reminders shown before must not appear again.
            host.Platform.WallClock = end;
            // CancelAll removed the pending number 3, but the record of the shown number 1 is
            // still there after the restart.
            Assert.Equal("payload 1", Reminders.Find(1)!.Payload);
            Assert.Null(Reminders.Find(3));
            host.Platform.Advance(4 * 3600);
            Reminders.ShowDue();
            Assert.Equal([2, 1, 4], shown);
        }

        folder.Delete(true);
    }
}
