/*
 * Checks SafeList, Pool, PriorityQueue, Utilities.Clone and ShuffleList, each for the order or
 * identity of what it gives back. The tests share no state, and those that need nodes or Chance
 * open a stage of their own.
 */
using Hearthkit;

namespace SkilletStorm.Tests.Core;

public sealed class CollectionTests
{
    /// <summary>
    /// The change is made when the walk stands at the second text. "-B" removes B, "+C" adds C at
    /// the end, "2X" inserts X at index 2, and "!X" clears the list and adds X. "0X" lands behind
    /// the walk, so ABC is seen without it, while "2X" lies ahead and gives ABXC.
    /// </summary>
    [Theory]
    [InlineData("ABCD", "B", "-B", "ABCD")]
    [InlineData("ABCD", "B", "-C", "ABD")]
    [InlineData("ABC", "B", "-A", "ABC")]
    [InlineData("ABC", "B", "0X", "ABC")]
    [InlineData("ABC", "B", "2X", "ABXC")]
    [InlineData("AB", "A", "+C", "ABC")]
    [InlineData("ABC", "B", "!X", "ABX")]    // cleared, then added
    public void A_list_that_changes_during_a_walk_shows_each_remaining_element_once(string items, string at, string change, string visited)
    {
        var list = new SafeList<char>(items);
        string outer = "", inner = "";
        foreach (var item in list)
        {
            outer += item;
            if (item != at[0]) continue;
            // The inner walk makes the change while the outer one stands at the same element, so
            // two walks at once have to adjust to it.
            foreach (var nested in list)
            {
                inner += nested;
                if (nested != at[0]) continue;
                if (change[0] == '-') list.Remove(change[1]);
                else if (change[0] == '+') list.Add(change[1]);
                else if (change[0] != '!') list.Insert(change[0] - '0', change[1]);
                else
                {
                    list.Clear();
                    list.Add(change[1]);
                }
            }
        }
        Assert.Equal((visited, visited), (outer, inner));
    }

    [Fact]
    public void A_pool_hands_out_what_came_back_first_and_grows_by_its_templates_in_turn()
    {
        Pool<string> fixedPool = new("a", "b"), growing = new(template => template + "+", false, "a", "b");
        Assert.Equal(["a", "b", null], [fixedPool.Pick(), fixedPool.Pick(), fixedPool.Pick()]);
        fixedPool.Return("b");
        // Only "a" is still out. "b" came back before it and is therefore handed out first.
        fixedPool.ReturnAll();
        Assert.Equal(["b", "a"], [fixedPool.Pick(), fixedPool.Pick()]);
        // The templates themselves go out first, and copies are made only after that, again
        // beginning with "a".
        Assert.Equal(["a", "b", "a+", "b+"], [growing.Pick(), growing.Pick(), growing.Pick(), growing.Pick()]);
    }

    [Fact]
    public void A_pool_of_nodes_copies_them_hidden_and_in_place()
    {
        using var stage = new TestStage();
        var bubble = new Node("bubble", new Node("effects")) { LocalPosition = new(30, 40, 0) }.Add<Image>();
        var pool = new Pool<Image>(true, bubble);
        // The first pick is the template itself, so only the second one gives a copy.
        pool.Pick();
        var copy = pool.Pick()!;
        Assert.Equal((false, bubble.Node.Parent, bubble.Node.WorldPosition), (copy.Node.Active, copy.Node.Parent, copy.Node.WorldPosition));
    }

    [Fact]
    public void A_queue_gives_the_smallest_first_whatever_is_taken_out_between()
    {
        var queue = new PriorityQueue<int, string>();
        foreach (var n in new[] { 5, 3, 8, 1, 9, 2, 7, 3 }) queue.Push(n, $"{n}");
        Assert.True(queue.Remove("8"));
        Assert.False(queue.Remove("8"));
        // Takes out both threes, not just one: 1, 2, 5, 7 and 9 remain.
        Assert.True(queue.RemoveAtPriority(3, null));
        var order = "";
        while (queue.Count > 0) order += queue.Pop().Value;
        Assert.Equal("12579", order);
        foreach (var same in "ABC") queue.Push(1, $"{same}");
        // Equal priorities do not come out in the order in which they went in. The test holds on
        // to the order that the queue gives.
        Assert.Equal(["C", "A", "B"], [queue.Pop().Value, queue.Pop().Value, queue.Pop().Value]);
    }

    [Serializable]
    sealed class Order
    {
        public List<Order> Parts = [];
        public Dictionary<string, int[]> Counts = [];
        public Order? Twin;
    }

    [Fact]
    public void A_clone_shares_nothing_with_its_source_but_keeps_what_was_shared_in_it()
    {
        Order part = new(), source = new() { Parts = [part], Twin = part, Counts = { ["bun"] = [1, 2] } };
        // This closes a circle from the source over its part and back, so a clone that simply
        // followed each reference would not end.
        part.Twin = source;
        var clone = Utilities.Clone(source)!;
        source.Counts["bun"][0] = 5;
        source.Parts.Clear();
        Assert.Equal([1, 2], clone.Counts["bun"]);
        // The part was reachable in two ways, through Parts and through Twin. In the clone both
        // must lead to one new object.
        Assert.Same(clone.Twin, Assert.Single(clone.Parts));
        Assert.Same(clone, clone.Twin!.Twin);
    }

    [Fact]
    public void Long_lists_are_shuffled_evenly()
    {
        using var stage = new TestStage();
        // With a fixed seed the limits below cannot fail by chance in one run and hold in the
        // next.
        Chance.Seed(3);
        List<int> list = [.. Enumerable.Range(0, 1000)];
        list.ShuffleList();
        Assert.Equal(Enumerable.Range(0, 1000), list.Order());
        // The mean of all numbers is 499.5, and a half that is evenly mixed comes close to it. An
        // untouched list would give 249.5.
        Assert.InRange(list.Take(500).Average(), 450, 550);
        var firsts = new int[3];
        for (var i = 0; i < 3000; i++)
        {
            int[] three = [0, 1, 2];
            three.ShuffleList();
            firsts[three[0]]++;
        }
        // Each number should come first in about 1000 of the 3000 shuffles; a tenth more or less
        // is allowed.
        Assert.All(firsts, count => Assert.InRange(count, 900, 1100));
    }
}
