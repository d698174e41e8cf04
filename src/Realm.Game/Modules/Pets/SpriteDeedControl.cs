namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class SpriteDeedControl : BaseControl<SpriteDeedControl>
{
    public void Request_5_60(uint id) => Send(Module_5.write_5_60(id));
    public void Request_153_1() => Send(Module_153.write_153_1());

    /// <summary>Worn deeds in the order in which the server sent them.</summary>
    public IReadOnlyList<PGoods> Worn => [];
    public void Request_5_59(uint id, Vector3 pos) => MessageManager.Show(Word("UIGuideConst.NotYet"));
}
