namespace Realm.Game.Modules.Arena;

/// <summary>Both sides of a plunder.</summary>
public class LootBattleView : BattleNodeView<LootBattleView>
{
    public void UpdatePetHp(PetVo vo) { }
}
