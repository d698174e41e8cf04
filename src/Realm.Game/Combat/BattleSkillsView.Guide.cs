namespace Realm.Game.Combat;

// The guide of the first map, which opens the buttons one by one and holds back the monsters meanwhile.
public sealed partial class BattleSkillsView
{
    const int AllWaves = 2;

    int monsterWave;

    public int guideStage { get => BattleView.Instance._guideStage; set => BattleView.Instance._guideStage = value; }

    public void ResetGuide() => monsterWave = 0;

    /// <summary>Whether waiting monsters may come. No guide (stage -1) holds nobody back.</summary>
    public bool CanRefreshMonster()
    {
        if (!GuideModel.Instance.IsFirstGuideMap || guideStage < 0) return true;
        if (guideStage == 0) return false;
        if (monsterWave > AllWaves || GuideSkillOpen.Instance.guideSkillId != -1) return true;
        ResetUi();
        monsterWave++;
        return false;
    }

    public void CancelGuide() => guideStage = 4;
}
