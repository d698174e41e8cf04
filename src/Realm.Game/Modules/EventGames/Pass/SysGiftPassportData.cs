namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>A level of the pass, and which of its rewards were taken.</summary>
public sealed class SysGiftPassportLevelData
{
    public bool GetCommon, GetSpecial;
    public required SysGiftPassportLevel vo;
}

/// <summary>A task of the season. One that the tables don't know has no record, and shows nothing but its progress.</summary>
public sealed class SysGiftPassportData
{
    public const byte InProgress = 0, Claimable = 1, Claimed = 2;

    public uint actId, id, rate;
    public byte state;
    public SysGiftPassport? vo;

    public uint Goal => vo?.progress ?? 0;

    /// <summary>Claims what the task pays, or leads to where it is done; then the pass closes.</summary>
    public void Follow(Action closePass)
    {
        int way = (int)(vo?.turning ?? 0);
        if (state == Claimable) TaierPassControl.Instance.send_29_121(actId, id);
        else if (state == InProgress && way == 0) GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.EXP_GOODS_ID);
        else if (state == InProgress)
        {
            closePass();
            ExperienceMode.Instance.OpenExperieItem(way);
        }
    }
}
