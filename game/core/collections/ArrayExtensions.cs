namespace Gridora.Core;

public static class ArrayExtensions
{
    /// <summary>Calls the action with every index tuple of an array of any rank. The first dimension runs fastest.</summary>
    public static void ForEach(this Array array, Action<Array, int[]> action)
    {
        for (var position = 0; position < array.Length; position++)
        {
            var indexes = new int[array.Rank];
            for (int dimension = 0, rest = position; dimension < array.Rank; dimension++)
                (rest, indexes[dimension]) = Math.DivRem(rest, array.GetLength(dimension));
            action(array, indexes);
        }
    }
}
