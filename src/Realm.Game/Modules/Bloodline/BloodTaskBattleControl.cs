/*
 * Declares a control whose one message method does nothing when called.
 */
namespace Realm.Game.Modules.Bloodline;

[Unbuilt]
public class BloodTaskBattleControl : BaseControl<BloodTaskBattleControl>
{
    public void Send_8_68() { }
}
