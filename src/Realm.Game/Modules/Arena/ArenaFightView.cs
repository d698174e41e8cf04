namespace Realm.Game.Modules.Arena;

/// <summary>The opponent of a duel.</summary>
[Unbuilt]
public class ArenaFightView : BattleNodeView<ArenaFightView>
{
    public void UpdatePetHp(PetVo vo) { }
}
