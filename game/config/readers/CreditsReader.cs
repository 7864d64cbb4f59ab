namespace Gridora.Config;

public sealed class CreditsReader() : KeyValueReader("credits")
{
    public string GetMainCredits => GetString("main");

    public string GetSpecialThanks => GetString("specialThanks");

    public bool IsEnabled => GetBool("isEnabled");
}
