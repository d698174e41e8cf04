namespace Realm.Game.Modules.Dungeons;

public class FastFightHelp
{
    public static void buyVigourFastFight() { }
}
