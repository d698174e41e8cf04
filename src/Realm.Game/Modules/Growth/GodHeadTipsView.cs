namespace Realm.Game.Modules.Growth;

/// <summary>What the godhead has made of an artifact's skills.</summary>
[Unbuilt]
public class GodHeadTipsView : BaseView<GodHeadTipsView>
{
    public void OpenViewByData(List<BloodSkillVo> skills) { }
}
