namespace Realm.Engine.Scripts;

/// <summary>
/// Keeps a value of the scripts alive for as long as the client holds it. The garbage collector ends that on a thread of
/// its own, so the value is only noted there and let go with the next housekeeping step.
/// </summary>
sealed class ScriptReference(ScriptHost host, int number)
{
    public ScriptHost Host => host;

    ~ScriptReference() => host.LetGo(number);

    internal void Push(KeraLua.Lua state) => state.RawGetInteger(KeraLua.LuaRegistry.Index, number);
}
