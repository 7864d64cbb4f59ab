using MessagePack;
using MessagePack.Formatters;
using MessagePack.Resolvers;

namespace Gridora.Core;

/// <summary>Finds the formatters of the store's maps and simple values directly. Loading the standard resolver takes longer than reading the store.</summary>
sealed class StoredValueResolver : IFormatterResolver
{
    readonly DictionaryFormatter<string, byte[]> map = new();

    public IMessagePackFormatter<T>? GetFormatter<T>() =>
        map as IMessagePackFormatter<T> ?? BuiltinResolver.Instance.GetFormatter<T>() ?? StandardResolver.Instance.GetFormatter<T>();
}
