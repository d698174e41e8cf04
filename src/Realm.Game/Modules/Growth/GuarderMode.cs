/*
 * Finds the item row of a guardian by comparing the text in its other field with the guardian's
 * number, and keeps guardians under a byte key.
 */
namespace Realm.Game.Modules.Growth;

[Unbuilt]
public class GuarderMode : BaseMode<GuarderMode>
{
    /// <summary>The goods that hold a guardian.</summary>
    public SysItemVo? GetItemByGuarder(uint guardId) =>
        BaseDataMgr.instance.GetItem<SysItemVo>(item => GoodsConst.IsGuard(item) && item.other == guardId.ToString());
    public const int UPDATE_GUARDER = 2;
    public List<PGuarder> GetGuarderList() => [];
    public Dictionary<byte, PGuarder> onBody = [];
    public PGuarder? GetGuarderOnBody(byte set) => onBody.GetValueOrDefault(set);
}
