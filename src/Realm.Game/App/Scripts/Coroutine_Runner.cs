using System.Collections;

namespace Realm.Game.App.Scripts;

/// <summary>Lets scripts wait.</summary>
public sealed class Coroutine_Runner : Component
{
    /// <summary>Calls back when the wait is over: a routine's end, a delay, or the next frame for nothing.</summary>
    public void YieldAndCallback(object? to_yield, Action callback) => Platform.Tasks.Start(CoBody(to_yield, callback), Owner.Scope);

    IEnumerator CoBody(object? to_yield, Action callback)
    {
        // A task of its own, so that the script is called back even when the routine fails.
        yield return to_yield is IEnumerator routine ? Platform.Tasks.Start(routine, Owner.Scope) : to_yield;
        callback();
    }
}
