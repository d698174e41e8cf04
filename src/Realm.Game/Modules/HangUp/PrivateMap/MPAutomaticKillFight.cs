/*
 * Shows the invite button to the owner of the glade and announces arrivals. The button follows
 * isMyCopyMap, read once on opening and then taken from UPDATE_ISMYCOPYMAP. Arrivals come from
 * MapMode as a list and are announced one by one, but only while the hero is the owner.
 */
namespace Realm.Game.Modules.HangUp.PrivateMap;

/// <summary>The panel of a private glade: its owner invites friends by it, and hears of who arrives.</summary>
public sealed class MPAutomaticKillFight : BattleNodeView<MPAutomaticKillFight>
{
    [Child("btn_add")] Button _btnAdd;

    static MPAutomaticKillMode Mode => MPAutomaticKillMode.Instance;

    public override void Init() => _btnAdd.onClick = OnAddClick;

    public override void RegisterUpdateHandler()
    {
        Listen(MapMode.Instance, MapModeDataUpdatedWithParam);
        Listen(Mode, DataUpdatedWithParam);
    }

    public override void HandleAfterOpenView() => _btnAdd.Owner.Active = Mode.isMyCopyMap;

    public void MapModeDataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code != MapMode.ROLE_ENTER || !Mode.isMyCopyMap || param is not List<PMapRole> arrived) return;
        foreach (var player in arrived) MessageManager.Show($"[00cc2d]{UILabel.Literal(player.name)}[-]{Word("MPAutomaticKillFight_100")}");
    }

    public void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == MPAutomaticKillMode.UPDATE_ISMYCOPYMAP) _btnAdd.Owner.Active = param is true;
    }

    public void OnAddClick(SceneObject go) => MPAutomaticKillView.Instance.OpenView();

    public void HideAdd()
    {
        // Before the view is inited, or once its object is gone, there is no button to touch, so
        // the call does nothing.
        if (isInited && gameObject != null) _btnAdd.Owner.Active = false;
    }
}
