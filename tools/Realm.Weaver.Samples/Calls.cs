using System.Runtime.CompilerServices;
using Realm.Core.Slots;

namespace Realm.Weaver.Samples;

/// <summary>The same short methods with and without a slot, to measure what an empty slot costs.</summary>
public class Calls
{
    int value = 1;

    [MethodImpl(MethodImplOptions.NoInlining)] public int Called(int by) => value += by;
    [MethodImpl(MethodImplOptions.NoInlining), Irreplaceable] public int CalledWithout(int by) => value += by;

    public int Inlined { get => value; set => this.value = value; }
    [Irreplaceable] public int InlinedWithout { get => value; set => this.value = value; }
}

/// <summary>The same in a generic class, where code is shared between closed types and has to look its slot up.</summary>
public class Calls<T>
{
    int value = 1;

    [MethodImpl(MethodImplOptions.NoInlining)] public int Called(int by) => value += by;
    [MethodImpl(MethodImplOptions.NoInlining), Irreplaceable] public int CalledWithout(int by) => value += by;
}
