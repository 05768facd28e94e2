/*
 * Checks that compiling hooks ahead reaches the methods they call without running any of them.
 * Static constructors raise a shared counter, which must stay at zero after the compiling, and the
 * runtime's count of compiled methods shows what the first real call still had to compile.
 */
using System.Runtime;
using SkilletStorm.Desktop;

namespace SkilletStorm.Tests.Window;

public class CodeAheadTests
{
    static int begun;

    [Fact]
    public void A_hook_and_what_it_calls_are_compiled_and_nothing_is_run()
    {
        CodeAhead.Compile([typeof(Opening), typeof(Rules), typeof(Holder<>)]);
        Assert.Equal(0, begun);

        var screen = new Opening();
        // The argument true counts this thread's compilations alone, so work on other threads does
        // not blur the difference.
        var before = JitInfo.GetCompiledMethodCount(true);
        screen.Open();
        var compiled = JitInfo.GetCompiledMethodCount(true) - before;
        // The two static constructors alone.
        Assert.Equal((2, 2L), (begun, compiled));
    }

    class Opening : Component
    {
        public virtual int Open() => Rules.Count(2) + Table.First();
    }

    class Holder<T> : Component
    {
        public virtual T? Open() => default;
    }

    static class Rules
    {
        static Rules() => begun++;
        public static int Count(int left) => left == 0 ? 0 : Count(left - 1) + 1;
    }

    static class Table
    {
        static readonly int first = ++begun;
        public static int First() => first;
    }
}
