namespace Realm.Game.Combat;

public class BattleView : BaseView<BattleView>
{
    /// <summary>Takes the sign of the automatic fight away.</summary>
    public void HideHalfAiStatus() { } // TODO

    public void InitDropInfo() { } // TODO
    public void OnChangeScene() { } // TODO
    public void PlayMonsterBornStory(int monsterId, Action? callBack) => callBack?.Invoke(); // TODO
    public void PlayMonsterDeadStory(int monsterId, Action? callBack) => callBack?.Invoke(); // TODO

    /// <summary>A new character learns its skills from the beginning.</summary>
    public void ResetGuide() { } // TODO
    public int _guideStage = -1;
    public bool Stop;
}
