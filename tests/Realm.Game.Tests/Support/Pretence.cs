using Realm.Core.Slots;

namespace Realm.Game.Tests.Support;

/// <summary>Replaces methods of other features the way a script does, until it is disposed.</summary>
sealed class Pretence : IDisposable
{
    readonly List<(Type Type, string Method)> filled = [];

    /// <summary>The method only gives this answer from now on. The list gets the arguments of each call, the object first.</summary>
    public List<object?[]> Replace<T>(string method, params object?[] answers) => Replace(typeof(T), method, answers);

    public List<object?[]> Replace(Type type, string method, params object?[] answers)
    {
        var body = new Body(answers);
        filled.Add((type, method));
        Assert.NotEqual(0, SlotTable.Fill(type, method, body));
        return body.Calls;
    }

    public void Dispose()
    {
        foreach (var (type, method) in filled) SlotTable.Fill(type, method, null);
    }

    sealed class Body(object?[] answers) : Replacement
    {
        public List<object?[]> Calls { get; } = [];

        public override object?[] Run(params object?[] arguments)
        {
            Calls.Add(arguments);
            return answers;
        }

        protected override object? Convert(object? answer, Type promised) => throw new InvalidCastException($"{answer} is no {promised}");
    }
}
