using System.Collections;
using Newtonsoft.Json.Serialization;

namespace Vornhollow.Game;

/// <summary>Reads JSON so that no list holds a null: such a row costs only itself, and nobody who reads the list must think of it.</summary>
public sealed class WithoutNullRows : DefaultContractResolver
{
    public static readonly WithoutNullRows Resolver = new();

    protected override JsonArrayContract CreateArrayContract(Type objectType)
    {
        var contract = base.CreateArrayContract(objectType);
        if (contract is { CollectionItemType.IsValueType: false } && !objectType.IsArray)
            contract.OnDeserializedCallbacks.Add((list, _) => RemoveNulls(list as IList));
        return contract;
    }

    private static void RemoveNulls(IList? rows)
    {
        for (int i = (rows?.Count ?? 0) - 1; i >= 0; i--)
            if (rows![i] == null)
                rows.RemoveAt(i);
    }
}
