/*
 * Shows who opened the vault and offers one button, whose click sends request 165_3 through
 * TeilTreasureControl. The opener's name is read from the model in HandleAfterOpenView and passed
 * through UILabel.Literal on its way into the text.
 */
namespace Realm.Game.Modules.EventGames.Vault;

/// <summary>Beside the boxes until the player joins: who has opened the vault.</summary>
public sealed class TeilTreasure_Opened_ApplyView : BaseView<TeilTreasure_Opened_ApplyView>
{
    public override bool IsLazyUI => true;

    [Child("btn_apply")] Button btn_apply;
    [Child("lab_desc")]  UILabel lab_desc;
    [Child("lab_info")]  UILabel lab_info;

    public override void Init() => btn_apply.onClick = OnApplyBtnClick;

    public override void DisposeLangText() => lab_desc.text = Word("TeilTreasure_Opened_ApplyView_200");

    public override void HandleAfterOpenView() =>
        lab_info.text = Word("TeilTreasure_Opened_ApplyView_300", UILabel.Literal(TeilTreasureModel.Instance.Opener));

    void OnApplyBtnClick(SceneObject go) => TeilTreasureControl.Instance.Request_165_3();
}
