namespace Realm.Game.Modules.Story;

/// <summary>Which skill buttons are open. Position 0 is the attack button, 1 to 6 are the skill buttons.</summary>
public class GuideSkillOpen
{
    static readonly int[] levels = [0, 4, 10, 20, 36, 0, 50];

    public static readonly GuideSkillOpen Instance = new();

    /// <summary>The skill that the player is being shown; -1 is none.</summary>
    public int guideSkillId = -1;

    readonly HashSet<int> opened = [];

    public int GetSkillOpenLevel(int position) => (uint)position < (uint)levels.Length ? levels[position] : 0;

    // The attack button is never closed.
    public bool IsSkillOpen(int position) => position == 0 || opened.Contains(position) || MeVo.instance.Level >= GetSkillOpenLevel(position);

    public void SetSkillOpen(int position, bool open)
    {
        if (open) opened.Add(position);
        else opened.Remove(position);
    }

    public void ChangeSceneOk() { }
    public void CheckStartStage() { }
    public void CheckShowGuide() { }
}
