/*
 * Holds plunder state in plain fields, while vsPlayerAttr reads as null here.
 */
namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class LootModel : BaseMode<LootModel>
{
    public PlayerVo? vsPlayerAttr => null;
    public int time;
    public object? resultInfo;
    public void CheckOpenState() { }
    public void ChallengeResult(bool won) { }
}
