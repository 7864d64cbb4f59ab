/*
 * Passes keys and defaults unchanged to the engine's preferences, where text, int and float have
 * their own calls. Bools share the int calls, so writing true under a key is the same as writing
 * 1.
 */
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Keeps settings in the engine's <see cref="Preferences"/>. The caller saves them.</summary>
public sealed class DefaultPersistenceProvider : IPersistenceProvider
{
    public string Read(string key, string defaultValue) => Preferences.GetText(key, defaultValue);

    public void Write(string key, string value) => Preferences.SetText(key, value);

    public int Read(string key, int defaultValue) => Preferences.GetInt(key, defaultValue);

    public void Write(string key, int value) => Preferences.SetInt(key, value);

    public float Read(string key, float defaultValue) => Preferences.GetFloat(key, defaultValue);

    public void Write(string key, float value) => Preferences.SetFloat(key, value);

    /// <summary>
    /// The comparison accepts any positive number as true, not just the 1 that the bool overload of
    /// Write stores.
    /// </summary>
    public bool Read(string key, bool defaultValue) => Read(key, defaultValue ? 1 : 0) > 0;

    public void Write(string key, bool value) => Write(key, value ? 1 : 0);
}
