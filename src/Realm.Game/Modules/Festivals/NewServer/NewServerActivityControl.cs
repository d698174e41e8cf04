/*
 * Carries the messages between the server and NewServerActivityMode. NetListener ties each answer
 * to a handler, the windows call the Request methods, and the handlers pass what they read to the
 * mode, which stores it and tells its listeners. Requests change nothing locally: a claim or
 * purchase counts only when its answer has come back without a refusal. No state is kept here.
 */
namespace Realm.Game.Modules.Festivals.NewServer;

/// <summary>Server traffic of a new server's first week: its gifts, its celebration, and the rewards for who fells a boss first.</summary>
[MadeAtFirstUse]
public sealed class NewServerActivityControl : BaseControl<NewServerActivityControl>
{
    /// <summary>
    /// An answer reaches its handler only through this list, so a new message needs a line here as
    /// well as its method.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_29_127, Fun_29_127);
        AppNet.main.addCMD(CMD.CMD_29_128, Fun_29_128);
        AppNet.main.addCMD(CMD.CMD_29_129, Fun_29_129);
        AppNet.main.addCMD(CMD.CMD_29_130, Fun_29_130);
        AppNet.main.addCMD(CMD.CMD_29_131, Fun_29_131);
        AppNet.main.addCMD(CMD.CMD_29_132, Fun_29_132);
        AppNet.main.addCMD(CMD.CMD_29_137, Fun_29_137);
        AppNet.main.addCMD(CMD.CMD_29_138, Fun_29_138);
        AppNet.main.addCMD(CMD.CMD_29_139, Fun_29_139);
        AppNet.main.addCMD(CMD.CMD_29_140, Fun_29_140);
        AppNet.main.addCMD(CMD.CMD_29_14, Fun_29_14);
        AppNet.main.addCMD(CMD.CMD_29_15, Func_29_15);
        AppNet.main.addCMD(CMD.CMD_29_16, Fun_29_16);
    }

    /// <summary>Being asked for it, it listens. The server tells the rest by itself.</summary>
    public void Init() { }

    // ---- requests

    public void Request_29_16(uint id, byte index) => Ask(Module_29.write_29_16(id, index));
    /// <summary>Claims what a boss's fall has earned.</summary>
    public void Request_29_128(uint id) => Ask(Module_29.write_29_128(NewServerActivityMode.Instance.GetBossActId(), id));
    public void Request_29_130() => Ask(Module_29.write_29_130());
    /// <summary>
    /// The id is that of a reward row; the answer repeats it, and the mode marks the row by it.
    /// </summary>
    public void Request_29_132(uint id) => Ask(Module_29.write_29_132(id));
    /// <summary>
    /// The answer brings the whole state of the wheel, which replaces the one in the mode.
    /// </summary>
    public void Request_29_137() => Send(Module_29.write_29_137());
    /// <param name="type">How often the wheel is spun: 1 or 10.</param>
    public void Request_29_138(byte type) => Ask(Module_29.write_29_138(type));
    /// <summary>
    /// The type is the gift's number. The answer repeats it, and the mode adds it to the gifts
    /// bought.
    /// </summary>
    public void Request_29_140(byte type) => Ask(Module_29.write_29_140(type));

    // ---- answers

    /// <summary>The store and the festivals send lists of their own under this code.</summary>
    void Fun_29_14(INetData data)
    {
        var reply = data.Read<GiftPayActivityInfoMsg_29_14>();
        // The mode empties its list before it takes the new one, so a reply without any
        // celebration activity must stop here or it would wipe what is stored.
        if (reply.info.Exists(NewServerActivityMode.IsCelebration)) NewServerActivityMode.Instance.UpdateMsg_29_14(reply);
    }

    /// <summary>
    /// Passed on unfiltered, because the mode skips activities it does not hold.
    /// </summary>
    void Func_29_15(INetData data) => NewServerActivityMode.Instance.UpdateMsg_29_15(data.Read<GiftUpdatePayActivityInfoMsg_29_15>());

    /// <summary>The shop, which hears this too, tells a refusal.</summary>
    void Fun_29_16(INetData data)
    {
        var reply = data.Read<GiftGetPayActivityRewardMsg_29_16>();
        // Code 0 is success. Another code is dropped without a word here, unlike the handlers that
        // use Accepted.
        if (reply.code == 0) NewServerActivityMode.Instance.UpdateMsg_29_16(reply.id, reply.index);
    }

    void Fun_29_127(INetData data) => NewServerActivityMode.Instance.UpdateMsg_29_127(data.Read<GiftActBossInfoMsg_29_127>());

    void Fun_29_128(INetData data)
    {
        // The reply's id is that of a single reward and not of the boss, and GetBossKV searches by
        // it.
        var reply = data.Read<GiftActBossGetRewardMsg_29_128>();
        if (Accepted(reply.code)) NewServerActivityMode.Instance.UpdateMsg_29_128(reply.id);
    }

    void Fun_29_129(INetData data) => NewServerActivityMode.Instance.UpdateMsg_29_129(data.Read<GiftActMarryInfoMsg_29_129>());

    void Fun_29_130(INetData data)
    {
        // The answer is read for its code alone: the wedding holds one state, so there is no id to
        // pass on.
        if (Accepted(data.Read<GiftActMarryGetRewardMsg_29_130>().code)) NewServerActivityMode.Instance.UpdateMsg_29_130();
    }

    void Fun_29_131(INetData data) => NewServerActivityMode.Instance.UpdateMsg_29_131(data.Read<GiftActBloodInfoMsg_29_131>());

    void Fun_29_132(INetData data)
    {
        // The id goes on only after acceptance, so a refused claim leaves the reward waiting.
        var reply = data.Read<GiftActBloodGetRewardMsg_29_132>();
        if (Accepted(reply.code)) NewServerActivityMode.Instance.UpdateMsg_29_132(reply.id);
    }

    void Fun_29_137(INetData data) => NewServerActivityMode.Instance.UpdateMsg_29_137(data.Read<GiftActRouletteInfoMsg_29_137>());

    void Fun_29_138(INetData data)
    {
        var reply = data.Read<GiftActRouletteGetRewardMsg_29_138>();
        // Only the new luck is passed on; the rest of the wheel's state stays as 29_137 brought
        // it.
        if (Accepted(reply.code)) NewServerActivityMode.Instance.UpdateMsg_29_138(reply.lucky);
    }

    /// <summary>
    /// This is the full list of gifts bought, while 29_140 adds a single one to it.
    /// </summary>
    void Fun_29_139(INetData data) => NewServerActivityMode.Instance.UpdateMsg_29_139(data.Read<GiftNewServGiftInfoMsg_29_139>());

    void Fun_29_140(INetData data)
    {
        var reply = data.Read<GiftBuyNewServGiftMsg_29_140>();
        if (Accepted(reply.code)) NewServerActivityMode.Instance.UpdateMsg_29_140(reply.type);
    }
}
