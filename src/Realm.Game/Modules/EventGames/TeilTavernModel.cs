namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class TeilTavernModel : BaseMode<TeilTavernModel>
{
    public void OnHeroMoneyUpdate() { }
    public void OnGoodsUpdate() { }
    /// <summary>Whether something waits, by the kind of activity.</summary>
    public readonly Dictionary<int, bool> hhhdTypeDic = [];
    public bool IsOpened(int actType) => false;
}
