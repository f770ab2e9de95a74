using System.Globalization;
using Foothold.Stage;
using Xunit;

namespace Foothold.Tests;

public class DeviceTests
{
    [Theory]
    [InlineData("de-AT", "de")]
    [InlineData("", "en")] // LANG=C
    [InlineData("fa-IR", Device.Undetermined)]
    [InlineData("zh-CN", "zh-Hans")]
    [InlineData("zh-TW", "zh-Hant")]
    [InlineData("zh-Hant-HK", "zh-Hant")]
    public void System_languages_are_converted_to_the_games_codes(string system, string expected) =>
        Assert.Equal(expected, Device.LanguageOf(CultureInfo.GetCultureInfo(system)));

    [Theory]
    [InlineData("https://example.org/a b?c=ü", "https://example.org/a%20b?c=%C3%BC")]
    [InlineData("mailto:help@example.org?subject=Hi", "mailto:help@example.org?subject=Hi")]
    [InlineData("HTTP://example.org", "http://example.org/")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("/usr/bin/env", null)]
    [InlineData("ftp://example.org", null)]
    public void Only_web_pages_and_mail_addresses_are_opened(string address, string? opened)
    {
        var machine = new Machine();
        machine.Open(address);
        Assert.Equal(opened, machine.Opened);
    }

    sealed class Machine : Device
    {
        public string? Opened;

        protected override void Launch(Uri address) => Opened = address.AbsoluteUri;
    }
}
