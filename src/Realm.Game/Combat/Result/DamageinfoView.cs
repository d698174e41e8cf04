/*
 * Sets the damage of the player's side beside that of the opponent's, then quits the dungeon.
 * OpenView keeps the opponent and the outcome for HandleAfterOpenView, which fills both lists and
 * starts the countdown. Update brings it down by the real clock and ends in OnCloseBtnClick, the
 * same way out as a click.
 */
namespace Realm.Game.Combat.Result;

/// <summary>The end of a fight against a lord: who dealt and who took how much. It leads out after ten seconds.</summary>
public sealed class DamageinfoView : BaseView<DamageinfoView>
{
    const int Seconds = 10;

    public override string url => "UI/Settlement/DamageinfoView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsCloseCantrol => false;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("bg/sp_rest")]        UISprite sp_rest;
    [Child("bg/sp_rest/result")] UILabel result;
    [Child("Left/list")]         UIGrid gri_left;
    [Child("Right/list")]        UIGrid gri_right;
    [Child("lab_cd")]            UILabel lab_cd;

    readonly SecondBeat timer = new(byRealTime: true);
    int num;
    DisplayVo? vsPlayerAttr;
    bool isWin;

    public void OpenView(DisplayVo? vsPlayerAttr, bool isWin)
    {
        (this.vsPlayerAttr, this.isWin) = (vsPlayerAttr, isWin);
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        sp_rest.spriteName = isWin ? "tu_sjsl" : "tu_sjsb";
        result.text = isWin ? Word("PvPDuelResultView_100") : Word("PvPDuelResultView_200");
        UpdateValue();
        num = Seconds;
        // Without the restart the first beat could come at once and cut the ten seconds short.
        timer.Restart();
        ShowTime();
    }

    void UpdateValue()
    {
        DamageRow.SetPlayer(MeVo.instance, gri_left);
        // A null opponent leaves the right list empty.
        DamageRow.SetPlayer(vsPlayerAttr, gri_right);
    }

    void ShowTime() => lab_cd.text = Word("DamageinfoView_100", "[ff0000]", num);

    public override void Update()
    {
        base.Update();
        // Closing sets num to 0, which keeps the countdown from asking to quit again.
        if (num < 1 || !timer.IsDue()) return;
        num--;
        ShowTime();
        if (num < 1) OnCloseBtnClick(null);
    }

    public override void OnClickClose(object? go) => OnCloseBtnClick(go as SceneObject);

    public void OnCloseBtnClick(SceneObject? go)
    {
        CopyMode.Instance.ApplyQuitCopy();
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        // The rows take their shares from these totals, so they are cleared only as the window
        // goes.
        foreach (var pet in MeVo.instance.SoloMapPetList) pet.CacheDamageVo.Clear();
        (vsPlayerAttr, num) = (null, 0);
        base.HandleBeforeCloseView();
    }
}
