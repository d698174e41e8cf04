namespace Realm.Game.Ui.Rewards;

/// <summary>What is celebrated in the middle of the screen, in the order in which it is told. What a lesson adds to the power is told with the rest.</summary>
public enum Cheer { Level, Skill, Goods, Title, Lesson, Power }

/// <summary>Lets what the player has gained come one after the other: all at once, nobody could read any of it.</summary>
public static class Cheers
{
    public const float AskAgain = 0.1f;

    /// <summary>Whether something that is told before this is shown, or about to be.</summary>
    public static bool MustWait(Cheer cheer)
    {
        // It would stand over a scene between black bars.
        if (cheer == Cheer.Power && StoryMode.IsFramed) return true;
        for (var earlier = Cheer.Level; earlier < cheer; earlier++)
            if (IsDue(earlier)) return true;
        return false;
    }

    /// <summary>The result of a fight takes the middle of the screen.</summary>
    public static bool ResultStands => SuccessView.Instance.IsOpened || CopyWinReward.Instance.IsOpened || BattleView.Instance.ShowsResult;

    static bool IsDue(Cheer cheer) => cheer switch
    {
        Cheer.Level => LevelUpEffect.Instance.IsOpened,
        // A light that flies through the book of stars is a celebration, too.
        Cheer.Skill => SkillOpenView.Instance.IsDue || GodHeadUpStarView.Instance.IsFlying,
        Cheer.Goods => CommonNewItemsAlertView.Instance.IsDue || CommonGetTreasureView.Instance.IsOpened
            || NewPreciousItemsAlertView.Instance.IsOpened,
        Cheer.Title => TitlePutOnView.Instance.IsOpened || VipFuncOpenView.Instance.IsOpened || ChangeJobTaskModel.Instance.AwaitsName,
        Cheer.Lesson => GuideScriptManager.Instance is { IsDue: true } or { HoldsPlayer: true },
        _ => false,
    };

    /// <summary>Shows it now, or as soon as the others have been told.</summary>
    public static void InTurn(Cheer cheer, Action show)
    {
        if (MustWait(cheer)) Main.Session.After(AskAgain, () => InTurn(cheer, show));
        else show();
    }
}
