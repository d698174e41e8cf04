namespace Realm.Game.Modules.Arena;

/// <summary>
/// The end of a duel in the arena or the quarry: both fighters, who has won, and a button that counts down and leads out. Whoever has won may look
/// at what the other wears.
/// </summary>
public sealed class DuelResult
{
    static readonly Color32 wonText = Color32.Rgb(0xD09B02), lostText = Color32.Rgb(0x0D7EA8), wonEdge = Color32.Rgb(0xB56607), lostEdge = Color32.Rgb(0x303030);

    [Child("info/0/Head")]     UISprite myHead;
    [Child("info/0/Name")]     UILabel myName;
    [Child("info/0/power")]    UILabel myPower;
    [Child("info/1")]          Button other;
    [Child("info/1/Head")]     UISprite otherHead;
    [Child("info/1/Name")]     UILabel otherName;
    [Child("info/1/power")]    UILabel otherPower;
    [Child("desc")]            UILabel desc;
    [Child("bg/desc")]         UILabel word;
    [Child("bg/diban1")]       UITextureLoader picture;
    [Child("bg/diban1/label")] UISprite laurel;
    [Child("bg/diban")]        UISprite ground;
    [Child("btn/background")]  UISprite buttonGround;
    [Child("btn/label")]       UILabel buttonLabel;
    [Child("win")]             SceneObject win;
    [Child("fail")]            SceneObject fail;
    [Child("none")]            UILabel none;

    public DuelResult(SceneObject sheet)
    {
        Binder.Bind(this, sheet, nameof(DuelResult));
        other!.onClick = static _ =>
        {
            if (Foe is not { } foe) return;
            Leave();
            WayToGrow.FollowOutside(() => OtherInfoView.Instance.OpenView(foe.Id));
        };
    }

    static PlayerVo? Foe => ArenaMode.Instance.vsPlayerAttr;
    public static string FoeName => UILabel.Literal(Foe?.Name ?? "");

    public static void Leave() => CopyMode.Instance.ApplyQuitCopy();

    /// <param name="outcome">Who has beaten whom.</param>
    /// <param name="title">Where the layout has none of its own.</param>
    public void Show(bool won, string outcome, string title = "")
    {
        ShowFighter(MeVo.instance, myHead, myName, myPower);
        if (Foe is { } foe) ShowFighter(foe, otherHead, otherName, otherPower);
        (win.Active, fail.Active, laurel.Owner.Active) = (won, !won, won);
        (desc.text, word.text, none.text) = (outcome, title, "");
        word.color = won ? wonText : lostText;
        picture.Load(won ? "UI/CommonTex/TP_ZDSL" : "UI/CommonTex/TP_ZDSB");
        ground.spriteName = won ? "TP_ditu02" : "TP_ditu03";
        buttonGround.spriteName = won ? "btn_main3" : "btn_main2";
        buttonLabel.effectColor = won ? wonEdge : lostEdge;
    }

    /// <summary>Says why there are no rewards.</summary>
    public void Explain(string text) => none.text = text;

    public void Count(string before, int seconds, string after) => buttonLabel.text = Word(before) + seconds + Word(after);

    static void ShowFighter(PlayerVo vo, UISprite head, UILabel name, UILabel power)
    {
        head.SetHeadIcon(vo.custom_icon ?? "", vo.job, vo.sex, vo.ChangeJobLevel);
        name.SetLiteral(vo.Name ?? "");
        power.text = CommonPart.Amount(vo.FightPoint);
    }
}
