namespace Realm.Game.Scene.Display;

/// <summary>Stands where a boss fell and counts down to its return.</summary>
public class HeadStoneDisplay : UnitDisplay
{
    /// <summary>Units of the interface: in one of the world, between the caption and the mark of its element, and from line to line.</summary>
    const float PerUnit = 100, IconGap = 5, LineHeight = 24;

    UILabel? lab_timer;
    double timer;
    /// <summary>The block stands on the model, which has come.</summary>
    bool setedH;
    SceneObject? go_cross;

    public HeadStoneVo? HSVo => vo as HeadStoneVo;

    public override void Create(OnFinish? callback, bool fast)
    {
        base.Create(callback, fast);
        InitGoName();
    }

    public override void InitGoName()
    {
        if (GoName.Alive() || HSVo is not { } stone) return;
        GoName = HudView.Instance.AddItem(stone.desc, transform, HudView.Type.Npc, 18);
        setedH = false;
        if ((go_cross = GoName?.Find("go_cross")) == null) return;
        foreach (string part in (string[])["lab_times", "sp_vig", "sp_icon", "sp_collect"]) go_cross.Find(part)?.Active = false;
        lab_timer = go_cross.Find("lab_timer")?.Get<UILabel>();
        go_cross.Active = MapParser.Instance.IsCrossBoss;
        RaiseBlock();
        // An item that comes into view shows all its children again, the block too.
        lab_timer?.Owner.Active = go_cross.Active;
        if (go_cross.Active && BaseDataMgr.instance.GetDataById<SysCrossBoss>(stone.monsterId) is { } boss) ShowElement(boss);
    }

    void RaiseBlock()
    {
        setedH = box.Alive() && body.Alive();
        float top = setedH ? box!.size.Y * PerUnit * body!.LocalScale.Y - box.center.Y : 2;
        go_cross!.LocalPosition = new(0, top, 0);
        // Below the stone the buttons would cover it.
        GoName!.Find("label")!.LocalPosition = new(0, go_cross.Active ? top + LineHeight : top, 0);
        PlaceElement();
    }

    void ShowElement(SysCrossBoss boss)
    {
        var icon = go_cross!.Find("sp_icon")!;
        icon.Get<UISprite>()!.spriteName = WorldServerModel.Instance.GetAttrIconName(boss.element_type);
        icon.Active = true;
        GoName!.Find("label")!.Get<UILabel>()!.color = Color32.White;
        PlaceElement();
    }

    /// <summary>Left of the caption, wherever its block stands.</summary>
    void PlaceElement()
    {
        var (icon, caption) = (go_cross!.Find("sp_icon")!.Get<UISprite>()!, GoName!.Find("label")!.Get<UILabel>()!);
        var aside = new Vector3((caption.width + icon.width) / 2f + IconGap, 0, 0);
        icon.Owner.LocalPosition = caption.Owner.LocalPosition - go_cross.LocalPosition - aside;
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (HSVo is not { } stone || Platform.Clocks.Real - timer < 1) return;
        timer = Platform.Clocks.Real;
        if (stone.endTime < ServerTime.Instance.Timestamp) Dispose();
        else ShowTimer();
    }

    public void ShowTimer()
    {
        if (!lab_timer.Alive() || HSVo?.endTime - ServerTime.Instance.Timestamp is not (>= 0 and var left)) return;
        if (!setedH) RaiseBlock();
        lab_timer.text = Word("HeadStoneDisplay_100", TimeUtil.GetTimeHhmmss((int)left));
    }
}
