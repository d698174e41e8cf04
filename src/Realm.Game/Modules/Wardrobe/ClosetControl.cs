/*
 * Sends the wardrobe's requests and hands the server's answers to ClosetMode, which keeps the
 * state and notifies its listeners. NetListener ties each command to its handler. Answers that
 * carry a result code pass through Accepted first, and a refused one leaves ClosetMode as it was.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>Server traffic of the wardrobe.</summary>
public sealed class ClosetControl : BaseControl<ClosetControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_72_1, Fun_72_1);
        AppNet.main.addCMD(CMD.CMD_72_2, Fun_72_2);
        AppNet.main.addCMD(CMD.CMD_72_3, Fun_72_3);
        AppNet.main.addCMD(CMD.CMD_72_4, Fun_72_4);
        AppNet.main.addCMD(CMD.CMD_72_5, Fun_72_5);
    }

    // ---- requests

    public void RequestInfo() => Send(Module_72.write_72_1());

    /// <param name="head">0 is the hero's own face.</param>
    public void SaveSuit(byte suitId, uint head, uint fashion, uint weapon, uint glasses, uint mouth, uint bubble, uint hair) =>
        Ask(Module_72.write_72_2(suitId, ClosetMode.Instance.GetDfaultHeadId(head), fashion, weapon, glasses, mouth, bubble, hair));

    public void UseSuit(byte suitId) => Ask(Module_72.write_72_3(suitId));
    public void Request_72_5(uint id) => Ask(Module_72.write_72_5(id));

    // ---- answers

    void Fun_72_1(INetData data) => ClosetMode.Instance.UpdateInfo(data.Read<WardrobeInfoMsg_72_1>());

    void Fun_72_2(INetData data)
    {
        var reply = data.Read<WardrobeSuitMsg_72_2>();
        if (!Accepted(reply.code)) return;
        // This also makes the answered suit the one in use, so saving needs no UseSuit after it.
        ClosetMode.Instance.UpdateSuitList(reply);
        MessageManager.Show(Word("ClosetControl_600"));
    }

    void Fun_72_3(INetData data)
    {
        var reply = data.Read<WardrobeSelectSuitMsg_72_3>();
        if (Accepted(reply.code)) ClosetMode.Instance.UpdateCurSuit(reply.suitId);
    }

    /// <summary>
    /// No request here has this number, and it carries no code to check; its looks are merged into
    /// the group of their type.
    /// </summary>
    void Fun_72_4(INetData data)
    {
        var reply = data.Read<WardrobeUpdateWardrobeMsg_72_4>();
        ClosetMode.Instance.UpdateWardrobe(reply.type, reply.wardrobeList);
    }

    void Fun_72_5(INetData data)
    {
        // Beyond its code nothing is read from this answer; the new star itself comes with 72_4.
        if (Accepted(data.Read<WardrobeStarUpMsg_72_5>().code)) ClosetMode.Instance.UpdateMsg_72_5();
    }
}
