namespace Realm.Game.Common.Motion;

/// <summary>Lets labels change their colour every second, for as long as they are here.</summary>
public sealed class LabelColorAutoChangeUtils : Singleton<LabelColorAutoChangeUtils>
{
    static readonly Color32[] colors = [new(0, 209, 36), new(16, 148, 233), new(218, 8, 243), new(255, 112, 0), new(255, 0, 0), new(251, 255, 80)];

    readonly List<UILabel> list = [];
    readonly Dictionary<UILabel, Color32> dicRevert = [];
    readonly Dictionary<ulong, UILabel> dicPlayerLabel = [];
    readonly Subscriptions subscriptions = new();
    uint index;

    public void Add(UILabel? label)
    {
        // One that flashes already must not take a passing colour for its own.
        if (!label.Alive() || !dicRevert.TryAdd(label, label.color))
            return;
        if (list.Count == 0)
            subscriptions.Add(MapMode.Instance, DataUpdated);
        list.Add(label);
        if (!Platform.Timers.IsPending(colorChange))
            Platform.Timers.Repeat(1, 1, 0, colorChange);
    }

    /// <summary>Notes the label of a player's name, and lets it flash if they have that.</summary>
    public void Add(UILabel? label, ulong roleId, bool nameColorChange)
    {
        if (!label.Alive())
            return;
        dicPlayerLabel[roleId] = label;
        if (nameColorChange)
            Add(label);
    }

    public void Update(ulong roleId, bool nameColorChange)
    {
        if (!dicPlayerLabel.TryGetValue(roleId, out var label))
            return;
        if (nameColorChange)
            Add(label);
        else
            Remove(label);
    }

    public void Remove(UILabel? label)
    {
        if (label is null || !dicRevert.Remove(label, out var own))
            return;
        list.Remove(label);
        if (label.Alive())
            label.color = own;
        if (list.Count == 0)
            clear();
    }

    public void clear()
    {
        foreach (var label in list.ToArray())
            if (dicRevert.Remove(label, out var own) && label.Alive())
                label.color = own;
        list.Clear();
        subscriptions.Clear();
        Platform.Timers.Cancel(colorChange);
        index = 0;
    }

    public override void Clear()
    {
        clear();
        base.Clear();
    }

    void colorChange()
    {
        foreach (var label in list)
            if (label.Alive())
                label.color = colors[index % colors.Length];
        index++;
    }

    /// <summary>Hears the map's Mode: of the labels on the map left behind, only the player's own name goes on.</summary>
    public void DataUpdated(object sender, int code)
    {
        if (code != MapMode.CHANGE_MAP)
            return;
        var own = list.Find(label => label.Alive() && label.text == MeVo.instance.Name);
        foreach (var label in list.ToArray())
            if (label != own)
                Remove(label);
    }
}
