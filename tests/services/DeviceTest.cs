using System.Globalization;
using Gridora.Engine;

namespace Gridora.Tests.Services;

[Collection("host")]
public class DeviceTest
{
    [Fact]
    public void The_id_belongs_to_the_data_folder()
    {
        var folder = Directory.CreateTempSubdirectory("device-");
        var ids = new string[3];
        for (var i = 0; i < 3; i++)
            using (new HeadlessHost(data: i < 2 ? folder.FullName : null))
                ids[i] = Device.Id;
        folder.Delete(true);
        Assert.Equal(ids[0], ids[1]);
        Assert.NotEqual(ids[0], ids[2]);
    }

    [Theory]
    [InlineData("tr-TR", "tr", "TR", "d.MM.yyyy")]
    [InlineData("de", "de", "DE", "dd.MM.yyyy")]
    [InlineData("", "en", "US", "M/d/yyyy")]
    public void Every_system_has_a_language_and_a_country(string culture, string language, string region, string date)
    {
        using var host = new HeadlessHost();
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(culture);
        Assert.Equal((language, region, date), (Device.Language, Device.Region, Device.ShortDateForm));
    }
}
