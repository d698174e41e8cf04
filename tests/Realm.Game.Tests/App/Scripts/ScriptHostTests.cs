/*
 * Runs Lua chunks in a ScriptHost that knows the sample classes, and checks calls in both
 * directions. Scripts create and use client objects; replace puts Lua functions into the static
 * slots of client methods, which C# then calls. Errors cross the border as ScriptException with
 * file and line. The host is new for each test, but the slots are not, so Dispose empties them.
 */
using Realm.Engine.Scripts;
using Realm.Weaver.Samples;

namespace Realm.Game.Tests.App.Scripts;

/// <summary>What scripts can do with the client's objects, and what the client hears of their mistakes.</summary>
public sealed class ScriptHostTests : IDisposable
{
    readonly ScriptHost host = new(typeof(Methods).Assembly);

    /// <summary>
    /// The chunk's name is what error messages show as the file, which is why the expected texts
    /// begin with LuaScripts/test.lua.
    /// </summary>
    object? Run(string chunk) => host.Run(chunk, "LuaScripts/test.lua") is [var first, ..] ? first : null;

    /// <summary>
    /// The slots are emptied by a script, so this has to happen before the host is disposed. A slot
    /// left filled would call into a host that is gone.
    /// </summary>
    public void Dispose()
    {
        Run("""
            for _, name in ipairs { 'Add', 'Split', 'Hidden', 'Name', 'Same', '.ctor', 'Listed', 'Later' } do replace(class 'Methods', name, nil) end
            """);
        host.Dispose();
    }

    /// <summary>
    /// Argument types choose the overload: Add gives 5 for numbers and "23" for texts. Split
    /// returns its result first and then its ref and out values, so four values come back and the
    /// third is the head. pairs counts a client sequence from 0: 0*1 + 1*2 + 2*3 + 3*4 = 20. The
    /// event is raised twice, but the handler is removed in between, so n is 1.
    /// </summary>
    [Theory]
    [InlineData("return class('Methods')():Add(2, 3)", 5)]
    [InlineData("return class('Methods')():Add('2', '3')", "23")]
    [InlineData("return class('Methods').Twice(4)", 8)]
    [InlineData("local m = class('Methods')('made') return m.Steps[0]", "made")]
    [InlineData("local m = class('Methods')() m.Level = 7 return m.Level", 7)]
    [InlineData("return class('Methods')().secret", 7)]                                  // access does not matter
    [InlineData("return class('Methods')():Name()", "methods")]
    [InlineData("return select('#', class('Methods')():Split('ab c', 0))", 4)]
    [InlineData("return (select(3, class('Methods')():Split('ab c', 0)))", "ab")]
    [InlineData("return class('Methods')():Adder(1)(2)", 3)]
    [InlineData("return #class('Methods')():Listed(class 'int', 1, 2, 3)", 3)]
    [InlineData("local sum = 0 for i, n in pairs(class('Methods')():Count(4)) do sum = sum + i * n end return sum", 20)]
    [InlineData("local n = 0 local m = class('Methods')() local f = function() n = n + 1 end m:add_Changed(f) m:Change() m:remove_Changed(f) m:Change() return n", 1)]
    [InlineData("return class('Registry', class 'Methods').Instance == class('Registry', class 'Methods').Instance", true)]
    [InlineData("return class('Entry')(3, 'x') == class('Entry')(3, 'x')", true)]
    [InlineData("return class('Methods')():Same(class 'ulong', -1)", -1)]                   // 64 bits keep their value on the way
    [InlineData("return class('Vector3')(1, 2, 3).Y", 2.0)]
    [InlineData("return class('Methods')().nothing == nil", true)]
    [InlineData("return io == nil and os.execute == nil and package.loadlib == nil and not pcall(require, 'io')", true)]
    public void A_script_uses_the_client(string chunk, object result) => Assert.Equal(result, Run(chunk));

    /// <summary>
    /// The line is that of the script, also when the exception comes from the client. The last
    /// three cases hold an endless loop, two of them inside pcall or a coroutine: pcall must not
    /// swallow the stop, and a coroutine must not escape it.
    /// </summary>
    [Theory]
    [InlineData("local a = 1\nerror 'bad'", "LuaScripts/test.lua:2: bad")]
    [InlineData("x = = 1", "LuaScripts/test.lua:1: unexpected symbol near '='")]
    [InlineData("local m = class('Methods')()\nm:LastInTry('x')", "LuaScripts/test.lua:2: x")]
    [InlineData("local m = class('Methods')()\nm.Level = 'x'", "LuaScripts/test.lua:2: InvalidCastException: the text \"x\" is no Int32")]
    [InlineData("local m = class('Methods')()\nm:Add(1, {})", "LuaScripts/test.lua:2: no Methods.Add takes the number 1, a table")]
    [InlineData("local m = class('Methods')()\nm.Add(1, 2)", "LuaScripts/test.lua:2: Methods.Add is called with a colon, on a Methods, not on the number 1")]
    [InlineData("\nclass 'Method'", "LuaScripts/test.lua:2: there is no class Method")]
    [InlineData("\nreplace(class 'Methods', 'Ad', print)", "LuaScripts/test.lua:2: Methods has no method Ad that can be replaced")]
    [InlineData("\nwhile true do end", "LuaScripts/test.lua:2: the script does not come to an end, and was stopped")]
    [InlineData("\nwhile true do pcall(function() while true do end end) end", "LuaScripts/test.lua:2: the script does not come to an end, and was stopped")]
    [InlineData("\nlocal _, why = coroutine.resume(coroutine.create(function() while true do end end)) error(why, 0)", "LuaScripts/test.lua:2: the script does not come to an end, and was stopped")]
    public void A_mistake_names_file_and_line(string chunk, string message) =>
        Assert.Equal(message, Assert.Throws<ScriptException>(() => Run(chunk)).Message);

    [Fact]
    public void A_script_replaces_every_overload_of_a_method_and_gives_it_back()
    {
        var methods = new Methods();
        // One function serves all overloads of a name. Add joins both texts with Level, which is 1
        // on a new object, to "ab1". Split's further results fill from (4 + 1 = 5), head and
        // length. Hidden multiplies the private field, 7 * 3 = 21.
        Run("""
            replace(class 'Methods', {
                Add = function(self, a, b) return a .. b .. self.Level end,
                Split = function(self, text, from) return true, from + 1, 'head', #text end,
                Hidden = function(self, value) return self.secret * value end,
            })
            """);
        Assert.Equal("ab1", methods.Add("a", "b"));
        var from = 4;
        Assert.True(methods.Split("text", ref from, out var head, out var length));
        Assert.Equal((5, "head", 4), (from, head, length));
        Assert.Equal(21, methods.CallHidden(3));
        Run("replace(class 'Methods', 'Add')");
        Assert.Equal(3, methods.Add(1, 2));
    }

    [Fact]
    public void The_failure_of_a_replacement_reaches_the_caller_and_the_body_does_not_run()
    {
        // Level 9 shows that the replacement ran up to the failing call. The client's
        // ArgumentException passes through Lua and comes out as the InnerException of the
        // ScriptException.
        Run("replace(class 'Methods', 'Add', function(self) self.Level = 9 self:LastInTry('why') end)");
        var methods = new Methods();
        var failure = Assert.Throws<ScriptException>(() => methods.Add(1, 2));
        Assert.Equal("LuaScripts/test.lua:1: why", failure.Message);
        Assert.IsType<ArgumentException>(failure.InnerException);
        Assert.Equal(9, methods.Level);
    }

    [Fact]
    public void Scripts_survive_any_number_of_failures_of_the_client()
    {
        using var ended = new CancellationTokenSource();
        // With a pause: on an idle machine it would collect without end, and the scripts would stand still for minutes.
        var collector = new Thread(() => { while (!ended.IsCancellationRequested) { GC.Collect(0); Thread.Sleep(1); } });
        collector.Start();
        // Each turn throws in the client and catches in Lua while the collector runs. Each tenth
        // turn also passes a Lua function where Adder takes a number, so failed conversions are
        // mixed in. All 20,000 failures have to reach pcall.
        Assert.Equal(20_000, Run("""
            local m, failures = class('Methods')(), 0
            for i = 1, 20000 do
                if not pcall(m.LastInTry, m, 'x') then failures = failures + 1 end
                if i % 10 == 0 then pcall(function() m:Adder(function() end) end) end
            end
            return failures
            """));
        // The thread ends only when it sees the cancellation, so Join would wait forever without
        // this.
        ended.Cancel();
        collector.Join();
    }

    [Fact]
    public void Another_thread_cannot_run_a_script()
    {
        Run("replace(class 'Methods', 'Add', function() return 1 end)");
        var methods = new Methods();
        // The exception is caught on the other thread and handed over here. Left unhandled there,
        // it would end the whole test process.
        Exception? failure = null;
        // Not a task: waiting for one may run it on this very thread.
        var other = new Thread(() => failure = Record.Exception(() => methods.Add(1, 2)));
        other.Start();
        other.Join();
        Assert.IsType<InvalidOperationException>(failure);
    }

    [Fact]
    public void Housekeeping_lets_go_of_objects_that_scripts_dropped()
    {
        // The objects are unreachable for Lua at once, yet the host holds them until Lua's
        // collector reports them. Step does this work in portions, and 200 steps must bring 5,000
        // objects down to 100 at most.
        Run("for i = 1, 5000 do class('Methods')() end");
        for (var step = 0; step < 200; step++) host.Step();
        Assert.InRange(host.HeldObjects, 0, 100);
    }

    [Fact]
    public void Modules_come_from_the_loaders()
    {
        var asked = new List<string>();
        // A loader gets the module's name by reference and may change it to the file's name, which
        // the chunk receives as its second argument and which errors then show. Null means that
        // the loader has no such module. The source starts with a byte order mark, which the host
        // has to get past.
        host.Loaders.Add((ref string name) =>
        {
            asked.Add(name);
            if (name == "missing") return null;
            name = $"LuaScripts/{name}.lua";
            return "\uFEFFlocal name, file = ... return { name = name, file = file, fail = function() error 'inside' end }"u8.ToArray();
        });
        Assert.Equal("a.b LuaScripts/a.b.lua", Run("local m = require 'a.b' require 'a.b' return m.name .. ' ' .. m.file"));
        // The second require was answered from package.loaded, so the loader was asked only once.
        Assert.Equal(["a.b"], asked);
        Assert.StartsWith("LuaScripts/a.b.lua:1: inside", Assert.Throws<ScriptException>(() => Run("require('a.b').fail()")).Message);
        Assert.Contains("no script file missing", Assert.Throws<ScriptException>(() => Run("require 'missing'")).Message);
    }

    [Fact]
    public void The_client_reads_and_fills_tables()
    {
        var table = (ScriptTable)Run("return setmetatable({ 5, 6, name = 'x', add = function(a, b) return a + b end }, { __index = { base = true } })")!;
        table["more"] = 1.5f;
        // List gives only the numbered entries. The indexer also follows the metatable, which is
        // how base is found.
        Assert.Equal([5, 6], table.List());
        Assert.Equal(["x", true, 1.5], [table["name"], table["base"], table["more"]]);
        Assert.Equal(5, table.Function("add")!.Get<int>(2, 3));
        // Counts the table's own entries: 5, 6, name, add and the later more. The base entry
        // belongs to the metatable and is left out.
        Assert.Equal(5, table.Count());
        Assert.Same(table.Function("add"), table.Function("add"));
    }
}
