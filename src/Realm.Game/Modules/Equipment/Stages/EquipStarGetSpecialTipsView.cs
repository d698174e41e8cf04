/*
 * Lists the further bonuses of a stage and lets the player mark one while the stage is still
 * ahead. HandleAfterOpenView fills a cell for each entry of select_attr, and its toggles write
 * cursellect, which the base class reads through Choice.
 */
namespace Realm.Game.Modules.Equipment.Stages;

/// <summary>The tips of a stage at which the player chooses one further bonus.</summary>
public sealed class EquipStarGetSpecialTipsView : StageTips<EquipStarGetSpecialTipsView>
{
    public override string url => "UI/EquipStarTips/EquipStarGetSpecialTipsView.assetbundle";

    [Child("sc_/view/desc")]    SceneObject desc;
    [Child("sc_/view/special")] UIGrid special;

    byte cursellect = 1;

    protected override (float Outside, float Inside) Slide => (800, 190);
    protected override byte Choice => cursellect;

    protected override (string Before, string After, string Power) Words =>
        (Word("EquipStarGetSpecialTipsView_100"), Word("EquipStarGetSpecialTipsView_200"), Word("EquipStarGetSpecialTipsView_300"));

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        if (vo is not { } stage) return;
        // Once GetStar equals the stage id, the description and the icons' colliders go off, and
        // the mark shows the stored choice.
        bool open = desc.Active = EquipStarMode.Instance.GetStar < stage.id;
        int chosen = open ? 0 : EquipStarMode.Instance.ChoiceOf(stage);
        cursellect = 1;
        foreach (var (i, cell) in VoUtils.GetGameObjList(special, stage.select_attr.Length)!.Index())
        {
            var (attribute, value) = (stage.select_attr[i].ElementAtOrDefault(1), stage.select_attr[i].ElementAtOrDefault(2));
            cell.Find("name")!.Get<UILabel>()!.text = EquipFacts.AttributeName(attribute);
            cell.Find("value")!.Get<UILabel>()!.text = "+" + VoUtils.GetAttr(value, attribute);
            var icon = cell.Find("icon")!;
            icon.Find("picture")!.Get<UISprite>()!.SetSkillIcon(stage.icon.ElementAtOrDefault(i));
            icon.Get<UICollider>()!.Enabled = open;
            var toggle = icon.Get<UIToggle>()!;
            // Set silently, so that a handler left from an earlier opening cannot change
            // cursellect.
            toggle.Set(i == chosen, notify: false);
            toggle.onChange = on =>
            {
                // Choices count from 1, cells from 0: the first cell gives 1. A toggle going off
                // writes nothing, so it cannot overwrite the new choice.
                if (on) cursellect = (byte)(i + 1);
            };
        }
    }
}
