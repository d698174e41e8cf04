namespace Realm.Game.Modules.Story;

public class GuideSkillOpen
{
    public static readonly GuideSkillOpen Instance = new();
    public void ChangeSceneOk() { }
    public void CheckStartStage() { }
}
