namespace Realm.Game.Modules.Festivals.Competition;

[Unbuilt]
public class CompeteActivityRankView : BaseView<CompeteActivityRankView>
{
    public void OpenRank(List<PActivityRank> info, ushort pos, uint rankType) { }
}
