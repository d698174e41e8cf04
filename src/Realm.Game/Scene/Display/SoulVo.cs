/*
 * Holds a soul's id and turns its table row into the name, model id and bundle address to display.
 */
namespace Realm.Game.Scene.Display;

/// <summary>The record of a small companion that floats beside a player.</summary>
public class SoulVo : DisplayVo
{
    public SoulVo() => Type = DisplayType.SOUL;

    public uint soulId { get; set; }
    /// <summary>
    /// The row is kept until soulId differs from its id; a missing row is looked up again at each
    /// read.
    /// </summary>
    public SysBloodSoul? SysBloodSoul => field != null && field.id == soulId ? field : field = BaseDataMgr.instance.GetSysBloodSoul(soulId);

    public virtual void SetSoulId(ulong id)
    {
        soulId = (uint)id;
        if (SysBloodSoul is { } row) Show(row.name, row.model);
    }

    protected void Show(string? name, uint model)
    {
        Name = name;
        ModelID = model.ToString();
        ClothUrl = $"Model/Monster/{ModelID}/Model/{ModelID}.assetbundle";
    }
}
