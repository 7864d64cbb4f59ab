/*
 * Passes keys and defaults unchanged to the wrapper's shared values. Bools go through the int
 * overloads, so a bool and an int under the same key are one value.
 */
namespace Gridora.Core;

/// <summary>Keeps settings in the shared values of <see cref="PlayerPrefWrapper"/>. The caller commits them.</summary>
public sealed class AsyncPersistenceProvider : IPersistenceProvider
{
    public string Read(string key, string defaultValue) => PlayerPrefWrapper.GetSharedString(key, defaultValue);

    public void Write(string key, string value) => PlayerPrefWrapper.SaveSharedString(key, value);

    public int Read(string key, int defaultValue) => PlayerPrefWrapper.GetSharedInt(key, defaultValue);

    public void Write(string key, int value) => PlayerPrefWrapper.SaveSharedInt(key, value);

    public float Read(string key, float defaultValue) => PlayerPrefWrapper.GetSharedFloat(key, defaultValue);

    public void Write(string key, float value) => PlayerPrefWrapper.SaveSharedFloat(key, value);

    /// <summary>
    /// The default is converted too: true is passed as 1 and comes back as true. A stored 2 also
    /// reads as true, 0 and negative numbers as false.
    /// </summary>
    public bool Read(string key, bool defaultValue) => Read(key, defaultValue ? 1 : 0) > 0;

    public void Write(string key, bool value) => Write(key, value ? 1 : 0);
}
