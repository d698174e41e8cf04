/*
 * Carries the messages of module 150 between the server and ChapterMode. NetListener ties each
 * command to its handler, and the requests only send: their outcome comes later, to the handler of
 * the same number. Replies with a code go through Accepted first; the other messages go straight
 * to ChapterMode, which stores them and announces the change.
 */
namespace Realm.Game.Modules.Story.Chapters;

/// <summary>Server traffic of the chapters. Their state comes unasked.</summary>
public sealed class ChapterControl : BaseControl<ChapterControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_150_1, Fun_150_1);
        AppNet.main.addCMD(CMD.CMD_150_2, Fun_150_2);
        AppNet.main.addCMD(CMD.CMD_150_3, Fun_150_3);
        AppNet.main.addCMD(CMD.CMD_150_4, Fun_150_4);
        AppNet.main.addCMD(CMD.CMD_150_5, Fun_150_5);
        AppNet.main.addCMD(CMD.CMD_150_6, Fun_150_6);
        AppNet.main.addCMD(CMD.CMD_150_7, Fun_150_7);
        AppNet.main.addCMD(CMD.CMD_150_8, Fun_150_8);
        AppNet.main.addCMD(CMD.CMD_150_9, Fun_150_9);
    }

    /// <summary>Claims the reward of a target.</summary>
    public void Request_150_2(ushort id) => Send(Module_150.write_150_2(id));
    public void Request_150_4(ushort id) => Send(Module_150.write_150_4(id));
    /// <summary>Claims the reward of a chapter.</summary>
    public void Request_150_6(byte id) => Send(Module_150.write_150_6(id));
    /// <summary>Lays a skill on chapter slot 1 or 2.</summary>
    public void Request_150_8(byte pos, uint skillId) => Send(Module_150.write_150_8(pos, skillId));

    /// <summary>
    /// Replaces the whole info, while 150_3 swaps only the records it lists, by id.
    /// </summary>
    void Fun_150_1(INetData data) => ChapterMode.Instance.UpdateInfo(data.Read<ChapterInfoMsg_150_1>());

    void Fun_150_2(INetData data)
    {
        var reply = data.Read<ChapterGetRewardMsg_150_2>();
        // A refused claim must not get through, for UpdateGetReward marks the target as claimed
        // and counts anew.
        if (Accepted(reply.code)) ChapterMode.Instance.UpdateGetReward(reply);
    }

    void Fun_150_3(INetData data) => ChapterMode.Instance.UpdateChapter(data.Read<ChapterUpdateMsg_150_3>());
    void Fun_150_4(INetData data) => Accepted(data.Read<ChapterAcceptTaskMsg_150_4>().code);
    /// <summary>
    /// Replaces the list of claimed chapters; 150_6 adds a single id to it.
    /// </summary>
    void Fun_150_5(INetData data) => ChapterMode.Instance.UdpateReward(data.Read<ChapterHasGotChapterMsg_150_5>());

    void Fun_150_6(INetData data)
    {
        var reply = data.Read<ChapterGetChapterRewardMsg_150_6>();
        // GetReward empties the target list and its counts, so only an accepted claim may reach
        // it.
        if (Accepted(reply.code)) ChapterMode.Instance.GetReward(reply);
    }

    /// <summary>
    /// A val of 1234 with key 1 becomes skill 12346 there; more than two entries leave the slots
    /// empty.
    /// </summary>
    void Fun_150_7(INetData data) => ChapterMode.Instance.UpdateSkill(data.Read<ChapterEquipedSkillsMsg_150_7>());
    /// <summary>
    /// Only the code is used; the slots change with 150_7.
    /// </summary>
    void Fun_150_8(INetData data) => Accepted(data.Read<ChapterPutonSkillMsg_150_8>().code);
    void Fun_150_9(INetData data) => ChapterMode.Instance.UpdateAllSkill(data.Read<ChapterOwnSkillsMsg_150_9>());
}
