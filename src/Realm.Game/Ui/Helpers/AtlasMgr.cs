/*
 * Carries a directory string with two numbers, all changeable after construction.
 */
namespace Realm.Game.Ui.Helpers;

public sealed class AtlasMgr(string dir, int count, int increment)
{
    public string dir = dir;
    public int count = count;
    public int increment = increment;
}
