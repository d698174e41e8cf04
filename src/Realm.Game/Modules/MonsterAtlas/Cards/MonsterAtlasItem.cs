namespace Realm.Game.Modules.MonsterAtlas.Cards;

/// <summary>A card of the atlas; grey until it is active.</summary>
public sealed class MonsterAtlasItem : UIEntry<SysBossManual>
{
    [Child("card")]   SceneObject card;
    [Child("power")]  UILabel power;
    [Child("hhhd")]   SceneObject hhhd;
    [Child("effect")] SceneObject effect;

    protected override void Show() => UpdateData();

    public void UpdateData()
    {
        var record = MonsterAtlasMode.Instance.RecordOf(data.id);
        AtlasCard.Show(card, data, record);
        // What is not active yet says what it would bring.
        power.text = CommonPart.Amount(record?.fightpoint ?? GoodsConst.CalcFightPointByArr(MonsterAtlasMode.AttributesOf(data)));
        hhhd.Active = effect.Active = record == null && GoodsMode.Instance.getGoodsCountInBag(data.item) > 0;
    }
}

/// <summary>The face of a card, as the page and the card's own pop-up show it.</summary>
static class AtlasCard
{
    const uint ColorsPerGrade = 10;

    public static void Show(SceneObject card, SysBossManual vo, PHandbook? record)
    {
        // The colours of equipment know no red, and a grey card has no other sign of its colour.
        card.Find("name")!.Get<UILabel>()!.text = ColorUtils.GetMonsterAtlasColor((int)(vo.color / ColorsPerGrade), vo.name);
        var (frame, head) = (card.Find("kuang")!.Get<UISprite>()!, card.Find("head")!.Get<UISprite>()!);
        frame.spriteName = MonsterAtlasMode.Instance.GetFrameByColor(vo.color);
        (head.atlas, head.spriteName) = (AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas), $"{vo.resource_id}");
        frame.grey = head.grey = record == null;
        card.Find("star")!.GetOrAdd<UIList>().Fill(record?.lvl ?? 0, static (_, _) => { });
    }
}
