namespace Realm.Game.Modules.Pets.Growth;

/// <summary>The head of a pet in its frame, with its mark in the line-up and its stars, wherever a page shows one.</summary>
public static class PetHead
{
    static readonly string[] Marks = ["", "lab_dueiyuan", "lab_dueizhang"];

    /// <param name="stars">What the row of stars says; the pet's own when it is left out.</param>
    public static void Show(SceneObject head, PetVo pet, string? stars = null)
    {
        var row = pet.SysPet;
        Sprite("icon").SetItemIcon(row?.head_icon ?? 0);
        Sprite("bg").spriteName = UIUtils.getItemFrameBorder((int)(row?.quality ?? 0));
        Sprite("diban").spriteName = UIUtils.getItemFrameBg((int)(row?.quality ?? 0));
        ShowMark(head, pet);
        head.Find("stars")?.Active = true;
        head.Find("stars/0")?.Get<UISprite>()!.SetCommon(pet.sysPetAwaken?.star ?? "");
        head.Find("stars/num")?.Get<UILabel>()!.text = stars ?? $"×{pet.pPet?.star}";

        UISprite Sprite(string name) => head.Find(name)!.Get<UISprite>()!;
    }

    /// <summary>The letters of a grade are of different widths.</summary>
    public static void SetGrade(this UISprite sprite, uint grade)
    {
        int height = sprite.height;
        sprite.SetCommon($"dj_{grade}");
        sprite.MakePixelPerfect();
        if (sprite.height > 0) (sprite.width, sprite.height) = (sprite.width * height / sprite.height, height);
    }

    static void ShowMark(SceneObject head, PetVo pet)
    {
        if (head.Find("pos") is not { } mark) return;
        int place = PetLogic.GetEmbattlePos(pet.Id);
        mark.Active = place != 0;
        if (place != 0) mark.Get<UISprite>()!.SetCommon(Marks[place]);
    }

    /// <summary>A cell that only fills a list.</summary>
    public static void ShowEmpty(SceneObject head)
    {
        head.Find("icon")!.Get<UISprite>()!.spriteName = head.Find("diban")!.Get<UISprite>()!.spriteName = "";
        head.Find("bg")!.Get<UISprite>()!.spriteName = "frame_item";
        head.Find("pos")?.Active = false;
        head.Find("stars")?.Active = false;
    }
}
