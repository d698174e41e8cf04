namespace Realm.Game.Common.Goods;

/// <summary>One place where goods are to be had.</summary>
public sealed class GuideSourceItemVO(uint targetId, int id, int star)
{
    /// <summary>The goods.</summary>
    public uint targetId = targetId;
    /// <summary>The place.</summary>
    public int id = id;
    public int star = star;
    public int parm1;
    public int parm2;
    public int OtherId;
}
