namespace Realm.Game.Scene.Display;

// What a monster shows above its head, and what it says.
public partial class MonsterDisplay
{
    public void InitMonsterNickname() { } // TODO
    public void SetNickname() { } // TODO
    public void SetNicknameVisible(bool state) { } // TODO
    public void ShowInfo() { } // TODO
    public void HideInfo() { } // TODO
    public void CancelHideInfo() { } // TODO
    public void InitGTH() { } // TODO
    public void SetGTHVisible(bool val) { } // TODO
    public void InitGoLifeTime() { } // TODO
    public void CountDownLeftTime(int time) { } // TODO
    public void InitDigTime() { }
    public void InitMiningInfo(bool state) { } // TODO
    public void CheckCrossBossInfo() { } // TODO
    public bool SpeakWordByState() => false; // TODO
    public void RemoveMonsterWord() { } // TODO
}
