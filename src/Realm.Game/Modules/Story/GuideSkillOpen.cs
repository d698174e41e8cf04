namespace Realm.Game.Modules.Story;

/// <summary>Which skill buttons are open. Position 0 is the attack button, 1 to 6 are the skill buttons.</summary>
[Unbuilt]
public class GuideSkillOpen : Singleton<GuideSkillOpen>
{
    static readonly int[] levels = [0, 4, 10, 20, 36, 0, 50];

    /// <summary>The skill that the player is being shown; -1 is none.</summary>
    public int guideSkillId = -1;

    public int GetSkillOpenLevel(int position) => (uint)position < (uint)levels.Length ? levels[position] : 0;

    // The attack button is never closed.
    public bool IsSkillOpen(int position) => (uint)position < (uint)levels.Length && MeVo.instance.Level >= levels[position];

    /// <summary>Notes that the character was shown this button; only its level opens it.</summary>
    public void SetSkillOpen(int index, int value) => LocalVarManager.SetInt("Guide_SkillOpen" + index, value);

    public override void Clear() => guideSkillId = -1;

    // No map teaches anything yet.
    public void CheckEnterScene(uint mapId) { }
    public void ChangeSceneOk() { }
    public void CheckStartStage() { }
    public void CheckShowGuide() { }
    public void ShowTalentSkill() { }
}
