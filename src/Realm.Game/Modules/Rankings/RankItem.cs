/*
 * Draws two kinds of ranking row. RankItem is filled once per call of UpdateData, while RankItem_
 * keeps the display given to SetData and reads its HP and ownership again in Step. Both bind their
 * children on first use, before any of them is touched.
 */
namespace Realm.Game.Modules.Rankings;

/// <summary>A row of an event's ranking: medal or place, name and value.</summary>
public sealed class RankItem : Component
{
    [Child("rank_icon")] UISprite icon;
    [Child("bg")]        UISprite bg;
    [Child("rank_txt")]  UILabel rank;
    [Child("Label")]     UILabel name;
    [Child("Label1")]    UILabel lvl;

    const int Medals = 3;

    bool isInited;

    public void Init()
    {
        // UpdateData calls this each time, but the binding is done once.
        if (isInited) return;
        isInited = true;
        Binder.Bind(this, Owner, nameof(RankItem));
    }

    public void UpdateData(PActivityRank item, ushort rankType, int index)
    {
        Init();
        // Follows the row's index and not its place, so the backgrounds alternate; places 1 to 3
        // get a medal and from 4 on the number.
        bg.spriteName = index % 2 == 0 ? "diban15" : "diban16";
        (icon.Owner.Active, rank.Owner.Active) = (item.pos <= Medals, item.pos > Medals);
        (icon.spriteName, rank.text) = (RankModel.Instance.GetRankName(item.pos), $"{item.pos}");
        name.SetLiteral(item.name);
        lvl.text = RankModel.Instance.GetLvlName(item.data, rankType);
    }
}

/// <summary>A row that follows somebody's HP, and marks who owns the boss.</summary>
public sealed class RankItem_ : Component
{
    const float RefreshSeconds = 0.1f;

    [Child("slider_")] UISlider slider_;
    [Child("go_flag")] SceneObject go_owner;

    bool isInited;
    RoleDisplay? display;
    double timer;

    public void Init()
    {
        isInited = true;
        Binder.Bind(this, Owner, nameof(RankItem_));
    }

    public void SetData(RoleDisplay? display)
    {
        this.display = display;
        if (!isInited) Init();
    }

    protected override void Step()
    {
        // Limits the refresh to about ten times a second, so a new display can show up to 0.1 s
        // late.
        if (!isInited || Platform.Clocks.Real - timer <= RefreshSeconds) return;
        timer = Platform.Clocks.Real;
        slider_.value = HpShare.Of(display?.BaseRoleVo);
        // Without a display the flag is off.
        go_owner.Active = display is { isBossOwner: true };
    }
}
