/*
 * Prompts the player to do a special quest's deed and carries it out on closing. The button, the
 * return key and the three-second limit in Update all lead to CloseView, so the deed sits in
 * HandleBeforeCloseView and not in OnOk. There the player dismounts, effects appear on the target
 * tiles, and two seconds later Report tells TaskModel.
 */
namespace Realm.Game.Modules.Quests.Windows;

/// <summary>The player stands where a quest wants something done. However this closes, it is done.</summary>
public sealed class TaskSpecialView : BaseView<TaskSpecialView>
{
    const float ShownSeconds = 3, DeedSeconds = 2;

    public override string url => "UI/Task/TaskSpecialView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("anchor/name")]            UILabel labTitle;
    [Child("anchor/item/background")] UISprite item;
    [Child("anchor/btn_equip")]       Button btnOk;

    SysSpecialTaskVo specialVo = new();
    double startTime;

    public void OpenView(SysSpecialTaskVo vo)
    {
        // Must be set before the view opens, because CheckOpen refuses a quest whose unikey is 0.
        specialVo = vo;
        OpenView();
    }

    /// <summary>Without a quest there is nothing to do, and closing would report none.</summary>
    public override bool CheckOpen() => specialVo.unikey != 0 && base.CheckOpen();

    public override void Init() => btnOk.onClick = OnOk;

    public override void HandleAfterOpenView()
    {
        startTime = Platform.Clocks.Real;
        (labTitle.text, btnOk.text) = (specialVo.name, specialVo.text);
        item.SetItemIcon(specialVo.icon);
    }

    public override void Update()
    {
        if (Platform.Clocks.Real - startTime > ShownSeconds) CloseView();
    }

    public override void OnReturn() => btnOk.PressByKey();

    public void OnOk(SceneObject go) => CloseView();

    public override void HandleBeforeCloseView()
    {
        MountMode.Instance.MountDown();
        foreach (var tile in specialVo.target)
            if (tile is [var x, var y, ..])
                EffectMgr.Instance.CreateStorySceneEffect(specialVo.effect.ToString(),
                    new(TileConstant.ToPiexls(x), TileConstant.ToPiexls(y), 0));
        // Timed by the session and not by this window, which closes before the two seconds are
        // over.
        Main.Session.After(DeedSeconds, Report);
        base.HandleBeforeCloseView();
    }

    [OutlivesWindow]
    void Report() => TaskModel.Instance.PlayAction(specialVo.unikey);
}
