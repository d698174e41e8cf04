/*
 * Keeps one number, MyCharm, which starts at zero.
 */
namespace Realm.Game.Modules.Marriage;

[Unbuilt]
public class FlowerMode : BaseMode<FlowerMode>
{
    public uint MyCharm;
}
