namespace Realm.Game.Combat;

public class BattleSkillsView
{
    public bool CanRefreshMonster() => true; // TODO
    public void OnChangeScene() { } // TODO
    public void ResetGuide() { } // TODO
    public void UpdateBtnChangeModeState() { } // TODO
}
