namespace Realm.Game.Scene.Display;

/// <summary>A person of the map who stands, speaks and offers something.</summary>
public partial class NpcDisplay : ActionDisplay
{
    public NpcVo? NpcVo => null; // TODO

    public void SetDefaultDir() { } // TODO
    public void InitNpcHeadInfo() { } // TODO
    public void InitTaskInfo(SysNpcVo? row) { } // TODO
    public void SetTaskInfo(bool state) { } // TODO
    public void SetNameVisible(bool visible) { } // TODO
    public void SetJiantou(bool active) { } // TODO
    public void SetTrans() { } // TODO
    public void UpdateMagicPower() { } // TODO
    public void ShowNpcCommonTalk() { } // TODO
}
