/*
 * Lists the suit steps for one card colour on one atlas page, marks the step reached and scrolls
 * to it. Show settles page and colour, sets the toggles and calls UpdateSuitInfo, which a click on
 * a toggle reaches through OnChangeTogState. The step reached is worked out from the records of
 * active cards. Show also hides the atlas effects, which OnClose brings back, so mask, button and
 * Escape all lead there.
 */
namespace Realm.Game.Modules.MonsterAtlas.Cards;

/// <summary>What the cards of one colour on a page give together, step by step.</summary>
public sealed class MonsterAtlasSuitSimpleView : SimpleView
{
    /// <summary>
    /// Colours go in tens: 20 divided by 10 is the grade 2 that ColorUtils expects.
    /// </summary>
    const uint FirstColor = 20, ColorsPerGrade = 10;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("mask")]       Button mask;
    [Child("btn_close")]  Button btn_close;
    [Child("title")]      UILabel titleName;
    [Child("toggle")]     SceneObject toggles;
    [Child("Items")]      UIScrollView Items;
    [Child("Items/Grid")] UIGrid grid;
    [Child("none")]       EmptyNote none;

    public uint CurType { get; private set; }
    public uint CurColor { get; private set; } = FirstColor;

    public override void Init()
    {
        mask.onClick = btn_close.onClick = OnClose;
        // Each is named by its colour.
        foreach (var toggle in toggles.Children) toggle.Get<UIToggle>()?.onChange = OnChangeTogState;
        view!.ClosesOnEscape(() => OnClose(null));
    }

    /// <summary>The same page opens with the colour that was looked at last.</summary>
    public void Show(uint Type)
    {
        MonsterAtlasView.Instance.HideOrShowEffect(false);
        // Compared before the next line overwrites CurType; the title below needs the answer too.
        bool again = Type == CurType;
        (CurType, CurColor) = (Type, again ? CurColor : FirstColor);
        Show();
        titleName.text = MonsterAtlasMode.Cards.Find(card => card.type == Type)?.type_name
            + Word(again ? "MonsterAtlasSuitSimpleView_300" : "MonsterAtlasSuitSimpleView_200");
        // Set silently, because UpdateSuitInfo is called right after and the list would otherwise
        // be filled twice.
        foreach (var toggle in toggles.Children) toggle.Get<UIToggle>()?.Set(toggle.Name == $"{CurColor}", notify: false);
        UpdateSuitInfo(CurColor);
    }

    public override void OnClose(object? go)
    {
        MonsterAtlasView.Instance.HideOrShowEffect(true);
        Hide();
    }

    public void OnChangeTogState(bool s)
    {
        // The toggle that is switched off reports too and is ignored. The object's name must be a
        // plain number, as Parse throws on anything else.
        if (s && UIToggle.current is { } chosen) UpdateSuitInfo(uint.Parse(chosen.Owner.Name));
    }

    public void UpdateSuitInfo(uint Color)
    {
        CurColor = Color;
        var steps = BaseDataMgr.instance.GetDataListByType<SysBossManualSuit>()
            .FindAll(suit => suit.type == CurType && suit.color == Color);
        // The first step's card count stands for the whole suit. Without steps there is no first
        // one to read, so the level is 0.
        int reached = steps.Count == 0 ? 0 : GetSuitLvlByColorAndType(Color, CurType, steps[0].num);
        Items.ResetPosition();
        // Steps are numbered in table order from 1, so the table has to list them ascending. With
        // 3 reached the third is marked, with 0 none.
        grid.Fill<SuitItem, SuitStep>([.. steps.Select((suit, i) => new SuitStep(suit, i + 1, i + 1 == reached))]);
        none.Show(steps.Count == 0);
        // Scrolling counts from 0: 3 reached goes to index 2, and 0 reached stays at the first.
        grid.Owner.Get<UIList>()!.ScrollTo(Math.Max(reached, 1) - 1);
    }

    /// <summary>The level of the weakest card, once so many are active, and no more than their number.</summary>
    public static int GetSuitLvlByColorAndType(uint color, uint type, uint count)
    {
        var cards = MonsterAtlasMode.Instance.Atlaslist.FindAll(record => record.color == color && record.type == type);
        // With a count of 5, five active cards whose lowest level is 3 give 3, four active cards
        // give 0, and five cards all at level 8 give 5. The test for no cards protects Min, which
        // throws on an empty list, should the count be 0.
        return cards.Count == 0 || cards.Count < count ? 0 : (int)Math.Min(cards.Min(record => record.lvl), count);
    }

    readonly record struct SuitStep(SysBossManualSuit Suit, int Number, bool IsReached);

    sealed class SuitItem : UIEntry<SuitStep>
    {
        [Child("desc")]   UILabel desc;
        [Child("attrs1")] UILabel attrs1;
        [Child("attrs2")] UILabel attrs2;
        [Child("on")]     SceneObject on;

        /// <summary>
        /// Attributes 0, 2 and 4 go to the left column, 1 and 3 to the right. A row with fewer than
        /// two entries is left out but keeps its turn, so the others do not change sides.
        /// </summary>
        protected override void Show()
        {
            var suit = data.Suit;
            int grade = (int)(suit.color / ColorsPerGrade);
            desc.text = Word("MonsterAtlasSuitSimpleView_100", data.Number, ColorUtils.GetMonsterAtlasColorLanguage(grade),
                ColorUtils.GetMonsterAtlasColor(grade, suit.name), suit.num);
            (attrs1.text, attrs2.text) = (Column(0), Column(1));
            // Lights only the step reached, not those below it.
            on.Active = data.IsReached;

            // Two columns, filled by turns.
            string Column(int first) => string.Join('\n', suit.attribute.Where((row, i) => i % 2 == first && row.Length >= 2)
                .Select(row => VoUtils.RoleAttrFormat((int)row[0], row[1], useColorFormat: false, separator: ": ")));
        }
    }
}
