/*
 * Gives other code the calls to trigger guides and query their flags, with empty bodies: no call
 * starts anything. Only IsInGuide and curGuideType keep what is assigned.
 */
namespace Realm.Game.Modules.Story;

public enum TriggerType { AcceptTask = 1, FinishTask = 2, FirstTaskType = 7, FunOpen = 9 }

[Unbuilt]
public class GuideScriptManager : Singleton<GuideScriptManager>
{
    public const int Level = 5;

    public void Init() { }
    public void TriggerGuide(uint value, int trigger) { }
    public bool TriggerGuide(uint value, TriggerType trigger) => false;

    public static bool IsInGuide { get; set; }
    public static void StoryTriggerGuide(int guideType) { }
    /// <summary>Explains something to the player, now or as soon as nothing else is shown.</summary>
    public void BeginScript(int guideType) { }

    public void TriggerGuideForTest(int script) { }

    public bool GetGuideFlag(int guideType) => false;
    /// <summary>
    /// Stores nothing, so GetGuideFlag answers false even after a flag was set.
    /// </summary>
    public void SetGuideFlag(int guideType, bool done) { }
    public int curGuideType;
}
