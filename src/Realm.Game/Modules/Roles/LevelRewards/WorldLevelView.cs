/*
 * Shows the player's level and leads on to the level-break view. HandleAfterOpenView writes the
 * level at opening, and DataUpdated runs it again when RoleMode reports UPDATE_BREAK_INFO. A click
 * on the button ends in OnBreak, and OnReturn presses the same button.
 */
namespace Realm.Game.Modules.Roles.LevelRewards;

/// <summary>Tells a player who has caught up with the world's highest level what can still be done.</summary>
public sealed class WorldLevelView : BaseView<WorldLevelView>
{
    public override string url => "UI/RoleLevelBreakView/WorldLevelView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool WaitsForMap => true;

    [Child("level")]     UILabel level;
    [Child("btn_break")] Button btn_break;

    public override void Init() => btn_break.onClick = OnBreak;
    public override void RegisterUpdateHandler() => Listen(RoleMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => level.text = MeVo.instance.Level + Word("WorldLevelView_100");

    public override void DataUpdated(object sender, int code)
    {
        // The opening step doubles as the redraw, so whatever is added to it must bear being run
        // repeatedly.
        if (code == RoleMode.UPDATE_BREAK_INFO) HandleAfterOpenView();
    }

    public override void OnReturn() => btn_break.PressByKey();

    void OnBreak(SceneObject go) => RoleLevelBreakView.Instance.OpenView();
}
