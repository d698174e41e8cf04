namespace Realm.Game.Ui.Parts;

/// <summary>A line of a ranking: medal or place, head, name with a line below it, and the score.</summary>
public sealed class RankRow : CommonPart
{
    const int Medals = 3;
    const float NameLift = 10;

    [Child("mine")]   SceneObject highlight;
    [Child("medal")]  UISprite medal;
    [Child("place")]  UILabel place;
    [Child("head")]   UISprite? head;
    [Child("name")]   UILabel title;
    [Child("detail")] UILabel subtitle;
    [Child("score")]  UILabel points;

    /// <summary>Place 0 is somebody who is not ranked. Name and detail are shown literally.</summary>
    public void Show(int rank, string name, string score, string detail = "", bool mine = false)
    {
        bool hasMedal = rank is > 0 and <= Medals;
        (highlight.Active, medal.Owner.Active) = (mine, hasMedal);
        if (hasMedal) medal.spriteName = UIUtils.GetRankSpriteName((byte)rank);
        place.text = hasMedal ? "" : rank > 0 ? rank.ToString() : Word("Parts.Unranked");
        title.SetLiteral(name);
        subtitle.SetLiteral(detail);
        title.Owner.LocalPosition = title.Owner.LocalPosition with { Y = detail.Length > 0 ? NameLift : 0 };
        points.text = score;
    }

    public void Show(int rank, string name, ulong score, string detail = "", bool mine = false) =>
        Show(rank, name, Amount(score), detail, mine);

    public void ShowHead(byte job, byte sex, string customIcon = "") => head?.SetHeadIcon(customIcon, job, sex);
}
