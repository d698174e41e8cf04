/*
 * Tests the replacement slots that the build weaves into methods, without any Lua. Fill puts a
 * Body into a slot through SlotTable; a call to the woven method then runs it with the object and
 * the arguments, which land in got, and takes its answers as results. Null empties a slot again.
 * Slots are static, so each filled one is noted and emptied in Dispose.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Realm.Core.Slots;
using Realm.Weaver.Samples;

namespace Realm.Game.Tests.App.Scripts;

/// <summary>What the build makes of methods: each can be replaced by its name, and works as written while it is not.</summary>
public sealed class SlotTests : IDisposable
{
    readonly List<(Type, string)> filled = [];
    /// <summary>
    /// The arguments of the latest replaced call.
    /// </summary>
    object?[] got = [];

    [Theory]
    [InlineData(typeof(Methods))]
    [InlineData(typeof(Protocol.BaseProto))]
    [InlineData(typeof(Game.App.Main))]
    public void Every_woven_method_can_be_compiled(Type inAssembly)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Open generic types cannot be compiled without type arguments, and the methods of
        // delegates have no body of their own.
        var types = inAssembly.Assembly.GetTypes().Where(type => !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate)));
        // Fill returns how many slots it reached. Filling with null changes nothing in an empty
        // slot, so it serves as a plain count; without this check, an unwoven assembly would pass.
        Assert.Contains(types, type => SlotTable.Fill(type, ".ctor", null) > 0);        // it is woven at all
        // PrepareMethod compiles a method without calling it, so a faulty body fails here even if
        // no other test runs it.
        foreach (var method in types.SelectMany(type => type.GetMethods(all).Concat<MethodBase>(type.GetConstructors(all))))
            if (!method.IsAbstract && !method.ContainsGenericParameters)
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

    [Fact]
    public void Methods_with_empty_slots_work_as_written()
    {
        var methods = new Methods("x") { Title = "title" };
        var from = 0;
        Assert.Equal(["x"], methods.Steps);
        Assert.Equal("title", methods.Title);
        Assert.True(methods.Split("ab c", ref from, out var head, out var length));
        Assert.Equal((3, "ab", 2), (from, head, length));
        Assert.Equal([1, 2], methods.Count(2));
        Assert.Equal(5, methods.Adder(2)(3));
        Assert.Equal(6, methods.Sum([1, 2, 3]));
        Assert.Throws<ArgumentException>(() => methods.LastInTry("x"));
        Assert.Equal("Hello named", ((INamed)new Named()).Greet());
        Assert.Equal(new Entry(1, "a"), new Entry(1, "a"));
    }

    [Fact]
    public void A_replacement_gets_the_object_and_the_arguments_and_gives_the_result()
    {
        var methods = new Methods();
        Replace("Add", 5);
        Assert.Equal(5, methods.Add(1, 2));
        // An instance method passes its object first and then the arguments.
        Assert.Equal([methods, 1, 2], got);

        Replace("Twice", 8L);
        Assert.Equal(8, Methods.Twice(3));
        // A static method has no object to pass. The 3 arrives as a long, the type of the
        // parameter.
        Assert.Equal([3L], got);

        Replace("Many", 9);
        Assert.Equal(9, methods.Many(1, 2, 3, 4, 5, 6));
        // Each argument keeps its own type when boxed; a short turned into an int would not be
        // equal here.
        Assert.Equal([methods, (byte)1, (short)2, 3, 4L, 5f, 6d], got);

        Replace("Day", DayOfWeek.Friday);
        Assert.Equal(DayOfWeek.Friday, methods.Day(default, null));
        Replace("Pair", (3, "c"));
        Assert.Equal((3, "c"), methods.Pair((1, "b")));
        Assert.Equal([methods, (1, "b")], got);
        Replace("Same", "other");
        Assert.Equal("other", methods.Same("one"));
        Replace("Count", new[] { 4 });
        Assert.Equal([4], methods.Count(9));
        // Hidden and Name are reached through methods of the class itself, so calls from inside go
        // through the slot, too.
        Replace("Hidden", 3);
        Assert.Equal(3, methods.CallHidden(1));
        Replace("Name", "new");
        Assert.Equal("new", methods.CallName());
        // An accessor has its slot under its compiled name, get_Level, not under the name of the
        // property.
        Replace("get_Level", 40);
        Assert.Equal(40, methods.Level);
    }

    [Fact]
    public void Ref_and_out_parameters_take_the_further_results_in_order()
    {
        // The first answer is the return value; the others fill from, head and length in the order
        // of the parameters.
        Replace("Split", true, 12, "head", 4);
        var from = 3;
        Assert.True(new Methods().Split("text", ref from, out var head, out var length));
        Assert.Equal((12, "head", 4), (from, head, length));
        Assert.Equal(["text", 3], got[1..]);        // what only comes out is not passed in
    }

    [Fact]
    public void Missing_results_are_empty_values()
    {
        // With no answers at all, a number becomes 0 and a text null.
        Replace("Add");
        Assert.Equal(0, new Methods().Add(1, 2));
        Assert.Null(new Methods().Add("a", "b"));       // one replacement serves every overload
    }

    [Theory]
    [InlineData("")]
    [InlineData("5")]
    [InlineData("x")]
    public void A_constructor_runs_whole_before_its_replacement(string step)
    {
        var stepsThen = -1;
        // The steps are counted at the moment the replacement runs, which proves that the
        // constructor's body came first. The replacement receives the new object but not the step.
        Fill(typeof(Methods), ".ctor", arguments => { stepsThen = ((Methods)arguments[0]!).Steps.Count; return []; });
        var methods = new Methods(step);
        Assert.Equal(step == "" ? 0 : 1, stepsThen);
        Assert.Equal([methods], got);
    }

    [Fact]
    public void Each_closed_type_of_a_generic_class_has_its_own_slots()
    {
        // Only the closed type Registry<Methods> is filled, so Registry<List<int>> still gives its
        // own text, and static members follow the same rule.
        Fill(typeof(Registry<Methods>), "Describe", _ => ["replaced"]);
        Assert.Equal("replaced", new Registry<Methods>().Describe(new()));
        Assert.Equal("List`1 x", new Registry<List<int>>().Describe(null!) + "x");
        Fill(typeof(Registry<Methods>), "get_Made", _ => [-1]);
        Assert.Equal(-1, Registry<Methods>.Made);
    }

    /// <summary>
    /// The result 0 only says that no slot has this name. It is the same for a method that was left
    /// unwoven and for one that does not exist.
    /// </summary>
    [Theory]
    [InlineData(typeof(Methods), "Sum")]
    [InlineData(typeof(Methods), "Inside")]
    [InlineData(typeof(Methods), "First")]
    [InlineData(typeof(Methods), "Fixed")]
    [InlineData(typeof(Methods), "get_FixedToo")]
    [InlineData(typeof(Methods), ".cctor")]
    [InlineData(typeof(Entry), "PrintMembers")]
    [InlineData(typeof(Point), "Move")]
    [InlineData(typeof(Methods), "Missing")]
    public void Some_methods_have_no_slot(Type type, string method) => Assert.Equal(0, SlotTable.Fill(type, method, null));

    [Fact]
    public void The_test_of_a_slot_starts_no_static_initialiser()
    {
        var before = Order.Count;
        // Touch has to give its written result while its slot is empty, and the look at that slot
        // must not add to Order.
        Assert.Equal(1, Lazy.Touch());
        Assert.Equal(before, Order.Count);
    }

    [Fact]
    public void A_failure_still_names_the_line_it_comes_from()
    {
        var failure = Assert.Throws<ArgumentException>(() => new Methods().LastInTry("x"));
        // The stack trace must still show a source line, so weaving has to keep the debug
        // information of the bodies.
        Assert.Matches(@"Methods\.cs:line \d+", failure.StackTrace);
    }

    void Replace(string method, params object?[] answers) => Fill(typeof(Methods), method, _ => answers);

    /// <summary>
    /// The slot is noted before it is filled, so Dispose empties it even when the assertion fails.
    /// The assertion catches a mistyped method name, which would otherwise leave the method as
    /// written.
    /// </summary>
    void Fill(Type type, string method, Func<object?[], object?[]> body)
    {
        filled.Add((type, method));
        Assert.NotEqual(0, SlotTable.Fill(type, method, new Body(arguments => body(got = arguments))));
    }

    public void Dispose()
    {
        foreach (var (type, method) in filled)
            SlotTable.Fill(type, method, null);
    }

    /// <summary>
    /// Turns a delegate into a Replacement. Convert refuses each answer it is given, so tests must
    /// supply the promised type themselves, such as 8L for a long.
    /// </summary>
    sealed class Body(Func<object?[], object?[]> body) : Replacement
    {
        public override object?[] Run(params object?[] arguments) => body(arguments);
        protected override object? Convert(object? answer, Type promised) => throw new InvalidCastException($"{answer} is no {promised}");
    }
}
