namespace Realm.Game.Modules.Arena;

/// <summary>Both sides of a plunder.</summary>
[Unbuilt]
public class LootBattleView : BattleNodeView<LootBattleView>
{
    public void UpdatePetHp(PetVo vo) { }
}
