namespace Realm.Game.Common.Links;

/// <summary>
/// Reactions of several features to one change. The slots carry all names from the first day and run in their order;
/// each feature fills its own.
/// </summary>
public sealed class HookList<TSlot> where TSlot : struct, Enum
{
    readonly Action?[] slots = new Action?[Enum.GetValues<TSlot>().Length];

    public Action? this[TSlot slot]
    {
        get => slots[Convert.ToInt32(slot)];
        set => slots[Convert.ToInt32(slot)] = value;
    }

    public void Run()
    {
        foreach (var reaction in slots) reaction?.Invoke();
    }
}
