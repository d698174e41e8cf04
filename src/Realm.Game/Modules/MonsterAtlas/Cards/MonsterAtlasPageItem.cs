/*
 * Draws one tab of the atlas and turns a click into a change of page. The open page is known to
 * MonsterAtlasView alone; the tab compares its own type with it and keeps no state.
 */
namespace Realm.Game.Modules.MonsterAtlas.Cards;

/// <summary>The tab of a page of the atlas.</summary>
public sealed class MonsterAtlasPageItem : UIEntry<SysBossManual>
{
    [Child("")]           UIToggle tog;
    [Child("name")]       UILabel name;
    [Child("background")] UISprite background;
    [Child("hightlight")] UISprite hightlight;
    [Child("hhhd")]       SceneObject hhhd;

    protected override void Init() => tog.onChange = OnChange;

    protected override void Show()
    {
        bool isOpen = data.type == MonsterAtlasView.Instance.CurType;
        // Set silently, because a redraw is not a choice by the player.
        tog.Set(isOpen, notify: false);
        name.text = data.type_name;
        // Type 300 gives xiezi and, for the highlight, xiezi_1.
        string sprite = getToggleSpriteName((int)data.type);
        (background.spriteName, hightlight.spriteName) = (sprite, sprite + "_1");
        hightlight.Owner.Active = isOpen;
        hhhd.Active = MonsterAtlasMode.Instance.UpdateToggleTips(data.type);
    }

    static string getToggleSpriteName(int CurType) => CurType switch
    {
        200 => "lang",
        300 => "xiezi",
        400 => "zhizhu",
        500 => "long",
        600 => "lu",
        _ => "moshou",
    };

    void OnChange(bool state)
    {
        // Being switched off is reported too and must not open a page.
        if (state && data.type != MonsterAtlasView.Instance.CurType) MonsterAtlasView.Instance.ShowPage(data.type);
    }
}
