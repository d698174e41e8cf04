namespace Realm.Game.Modules.Wardrobe;

/// <summary>A suit that is being put together. Nothing of it counts before it is saved.</summary>
public sealed class Suit
{
    readonly PWardrobeSuit slots = new();
    readonly HashSet<uint> unDressList = [];

    public uint this[int part] => ClosetMode.PartOf(slots, part);

    /// <summary>Puts a look where it belongs, whoever owns it.</summary>
    public void SetSuitPartId(uint id)
    {
        if (BaseDataMgr.instance.GetDataById<SysWardrobe>(id) is { } row) ClosetMode.SetPart(slots, (int)row.type, id);
    }

    public List<uint> GetList() => [.. ClosetMode.Parts.Select(part => this[part]).Where(id => id != 0)];
    public bool IsInShow(uint id) => Array.Exists(ClosetMode.Parts, part => this[part] == id);

    public void AddUnDress(uint id)
    {
        unDressList.Add(id);
        int part = Array.Find(ClosetMode.Parts, part => this[part] == id);
        if (part != 0) ClosetMode.SetPart(slots, part, 0);
    }

    public void RemoveUnDress(uint id) => unDressList.Remove(id);
    public bool IsUnDressed(uint id) => unDressList.Contains(id);

    /// <param name="data">None: an empty suit.</param>
    public void Copy(PWardrobeSuit? data)
    {
        foreach (int part in ClosetMode.Parts) ClosetMode.SetPart(slots, part, data == null ? 0 : ClosetMode.PartOf(data, part));
        unDressList.Clear();
    }
}
