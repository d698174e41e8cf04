/*
 * Keeps the server's record of the player's mounts and applies each answer to it.
 * UpdateMountinfoMsg sets the whole record; later answers change single fields in place and then
 * raise their own code, on which the windows redraw. An answer that comes before the first record
 * is dropped without an event. A new record and a break-through also go through SetSkills, which
 * refreshes the hero's skills, the tips and the awakening lists.
 */
namespace Realm.Game.Modules.Mounts;

/// <summary>The player's mounts as the server last told them: one level, aptitude and growth for all, and the one in use.</summary>
public sealed partial class MountMode : BaseMode<MountMode>
{
    /// <summary>The record, an advance, aptitude, growth, the mount in use, riding, a piece on or off, the pieces, a break-through.</summary>
    public const int UPDATE_CODE_1 = 1, UPDATE_CODE_2 = 2, UPDATE_CODE_3 = 3, UPDATE_CODE_4 = 4, UPDATE_CODE_5 = 5, UPDATE_CODE_9 = 9,
        UPDATE_CODE_10 = 10, UPDATE_CODE_12 = 12, UPDATE_CODE_13 = 13;
    /// <summary>
    /// Comes from CalculateMountAwakeList, so it can also follow a change of the bag or of fight
    /// power.
    /// </summary>
    public const int UPDATE_MOUNT_AWAKE = 255;
    /// <summary>Only scripts raise these.</summary>
    public const int UPDATE_CODE_6 = 6, UPDATE_CODE_7 = 7, UPDATE_CODE_8 = 8, UPDATE_MOUNTLIST = 21, UPDATE_MOUNT = 22, UPDATE_STAR = 23;

    /// <summary>None before the server's first answer; what comes before that changes nothing.</summary>
    public MountInfoMsg_68_1? m_CurMountInfo;
    public MountAdvanceMsg_68_2? jinjiemsg;
    public List<PGoods> MountEquipList = [];

    /// <summary>
    /// Read from the tables at the first use and kept from then on, as is AllMounts.
    /// </summary>
    public List<SysMountGrow> mountDic => field ??= BaseDataMgr.instance.GetDataListByType<SysMountGrow>();
    public List<SysMount> AllMounts => field ??= BaseDataMgr.instance.GetDataListByType<SysMount>();

    // ---- questions

    public bool IsHasMount(uint id) => m_CurMountInfo?.mountList.Exists(mount => mount.mountId == id) == true;
    public bool IsUsedMount(uint id) => m_CurMountInfo?.inUse == id;
    public uint CurUsedMount() => m_CurMountInfo?.inUse ?? 0;

    public static SysMount? MountOf(uint id) => BaseDataMgr.instance.GetDataById<SysMount>(id);
    /// <summary>
    /// A null level fails the comparison just as a negative one does, so both give null, and the
    /// cast sees only valid ids.
    /// </summary>
    public static SysMountGrow? RowOf(int? level) => level >= 0 ? BaseDataMgr.instance.GetDataById<SysMountGrow>((uint)level) : null;

    public SysMountGrow? Row => RowOf(m_CurMountInfo?.level);
    /// <summary>It holds what the next level needs.</summary>
    public SysMountGrow? NextRow => RowOf(m_CurMountInfo?.level + 1);

    // ---- riding

    public void MountRide(bool showTip)
    {
        // Nothing is asked during a sprint. With no hero on the map the comparison fails and the
        // request may still go out.
        if (AppMap.Instance.me?.ActState == ActionState.SPRINT) return;
        // Only asks. The model changes when the answer to 68_9 arrives.
        if (CurUsedMount() != 0) MountControl.Instance.request9(MountControl.Ride);
        else if (showTip) MessageManager.ShowError(Word("MountMode_200"));
    }

    public void MountDown()
    {
        // Goes by the MountId of MeVo, not by the mount in use in the record, which MountRide
        // tests.
        if (MeVo.instance.MountId != 0) MountControl.Instance.request9(MountControl.Dismount);
    }

    // ---- changes

    public void UpdateMountinfoMsg(MountInfoMsg_68_1 msg)
    {
        // Must come first, since Row looks up the level in the new record.
        m_CurMountInfo = msg;
        // Copies the row's skills into a new list, so the hero does not share the table's own
        // data. A missing row gives an empty list.
        SetSkills([.. Row?.skill ?? []]);
        DataUpdate(UPDATE_CODE_1);
    }

    public void UpdateJinjieMsg(MountAdvanceMsg_68_2 msg)
    {
        if (m_CurMountInfo is not { } info) return;
        (jinjiemsg, info.exp, info.breakThrough) = (msg, msg.exp, msg.breakThrough);
        DataUpdate(UPDATE_CODE_2);
    }

    public void UpdateZiZhiMsg(MountTalentUpMsg_68_3 msg)
    {
        // The flag is set before the event, so a listener that reads ShowTips gets a fresh answer.
        // Growth works the same way.
        if (m_CurMountInfo == null) return;
        (m_CurMountInfo.talent, NeedReCheckTips) = (msg.talent, true);
        DataUpdate(UPDATE_CODE_3);
    }

    public void UpdateGrowUpMsg(MountGrowUpMsg_68_4 msg)
    {
        if (m_CurMountInfo == null) return;
        (m_CurMountInfo.grow, NeedReCheckTips) = (msg.grow, true);
        DataUpdate(UPDATE_CODE_4);
    }

    public void UpdateInUse(MountInUseMsg_68_5 msg)
    {
        if (m_CurMountInfo == null) return;
        m_CurMountInfo.inUse = msg.mountId;
        DataUpdate(UPDATE_CODE_5);
    }

    public void UpdateTuPo(MountBreakThroughMsg_68_6 msg)
    {
        // The answer brings the new level, and the wait for a break-through ends with it.
        if (m_CurMountInfo is not { } info) return;
        (info.level, info.breakThrough) = (msg.level, 0);
        // Adds only mounts not owned yet: with 1 and 2 owned, an answer of 2 and 3 adds 3. FindAll
        // is done before AddRange changes the list that IsHasMount reads.
        info.mountList.AddRange(msg.activateMount.FindAll(mount => !IsHasMount(mount.mountId)));
        // Follows the changes above, because rebuilding the awakening lists leaves out owned
        // mounts.
        SetSkills(msg.skills);
        DataUpdate(UPDATE_CODE_13);
    }

    /// <summary>
    /// Takes over the list it is given without copying. The rebuild at its end raises
    /// UPDATE_MOUNT_AWAKE, so listeners hear that before the caller's own code.
    /// </summary>
    void SetSkills(List<uint> skills)
    {
        MeVo.instance.mountSkillList = skills;
        AppMap.Instance.me?.InitPassiveSkill();
        NeedReCheckTips = true;
        CalculateMountAwakeList();
    }

    /// <summary>
    /// Changes no data: the rider was already set by MountControl, and this only tells the
    /// listeners.
    /// </summary>
    public void UpdateImage() => DataUpdate(UPDATE_CODE_9);
    public void UpdataMountEquip(List<PGoods> goodsInfo) => DataUpdate(UPDATE_CODE_12);
    public void UpdataMountEquip2() => DataUpdate(UPDATE_CODE_10);

    /// <summary>
    /// Matches the pieces by their own id. The event is raised even if none of them was in the
    /// list.
    /// </summary>
    public void RemoveEquipInfo(List<uint> goodsId)
    {
        MountEquipList.RemoveAll(piece => goodsId.Contains(piece.id));
        DataUpdate(UPDATE_CODE_12);
    }
}
