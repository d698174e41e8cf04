/*
 * Adds a helped player's name and head to the common reward window. OpenAssistWinView stores who
 * gives thanks before it passes the rewards to the base class, because needOpenView answers by the
 * name. HandleAfterOpenView draws the person and leaves the goods to the base, and resetGoods
 * forgets the name.
 */
namespace Realm.Game.Ui.Rewards;

/// <summary>The thanks of a player whom the hero has helped against a dark boss.</summary>
public sealed class AssistWinReward : WinReward<AssistWinReward>
{
    public override string url => "UI/CommonNewItemsAlert/AssistWinReward.assetbundle";

    [Child("ui/head/icon")]   UISprite headIcon;
    [Child("ui/assist/name")] UILabel lab_rolename;

    string? roleName;
    string customIcon = "";
    byte job, sex;

    protected override Spacing Line => new(Flying: 64, Standing: 80, Overflow: 8, FirstX: -240);
    protected override bool HasTips => false;
    /// <summary>Thanks are shown also without a gift.</summary>
    protected override bool needOpenView => roleName != null || base.needOpenView;

    protected override string TimeText(int seconds) => Word("AssistWinReward_300", seconds);
    protected override void ReportUnknown(uint goodsId) => GameUtils.PrintError(Word("AssistWinReward_200"), goodsId);

    public void OpenAssistWinView(string roleName, byte job, byte sex, string customIcon, List<PKeyValue> reward)
    {
        (this.roleName, this.job, this.sex, this.customIcon) = (roleName, job, sex, customIcon);
        addPKeyValueList(reward);
        addComplete(false);
        AddGuideCallBack(LeaveDarkBoss);
    }

    /// <summary>
    /// The map is looked at when the callback runs, not when it is added, so a hero who has left
    /// the boss by then does not ask to quit again.
    /// </summary>
    static void LeaveDarkBoss()
    {
        if (MapParser.Instance.IsDarkBoss) CopyMode.Instance.ApplyQuitCopy();
    }

    public override void HandleAfterOpenView()
    {
        lab_rolename.SetLiteral(roleName ?? "");
        headIcon.SetHeadIcon(customIcon, job, sex);
        base.HandleAfterOpenView();
    }

    public override void resetGoods()
    {
        base.resetGoods();
        // A name that stayed would keep needOpenView true, and the window would ask to open with
        // nothing new to tell.
        roleName = null;
    }
}
