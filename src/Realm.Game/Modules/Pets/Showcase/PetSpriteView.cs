/*
 * Lists the pets in four groups stacked from the top: type 4, 3, 2 and 1. UpdateInfo sorts the
 * shown pets by type and calls SetGrid for each group in that order, and posY carries the height
 * used so far from one call to the next. A click on a head opens PetSpriteInfoView for that pet.
 */
namespace Realm.Game.Modules.Pets.Showcase;

/// <summary>The catalogue: every pet there is, the rarest grade first.</summary>
public sealed class PetSpriteView : BaseView<PetSpriteView>
{
    /// <summary>
    /// Listed is compared with kind and Hidden with show; that both are 1 means nothing.
    /// </summary>
    const int Listed = 1, Hidden = 1, Gap = 12;

    [Child("petList")]        UIScrollView scroll;
    [Child("petList/pet/1")]  SceneObject groupB;
    [Child("petList/pet/2")]  SceneObject groupA;
    [Child("petList/pet/3")]  SceneObject groupS;
    [Child("petList/pet/4")]  SceneObject groupSS;

    List<SysPetBase> petListB = [], petListA = [], petListS = [], petListSS = [];
    /// <summary>How far below the top the next group begins, and where the top is.</summary>
    int posY;
    float top;

    /// <summary>
    /// Read before SetGrid moves any group.
    /// </summary>
    public override void Init() => top = groupSS.LocalPosition.Y;

    public override void HandleAfterOpenView()
    {
        UpdateInfo();
        scroll.ResetPosition();
    }

    public void UpdateInfo()
    {
        posY = 0;
        var shown = BaseDataMgr.instance.GetItems<SysPetBase>(pet => pet.show != Hidden && pet.kind == Listed);
        (petListB, petListA, petListS, petListSS) = (Grade(1), Grade(2), Grade(3), Grade(4));
        SetGrid(petListSS, groupSS);
        SetGrid(petListS, groupS);
        SetGrid(petListA, groupA);
        SetGrid(petListB, groupB);
        // Needed after SetGrid, which has moved the groups and changed their heights.
        scroll.InvalidateBounds();

        List<SysPetBase> Grade(uint type) => [.. shown.Where(pet => pet.type == type)];
    }

    /// <summary>A grade without pets takes no room.</summary>
    void SetGrid(List<SysPetBase> list, SceneObject group)
    {
        group.Active = list.Count > 0;
        if (list.Count == 0) return;
        var (grid, background) = (group.Find("grid")!.Get<UIGrid>()!, group.Find("bg")!.Get<UIWidget>()!);
        // Rounds up: 11 pets at 5 a line make (11 + 4) / 5 = 3 rows. With cells 100 high the
        // background is then 312 and the next group begins 324 lower. maxPerLine must not be 0.
        int rows = (list.Count + grid.maxPerLine - 1) / grid.maxPerLine;
        group.LocalPosition = group.LocalPosition with { Y = top - posY };
        background.height = rows * (int)grid.cellHeight + Gap;
        grid.Fill<PetFace, SysPetBase>(list, pet => PetSpriteInfoView.Instance.OpenTheView(pet.id));
        posY += background.height + Gap;
    }
}

/// <summary>The head of a kind of pets in the frame of its quality.</summary>
public class PetFace : UIEntry<SysPetBase>
{
    [Child("icon")]   UISprite icon;
    [Child("bg")]     UISprite bg;
    [Child("diban")]  UISprite diban;
    /// <summary>
    /// May be null; Show then leaves the name out.
    /// </summary>
    [Child("name")]   UILabel? name;

    protected override void Show()
    {
        icon.SetItemIcon(data.head_icon);
        UIUtils.ShowFrame(bg, diban, (int)data.quality);
        name?.text = data.name;
    }
}
