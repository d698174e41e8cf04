/*
 * Offers one static method that does nothing when it is called.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class FastFightHelp
{
    public static void buyVigourFastFight() { }
}
