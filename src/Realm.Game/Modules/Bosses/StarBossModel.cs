/*
 * Offers CalculteTipsState with an empty body, so calling it changes nothing.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class StarBossModel : BaseMode<StarBossModel>
{
    public void CalculteTipsState() { }
}
