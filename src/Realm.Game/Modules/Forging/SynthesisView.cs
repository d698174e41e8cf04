/*
 * Opens like any BaseView; the arguments given do not alter that.
 */
namespace Realm.Game.Modules.Forging;

[Unbuilt]
public sealed class SynthesisView : BaseView<SynthesisView>
{
    public void setParent(SceneObject? parent) { }
    public void OpenView(int pageType, uint goodsId, SysCombineVo? targetCombine) => OpenView();
}
