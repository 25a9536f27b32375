/*
 * Checks that a deep copy keeps its collections usable: one item held in a set, as a dictionary
 * key and in a two-dimensional array must become one new item that all three find.
 */
namespace Vantor.Engine.Tests;

public sealed class DeepCopyTests
{
    [Fact]
    public void Collections_find_their_copied_items()
    {
        var item = new Item { Number = 3 };
        var copy = DeepCopy.Of(new Held
        {
            Items = [item], Named = { [item] = "three" }, Words = new(StringComparer.OrdinalIgnoreCase) { "One" }, Board = { [1, 2] = item },
        });

        var copied = copy.Items.Single();
        Assert.NotSame(item, copied);
        Assert.Equal(3, copied.Number);
        // Item has no equality of its own and is hashed by identity, so this lookup works only if
        // the set was filled anew with the copy.
        Assert.Contains(copied, copy.Items);
        Assert.Equal("three", copy.Named[copied]);
        // Found only if the set's comparer, which ignores case, came along.
        Assert.Contains("ONE", copy.Words);
        Assert.Same(copied, copy.Board[1, 2]);
        Assert.Equal((2, 3, null), (copy.Board.GetLength(0), copy.Board.GetLength(1), copy.Board[0, 2]));
    }

    private sealed class Held
    {
        public HashSet<Item> Items = [];
        public Dictionary<Item, string> Named = [];
        public HashSet<string> Words = [];
        public Item?[,] Board = new Item?[2, 3];
    }

    private sealed class Item
    {
        public int Number;
    }
}
