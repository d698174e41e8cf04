using System.Globalization;

namespace Realm.Game.Modules.Roles;

// Levels, the level cap of the world, and what a new level brings.
public sealed partial class RoleMode
{
    const uint LevelGifts = 1000003;

    public RoleWorldClassMsg_3_67 roleWorldLevelInfo = new();
    public int oldLevel, newLevel;
    public int curLevelGift;
    List<SysGiftVo>? _giftList;

    public ushort WorldLv { get; set; }
    public uint WorldLvExpAddPercent { get; set; }
    public bool ShowWorldLevelTips { get; set; }
    public bool ShowBQTips { get; set; }
    public bool Upgraded => oldLevel < newLevel;

    public List<SysGiftVo> giftList => _giftList ??= BaseDataMgr.instance.GetItems<SysGiftVo>(static gift => gift.id == LevelGifts);

    public void UpdateWorldLv(ushort worldLv, uint addPercent)
    {
        WorldLv = worldLv;
        WorldLvExpAddPercent = addPercent;
        DataUpdate(UPDATE_WORLD_LV);
    }

    /// <summary>An amount of experience with the bonus of the world's level.</summary>
    public ulong GetWorldExpAdd(ulong exp) => (ulong)MathF.Ceiling(exp * (WorldLvExpAddPercent / 10000f + 1));

    /// <summary>Whether the player stands at the world's cap and can learn no more.</summary>
    public bool IsMaxLv() => roleWorldLevelInfo.nowadaysGrade != 0 && MeVo.instance.Level >= roleWorldLevelInfo.nowadaysGrade
        && MeVo.instance.exp >= MeVo.instance.expFull;

    // The day on which the player was told last, as ticks of the server's time.
    static string LastShownKey => "lastShowWorldLvTipsTime_" + MeVo.instance.Id.ToString(CultureInfo.InvariantCulture);

    static DateTime Now => new(ServerTime.Instance.Tick1970 + ServerTime.Instance.Timestamp * TimeSpan.TicksPerSecond);

    static void RememberShown(long ticks) => Platform.Preferences.Set(LastShownKey, ticks.ToString(CultureInfo.InvariantCulture));

    public void SetLastWorldLvTipsShowTime() => RememberShown(Now.Ticks);

    public bool IsCanShowWorldLvTipsOnLogin()
    {
        if (!IsMaxLv()) return false;
        long.TryParse(Platform.Preferences.GetString(LastShownKey, "0"), CultureInfo.InvariantCulture, out long ticks);
        return new DateTime(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks)).Date != Now.Date;
    }

    public void ResetMaxLvRecordOnWorldLvChanged()
    {
        ShowWorldLevelTips = false;
        RememberShown(0);
    }

    public void UpdateLevelBreakInfo() => DataUpdate(UPDATE_BREAK_INFO);

    public void PlayerUpgrade(int preLevel, int curLevel)
    {
        oldLevel = preLevel;
        newLevel = curLevel;
        TalkingDataAPI.tkLevelUp(newLevel, LoginMode.Instance.userName, MeVo.instance.serverId.ToString(CultureInfo.InvariantCulture), MeVo.instance.Name ?? "");
        if (newLevel is 20 or 30 or 40) ShowBQTips = true;
        SkillOpenView.Skill? opened = newLevel switch
        {
            10 => SkillOpenView.Skill.Skill2,
            20 => SkillOpenView.Skill.Skill3,
            36 => SkillOpenView.Skill.Skill4,
            _ => null,
        };
        if (opened is { } button) SkillOpenView.Instance.OpenTheView(button, true, true, 0, null);
        if (curLevel != 1)
        {
            if (AppMap.Instance.me is { HasObject: true } me) EffectMgr.Instance.CreateMainFollowEffect("40804", me.gameObject!, new(0, 2, 0), rotationForMain: true);
            SoundMgr.Instance.PlayUIAudio("131101");
            LevelUpEffect.Instance.OpenView();
        }
        if (TaskModel.Instance.CurrentMainTaskVo is { } task && MeVo.instance.Level >= task.Level) TaskModel.Instance.curTaskType = 1;
        SkillMode.Instance.ChangeCheckState();
        TaskModel.Instance.NotifyTaskChanged();
        // Beginners are shown the automatic fight; whoever has found it already is not stopped among the monsters, and whoever only defends
        // herself begins no hunt.
        if (newLevel == 8 && AppMap.Instance.me is { Defends: false } hunter) hunter.SetHalfAi(true);
        UpdateEquip2PosOpenDic();
        DataUpdate(PLAYER_UPGRADE_INFO);
    }

    /// <summary>Offers the gift of a special level: at once on an ordinary map, otherwise when the player is back on one.</summary>
    public void ShowSpecailLevelGift(int lvl)
    {
        curLevelGift = lvl;
        if (!MapParser.Instance.IsCommonMap()) return;
        if (AutoPopPanelControl.Instance.Add(RoleLevelGiftView.Instance, RoleLevelGiftView.Instance.panelID, lvl, ForgetLevelGift)) return;
        ForgetLevelGift();
        RoleLevelGiftView.Instance.OpenReward(lvl);
    }

    void ForgetLevelGift() => curLevelGift = 0;

    public void CheckSpecailLevelGift()
    {
        if (curLevelGift != 0) ShowSpecailLevelGift(curLevelGift);
    }
}
