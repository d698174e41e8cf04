/*
 * Opens the skill window for the skill journeys and reads the fight buttons as one string of ids,
 * taking entries 1 to 4 of the skill group and leaving out entry 0.
 */
using Realm.Game.Scene.Control;

namespace Realm.Journeys.Skills;

public abstract class SkillJourney : Journey
{
    /// <summary>What lies on the four fight buttons.</summary>
    protected static string OnButtons =>
        string.Join(' ', MainView.Instance.skillView.GetSkillGroup()[1..5].Select(((MeControlerMgr)Hero.ControlerMgr!).GetSkillId));

    protected UIHand OpenSkills() => OpenDoor<SkillMainView>("btn_jineng");
}
