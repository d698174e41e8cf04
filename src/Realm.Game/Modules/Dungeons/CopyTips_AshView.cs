namespace Realm.Game.Modules.Dungeons;

/// <summary>A hint in a dungeon, which goes away by itself. No map claims it: scripts open it.</summary>
public sealed class CopyTips_AshView : BattleNodeView<CopyTips_AshView>
{
    double timer;

    public override void HandleAfterOpenView() => timer = Platform.Clocks.Game + HangUpMode.Instance.GuideTime / 1000.0;

    public override void Update()
    {
        if (Platform.Clocks.Game >= timer) CloseView();
    }
}
