namespace Realm.Game.Modules.FightElves;

/// <summary>A page of the elf's window. It is made when it is first opened: the window has ten of them.</summary>
public abstract class FightElfPage<T> : BaseView<T> where T : class, new()
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    protected static FightElfMode Elf => FightElfMode.Instance;

    protected static ulong Held(uint goods) => GoodsMode.Instance.getGoodsCountInBag(goods);
    protected static SysEquipVo? PieceRow(uint goods) => BaseDataMgr.instance.getEquipVo(goods);

    /// <summary>An attribute with its value in one line.</summary>
    protected static string Line(uint attribute, uint value, string between = ": ") =>
        EquipFacts.AttributeName(attribute) + between + VoUtils.GetAttr(value, attribute);
}
