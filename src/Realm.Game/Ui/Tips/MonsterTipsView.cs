/*
 * Shows the name, level, element, description and head of one monster, and fits the ground to the
 * description. openViewByMonsterVo notes monster, layer and rule before it opens the window, and
 * HandleAfterOpenView fills the widgets from these notes. The head is drawn by a MonsterContainer,
 * which Init prepares before the first monster is set.
 */
namespace Realm.Game.Ui.Tips;

/// <summary>Who a monster is, and what it is good at.</summary>
public sealed class MonsterTipsView : BaseView<MonsterTipsView>
{
    const int Margin = 22;

    public override string url => "UI/Tips/MonsterTips/MonsterTipsView.assetbundle";
    /// <summary>
    /// Differs from one opening to the next, so it comes from a field that is set before OpenView.
    /// </summary>
    public override ViewLayer layerType => _layerType;
    public override bool IsAdaptive => true;
    public override bool waiting => false;

    [Child("background")]                          UISprite tipsbg;
    [Child("background/sprite_icon")]              SceneObject icon;
    [Child("background/label_monster_name_value")] UILabel lblMosterName;
    [Child("background/label_level_value")]        UILabel lblMosterLevel;
    [Child("background/sprite_type")]              UISprite spriteType;
    [Child("background/label_monster_type_value")] UILabel lblMosterProperty;
    [Child("background/label_monster_tip_value")]  UILabel lblMosterDescription;
    [Child("background/btn_close")]                Button close;

    ViewLayer _layerType = ViewLayer.TopUILabyer;
    uint currentMonsterId;

    /// <summary>
    /// The first access adds the component to the icon node, and later ones find the same one
    /// again.
    /// </summary>
    MonsterContainer monsterContainer => icon.GetOrAdd<MonsterContainer>();

    public override float GetPanelWidth() => tipsbg.width;
    public override float GetPanelHeight() => tipsbg.height;

    public void openViewByMonsterVo(uint monsterId, PopupRule rule, float clickX = 0, float clickY = 0,
        ViewLayer layerType = ViewLayer.TopUILabyer)
    {
        (currentMonsterId, _layerType, popupRule) = (monsterId, layerType, rule);
        // A kept window still stands on the layer of its last opening.
        gameObject?.SetLayer(ViewManager.LayerOf(layerType) ?? Layers.UI);
        SetClickWorldPos(clickX, clickY);
        OpenView();
    }

    public override void Init()
    {
        close.onClick += OnClickClose;
        monsterContainer.Init(true);
    }

    public override void HandleAfterOpenView()
    {
        // The cross is there only under the manual rule.
        close.SetActive(popupRule == PopupRule.B_ManualRule);
        if (BaseDataMgr.instance.GetDataById<SysMonsterVo>(currentMonsterId) is not { } monster) return;
        lblMosterName.text = $"[ff7e00]{monster.name}[-]";
        lblMosterLevel.text = Word("MonsterTipsView.Level", monster.lvl);
        lblMosterProperty.text = MonsterConst.GetTypeName((int)monster.element);
        // An element without a name hides the sprite beside it too.
        spriteType.Owner.Active = lblMosterProperty.text != "";
        lblMosterDescription.text = monster.desc;
        // Needs the new text, which it measures. The label's Y is negative, so taking it away adds
        // the space above: 60 of text at -150 gives 60 + 150 + 22 = 232.
        tipsbg.height = (int)(lblMosterDescription.printedSize.Y - lblMosterDescription.Owner.LocalPosition.Y) + Margin;
        monsterContainer.setMonster(currentMonsterId, ViewLayer.TopUILabyer, false, true);
    }
}
