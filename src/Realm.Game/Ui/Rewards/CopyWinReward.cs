namespace Realm.Game.Ui.Rewards;

/// <summary>What a won dungeon gave. Its opener leaves the dungeon in the callback.</summary>
public sealed class CopyWinReward : WinReward<CopyWinReward>
{
    public override string url => "UI/CommonNewItemsAlert/CopyWinReward.assetbundle";

    protected override Spacing Line => new(Flying: 110, Standing: 120, Overflow: 10, FirstX: -415);

    protected override string TimeText(int seconds) => Word("CopyWinReward_300", seconds);
    protected override void ReportUnknown(uint goodsId) => GameUtils.PrintError(Word("CopyWinReward_200"), goodsId);
}
