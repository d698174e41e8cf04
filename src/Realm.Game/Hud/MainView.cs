namespace Realm.Game.Hud;

public class MainView : BaseView<MainView>
{
    public readonly Queue<ulong[]> itemQueue = [];
    public readonly Queue<ulong[]> HangUpExpQueue = [];
    public readonly Queue<ulong[]> goodsQueue = [];
    public SceneObject? RewardItems;
    public void ChangeAttackBtnState(bool state) { } // TODO

    public bool CanOperate { get; set; } = true; // TODO
    public BattleSkillsView? skillView => null; // TODO
    public Button? btnQuit => null; // TODO
    public void ShowBattleHideMain() { } // TODO
    public void UpdateCommonViewVisible() { } // TODO
    public void ShowWelcome(string name) { } // TODO
    public void HideView() { } // TODO
    public void ShowView() { } // TODO
    public void ShowKillTip(string name, byte job, byte sex, byte changeJobLevel) { } // TODO
}
