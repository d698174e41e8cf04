/*
 * Sends 147_1 for an item; code in the Cards namespace binds to its own class of this name.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class CardRewardControl : BaseControl<CardRewardControl>
{
    public void Request147_1(uint id) => Send(Module_147.write_147_1(id));
}
