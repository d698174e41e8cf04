/*
 * Brings records from different sources (relations, applications, chat lines, nearby players, info
 * cards) into one shape. Each public constructor first runs the private one, which fills the
 * common fields and looks the player up in FriendMode, and then overwrites what its own record
 * knows. The result is a snapshot: it does not follow later changes in FriendMode.
 */
namespace Realm.Game.Modules.Friends;

/// <summary>A contact as the friends window draws it, and how it stood to the player when the record was made.</summary>
public sealed class TalkVo
{
    public const byte Friend = 1, Applicant = 2, Stranger = 3;

    public ulong roleId;
    public string name = "";
    public byte job;
    public ushort lvl;
    public bool isOnline;
    public byte vip;
    public uint intimate;
    public ulong fightpoint;
    public string customIcon = "";
    /// <summary>The stage of its job change.</summary>
    public byte returnLvl;
    public byte vigourStatus;
    public byte sex = 1;
    public byte dataType;

    /// <summary>
    /// The values set here are defaults for sources that lack them: a chat line tells neither
    /// presence nor power, so its sender counts as online, with the power known from the friend
    /// list, or 0 for others.
    /// </summary>
    TalkVo(ulong roleId, string name, byte job, ushort lvl, byte vip, string? customIcon)
    {
        (this.roleId, this.name, this.job, this.lvl, this.vip, this.customIcon) = (roleId, name, job, lvl, vip, customIcon ?? "");
        var friend = FriendMode.Instance.findFriend(roleId);
        // Friendship wins: someone found both as friend and as applicant becomes Friend.
        dataType = friend != null ? Friend : FriendMode.Instance.findApplyList(roleId) != null ? Applicant : Stranger;
        (isOnline, intimate, fightpoint) = (true, friend?.intimate ?? 0, friend?.fightpoint ?? 0);
    }

    public TalkVo(PRelationInfo info) : this(info.roleId, info.name, info.job, info.lvl, info.vip, info.customIcon) =>
        (isOnline, intimate, fightpoint, returnLvl, vigourStatus, sex) =
        (info.isOnline != 0, info.intimate, info.fightpoint, (byte)info.turnLvl, info.vigourStatus, info.sex);

    /// <summary>
    /// Applicant is set outright, whatever the lookup in FriendMode gave.
    /// </summary>
    public TalkVo(PRelationApply apply) : this(apply.roleId, apply.name, apply.job, apply.lvl, apply.vip, apply.customIcon) =>
        (dataType, intimate, fightpoint, returnLvl, sex) = (Applicant, 0, apply.fightpoint, (byte)apply.turnLvl, apply.sex);

    public TalkVo(ChatVo line)
        : this(line.senderId, line.senderName, line.senderJob, line.senderLvl, line.senderVip, line.senderCustomIcon) =>
        (returnLvl, sex) = (line.turnLvl, line.senderSex);

    public TalkVo(PRelationNear near) : this(near.roleId, near.name, near.job, near.lvl, near.vip, near.customIcon) =>
        (fightpoint, sex) = (near.fightpoint, near.sex);

    public TalkVo(ChatBasicInfoReqMsg_10_10 card)
        : this(card.roleId, card.roleName, card.roleJob, card.roleLvl, card.roleVip, card.customIcon) =>
        (isOnline, fightpoint, returnLvl, sex) = (card.isOnline, card.fightPoint, (byte)card.turnLvl, (byte)card.sex);
}
