namespace Realm.Game.Scene.Display;

/// <summary>Stands where a boss fell and counts down to its return.</summary>
public class HeadStoneDisplay : UnitDisplay
{
    UILabel? lab_timer;
    double timer;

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
        lab_timer = GoName?.Find("go_cross/lab_timer")?.Get<UILabel>();
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (HSVo is not { } stone || Platform.Clocks.Real - timer < 1) return;
        timer = Platform.Clocks.Real;
        int left = (int)(stone.endTime - ServerTime.Instance.Timestamp);
        if (left < 0) Dispose();
        else lab_timer?.text = string.Format(Word("HeadStoneDisplay_100"), TimeUtil.GetTimeHhmmss(left));
    }
}
