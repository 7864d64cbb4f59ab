/*
 * The type of the default or value picks the overload: a default of 1 reads an int, 1f a float and
 * "1" a text.
 */
namespace Gridora.Core;

/// <summary>Reads and writes single settings by key.</summary>
public interface IPersistenceProvider
{
    string Read(string key, string defaultValue);

    void Write(string key, string value);

    int Read(string key, int defaultValue);

    void Write(string key, int value);

    float Read(string key, float defaultValue);

    void Write(string key, float value);

    bool Read(string key, bool defaultValue);

    void Write(string key, bool value);
}
