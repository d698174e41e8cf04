/*
 * Holds RemainTimes as a plain field, while IsPassed answers false whatever the id.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodRuinMode : BaseMode<BloodRuinMode>
{
    public byte RemainTimes;
    public bool IsPassed(uint id) => false;
}
