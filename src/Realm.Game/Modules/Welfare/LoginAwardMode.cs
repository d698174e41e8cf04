namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class LoginAwardMode : BaseMode<LoginAwardMode>
{
    public void ApplySignInfo() => Send(Module_29.write_29_3());
    /// <summary>The gift for a whole download was taken.</summary>
    public bool SplitStatus;
    public void OpenActivityOpenHint() { }

    public const int UPDATE_CODE_SUCCESS = 3;
    /// <summary>What the last gift code has brought.</summary>
    public List<PGoodsSimple> MediaGiftGoodsList { get; private set; } = [];

    public void ApplyActivationCode(ushort type, string cardCode) => Ask(Module_29.write_29_2(type, cardCode), waits: true);

    public void UpdateActivationCode(GiftGetMsg_29_2 msg)
    {
        if (!Accepted(msg.code)) return;
        MediaGiftGoodsList = msg.goods;
        DataUpdate(UPDATE_CODE_SUCCESS);
    }
}
