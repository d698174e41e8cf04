/*
 * Builds one block for each set, with its attributes in two columns and its earned suit bonuses
 * below, and adds up the power of the sets. All numbers come from PetEquiptMode at the moment of
 * opening; the view listens to no changes. SetInfoView finds or clones the blocks and ShowSet
 * fills them, after which the table is laid out and the scroll view goes back to its start.
 */
namespace Realm.Game.Modules.Pets.Equip;

/// <summary>What the five sets give, one after the other, and their power together.</summary>
public sealed class PetEquiptAllAttTipsView : BaseView<PetEquiptAllAttTipsView>
{
    public override string url => "UI/Pet/PetEquiptAllAttTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;

    [Child("info/sv_")]             UIScrollView sv_;
    [Child("info/sv_/tab_")]        UITable tab_;
    [Child("info/sv_/tab_/1")]      SceneObject go_itemMode;
    [Child("lab_fight")]            UILabel lab_fight;

    public override void HandleAfterOpenView()
    {
        gameObject!.SetLayer(Layers.TopUI);
        SetInfoView();
    }

    void SetInfoView()
    {
        var mode = PetEquiptMode.Instance;
        ulong total = 0;
        for (var type = petEquiptType.wind; type <= petEquiptType.ice; type++)
        {
            total += mode.getFightByType(type);
            string name = ((int)type).ToString();
            // Blocks are named by the number of their set. The template is itself called 1, so the
            // first set uses it, and the others are cloned only while no block has their name.
            var block = tab_.Owner.Find(name) ?? Tools.addChild(tab_.Owner, go_itemMode, 0)!;
            (block.Name, block.Active) = (name, true);
            ShowSet(block, type);
        }
        lab_fight.text = Word("PetEquiptAllAttTipsView_500") + total.ToString("N0");
        // The layout comes after the last block is filled, so that it works with the final texts
        // and rows.
        tab_.RepositionAll();
        sv_.ResetPosition();
    }

    static void ShowSet(SceneObject block, petEquiptType type)
    {
        var mode = PetEquiptMode.Instance;
        // Negative sums are shown as 0; cast to ulong as they are, they would wrap round to huge
        // numbers.
        string[] lines = [.. mode.GetAttrByEquiptType(type)
            .Select(pair => $"{PlayerConst.getPropertyNameById(pair.Key, false)} +{VoUtils.GetAttr((ulong)Math.Max(0, pair.Value), (ulong)pair.Key)}")];
        // The first column takes the odd line: 5 lines split into 3 and 2. Only a set without
        // attributes gives 0, which brings the placeholder text and skips the suits.
        int half = (lines.Length + 1) / 2;
        block.Write("head/lab_title", mode.GetPetEquipTypeNameByType(type));
        block.Find("head/icon")?.Get<UISprite>()?.SetCommon($"ly_{(int)type}");
        block.Write("attrs/lab_attrs", half == 0 ? Word("PetEquiptAllAttTipsView_400") : string.Join('\n', lines[..half]));
        block.Write("attrs/lab_more", string.Join('\n', lines[half..]));

        var suits = half == 0 ? [] : mode.GetSuitVo(type);
        var rows = block.Find("suits")!;
        rows.Active = suits.Count > 0;
        foreach (var (index, row) in VoUtils.GetGameObjList(rows, rows.Child(0)!, suits.Count).Index())
        {
            var bonus = suits[index];
            var title = row.Find("lab_title")!;
            // GetSuitVo returns the bonuses suit by suit, so a title is needed only where the suit
            // changes: suits 7, 7, 9 show it on the first and third rows.
            title.Active = index == 0 || bonus.suit != suits[index - 1].suit;
            row.Write("lab_title", GearWords.SuitColor(bonus) + bonus.name);
            row.Write("lab_num", Word("PetEquiptAllAttTipsView_100", bonus.num,
                Word(bonus.att_type == PetEquiptMode.ForMaster ? "PetEquiptAllAttTipsView_200" : "PetEquiptAllAttTipsView_300")));
            // Names and values go into two labels. Both pass through the same filter in Lines,
            // which keeps each value level with its name.
            row.Write("lab_attrName", GearWords.Lines(bonus.attribute, GearWords.Attribute));
            row.Write("lab_attrVal", GearWords.Lines(bonus.attribute, pair => "+" + GearWords.Value(pair)));
        }
    }
}
